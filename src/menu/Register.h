// The hub and its side screens: registers the components, templates and slots of this folder.
#pragma once

void RegisterMenu();
