// Softens a camera's picture: blends a blurred copy of it over it, and then a blurred copy of its bright places.
#pragma once
#include "engine/world/effects/ImageEffect.h"

namespace engine {
class Crew;
}

namespace PostEffects {

enum class BlendMode { simple, add, multiply, overlay };
DESCRIBED_ENUM(BlendMode)

struct BLayer {
    bool use = true;
    BlendMode blendMode = BlendMode::simple;
    float opacity = 0.5f;
    DESCRIBED
};

struct BlurLayer : BLayer {
    int iterations = 1;
    float blurSpread = 0.2f;  // each iteration reaches so much further than the one before
    int downSample = 1;       // it is blurred at the picture's size divided by this
    DESCRIBED
};

struct BloomLayer : BlurLayer {
    BloomLayer() { iterations = 3, downSample = 2; }
    float luminanceThreshold = 0.6f;
    bool HRD = true;  // a place glows by how much it is above the threshold; otherwise all above it glow alike
    float intensity = 0.5f;
    DESCRIBED
};

class BBBEffect : public engine::ImageEffect {
  public:
    BlurLayer blur;
    BloomLayer bloom;

    void OnRenderImage(const engine::Picture& source, engine::Picture& destination) override;
    void OnDisable() override;
    DESCRIBED

  private:
    // A layer's picture, and the one that it goes through while it is blurred. They are kept from frame to frame.
    struct Scratch {
        engine::PicturePtr image, between;
    };
    void Shrink(const engine::Picture& source, int downSample, Scratch& into);
    void KeepBright(engine::Picture& image);
    void Blur(const BlurLayer& layer, Scratch& scratch);
    void Blend(const BLayer& layer, const engine::Picture& over, engine::Picture& onto);
    void EachRow(const engine::Picture& picture, const std::function<void(int y)>& work);

    Scratch blurred, bright;
    std::shared_ptr<engine::Crew> crew;
};

}  // namespace PostEffects
