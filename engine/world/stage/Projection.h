// How places become samples, and surfaces colours: all that a thing's facets depend on beside the thing itself.
#pragma once
#include <array>

#include "engine/core/Area.h"
#include "engine/world/Lighting.h"
#include "engine/world/stage/Facet.h"
#include "engine/world/stage/Thing.h"

namespace engine::stage {

class Projection {
  public:
    // Each is true when it has changed enough for things to be prepared anew.
    bool SetView(const View& view, std::span<const Thing> things);
    bool SetLight(const Lighting& now);

    // From the world to a corner's x, y and nearness.
    const Matrix& ToSamples() const { return toSamples; }
    // The same for what is pressed flat onto the ground along the light.
    Matrix ToShadow() const;
    // Those that a thing, its lines and its shadow can touch.
    Area TilesOf(const Thing& thing) const;

    const Lighting& Light() const { return light; }
    // `facing` as for Lighting::On.
    Float4 Lit(Float4 surface, float facing) const {
        const Shading& s = shadings[std::size_t(std::clamp((facing + 1) * 32, 0.0f, 63.0f))];
        return surface * s.times + s.plus;
    }

  private:
    // Light changes each colour by a factor and a sum.
    struct Shading {
        Float4 times, plus;
    };
    std::array<Shading, 64> shadings{};
    Lighting light;
    Matrix toSamples;
    Quat rotation;
    float zoom = 0, middle = 0;
    bool hasLight = false;
};

}  // namespace engine::stage
