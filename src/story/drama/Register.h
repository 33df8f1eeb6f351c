// Character dramas: registers their components, templates and scenes.
#pragma once

void RegisterDrama();
