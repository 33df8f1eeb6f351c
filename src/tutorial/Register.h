// The first lessons and the tips: registers the components, templates and slots of this folder.
#pragma once

void RegisterTutorial();
