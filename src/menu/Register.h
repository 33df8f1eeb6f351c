// The hub and its side screens: registers the components, templates and hooks of this folder.
#pragma once

void RegisterMenu();
