// The first lessons and the tips: registers the components, templates and hooks of this folder.
#pragma once

void RegisterTutorial();
