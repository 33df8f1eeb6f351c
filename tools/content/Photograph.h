// Pictures of the world's models, for the icons of things that have one.
#pragma once
#include <string>

#include "tools/content/art/Sketch.h"

namespace art {

// The recipe with all that it includes, to tell whether it has changed.
std::string RecipeText(const std::string& model);
// From the front, a little from above and aside, on nothing. `share`: how much of the picture it fills.
Sketch Photograph(const std::string& model, int width, int height, float share);

}  // namespace art
