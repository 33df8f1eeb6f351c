// Screens built from a layout document: registers the components, templates and slots of this folder.
#pragma once

void RegisterLayoutUi();
