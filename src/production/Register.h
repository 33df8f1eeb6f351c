// Cooking, sewing, building, and their materials: registers the components, templates and slots of this folder.
#pragma once

void RegisterProduction();
