// Cooking, sewing, building, and their materials: registers the components, templates and hooks of this folder.
#pragma once

void RegisterProduction();
