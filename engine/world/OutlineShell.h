// An outline of a chosen width around one mesh, beyond the hairline that all solids have: a copy of the mesh, blown up
// and turned inside out, of which only the rim is seen.
#pragma once
#include "engine/world/MeshRenderer.h"

namespace engine {

class OutlineShell {
  public:
    explicit OutlineShell(MeshRenderer& around);

    // In the mesh's own units.
    void SetWidth(float width);

  private:
    Ref<MeshRenderer> inner, shell;
    float madeWidth = 0;
    std::uint64_t madeFrom = 0;
};

}  // namespace engine
