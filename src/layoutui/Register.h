// Screens built from a layout document: registers the components, templates and hooks of this folder.
#pragma once

void RegisterLayoutUi();
