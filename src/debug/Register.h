// The tools for developers: registers the components, templates and slots of this folder.
#pragma once

void RegisterDebug();
