// What a visual novel shows: a background, and figures before it. Whoever speaks is lit, the others stand in the shade.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/core/Tween.h"
#include "engine/novel/Book.h"

namespace engine::novel {

class NovelStage : public Component {
  public:
    // A layer for each of the book's places, with nobody on it.
    void RebuildLayers(const Book& book);

    // These end when their fades have.
    Task<> ShowScene(std::string picture);
    Task<> Show(std::string who, std::string place, std::string picture);
    Task<> Hide(std::string who);
    // An empty picture keeps the face; when nobody speaks, all are lit.
    void Speak(const std::string& who, const std::string& picture);

    // These are never in the shade.
    std::vector<std::string> noGrayOut;

    void OnUpdate() override;
    DESCRIBED

  private:
    struct Layer {
        Ref<Image> image;
        float x = 0;
        std::string who = {};
    };
    Layer* LayerOf(const std::string& who);
    Tween Fade(Ref<Image> image, float to, double seconds);

    Ref<Image> background, nextBackground;
    Ref<Image> figureOriginal;
    Color shade{0.84f, 0.79f, 0.78f, 1};

    std::map<std::string, Layer> layers;  // by place
    std::string speaker;
};

}  // namespace engine::novel
