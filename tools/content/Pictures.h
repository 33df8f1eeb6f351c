// Every picture that the game can ask for: those listed in pictures/*.txt, which have the last word, and those that are
// put together from several tables, found by asking the game's own path builders.
#pragma once
#include <map>

#include "tools/content/Plan.h"

namespace art {

// By path. A picture is drawn by the drawing that is called like its file, where there is one.
std::map<std::string, Plan> PlanPictures(const Drawings& drawings);

}  // namespace art
