// The caption that names the place of a drama: its band slides in, stays for a moment, and fades.
#pragma once
#include "engine/core/Tween.h"
#include "engine/scene/Component.h"
#include "story/StoryEnums.h"

namespace engine {
class CanvasGroup;
class Image;
class Label;
}  // namespace engine

namespace ZQ {

class LocationDisplay : public Component {
  public:
    // Out of sight, and ready to come.
    void Prepare();
    // The area's name, unless it is given another text.
    void Display(EStoryArea area, const std::string& locationRename);
    // Of its place and its size, as the layout has them.
    void SetScale(float factor);

    void OnCreate() override;
    DESCRIBED

  private:
    void Show(float slid, float textAlpha, float bandAlpha);

    Ref<engine::Label> text;
    Ref<engine::CanvasGroup> textGroup;
    Ref<engine::Image> image;
    engine::Vec2 ownPosition, baseAnchoredPosition;
    engine::Vec3 baseLocalScale;
    engine::Tween tween;
};

}  // namespace ZQ
