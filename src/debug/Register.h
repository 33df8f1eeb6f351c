// The tools for developers: registers the components, templates and hooks of this folder.
#pragma once

void RegisterDebug();
