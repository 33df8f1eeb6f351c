// What is seen of a character: its model, which actions lift and lower, the face on it, and its shadow.
#pragma once
#include "engine/core/Tween.h"
#include "engine/media/Picture.h"
#include "engine/scene/Node.h"

namespace Graywick::AI {

class UnitAsset : public Component {
  public:
    static constexpr const char* HeadPath = "model/head";  // below a model

    Ref<engine::Node> meshRoot, shadow;
    float defaultOffsetHeight = 0;  // of one who floats

    // Takes the place of the model that was there.
    void SetModel(engine::Node& model);
    // Whether any of it lies in the main camera's view.
    bool IsVisible() const;

    // Holds the body away from its usual place; nothing puts it back.
    void Lift(engine::Vec3 by);
    // The same, but it glides and turns there from where it was last seen, though the unit is elsewhere by now.
    void Glide(engine::Vec3 by = {});

    // Of its own character, unless another is named.
    void ChangeFace(int faceId, int unitId = 0);
    // A later model wears it too. False when there is no head to show it.
    bool ChangeFace(engine::PicturePtr texture);
    static bool ShowFace(engine::Node& model, engine::PicturePtr texture);

    void DOHideShadow() { FadeShadow(0); }
    void DOShowShadow() { FadeShadow(0.25f); }

    void OnLateUpdate() override;
    DESCRIBED

  private:
    void SetShadow(engine::Node& body);
    void FadeShadow(float alpha);

    engine::PicturePtr face;
    engine::Tween shadowFade, gliding;
    engine::Vec3 seenAt;
    engine::Quat seenFacing;
};

}  // namespace Graywick::AI
