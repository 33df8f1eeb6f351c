// Every picture that the game can ask for, found by asking its own path builders about every row of the tables.
#pragma once
#include <map>

#include "tools/content/Plan.h"

namespace art {

// By path. A picture is drawn by the drawing that is called like its file, where there is one.
std::map<std::string, Plan> PlanPictures(const Drawings& drawings);

}  // namespace art
