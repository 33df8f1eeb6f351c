// The player's room and its furniture: registers the components, templates and hooks of this folder.
#pragma once

void RegisterRoom();
