// Turns boxes and triangles into the polygons on which paths are found.
#pragma once
#include <memory>

#include "engine/navigation/NavSource.h"

class dtNavMesh;

namespace engine {

// Ground on which somebody would stand with the head in a wall.
inline constexpr unsigned char TightArea = 1;
inline constexpr unsigned short TightFlag = 2;

// None where nothing can be walked on.
std::shared_ptr<dtNavMesh> Bake(const NavSources& sources, const NavBounds& bounds, const NavSettings& settings);

}  // namespace engine
