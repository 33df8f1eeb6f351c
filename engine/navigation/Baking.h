// Turns boxes and triangles into the polygons on which paths are found.
#pragma once
#include <memory>

#include "engine/navigation/NavSource.h"

class dtNavMesh;

namespace engine {

// None where nothing can be walked on.
std::shared_ptr<dtNavMesh> Bake(const NavSources& sources, const NavBounds& bounds, const NavSettings& settings);

}  // namespace engine
