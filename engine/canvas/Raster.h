// Draws into a picture in memory, without any device: for machines that have no display, or nothing faster. Only what
// differs from the time before is drawn.
#pragma once
#include "engine/canvas/Damage.h"
#include "engine/canvas/Resampler.h"

namespace engine {

class Raster {
  public:
    explicit Raster(PicturePtr onto) : target(std::move(onto)) {}
    // The background is opaque, or wholly clear; then the target stays clear where nothing is drawn.
    void Draw(const Painter& painter, Color background);
    const PicturePtr& Target() const { return target; }
    // Where the last drawing has changed the target.
    const std::vector<Damage::Run>& Changes() const { return damage.runs; }
    // The next drawing is a whole one.
    void Forget() { damage.Forget(); }

  private:
    void Draw(const Damage::Item& item, const Area& area);
    void DrawTurned(const Damage::Item& item, const Area& area);

    PicturePtr target;
    Damage damage;
    Resampler resampler;
    std::vector<std::size_t> inBand;
};

}  // namespace engine
