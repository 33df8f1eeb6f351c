// Touches, cameras and grids of the scenes in three dimensions: registers the components, templates and hooks of this
// folder.
#pragma once

void RegisterAi();
