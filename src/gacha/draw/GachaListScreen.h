// Three coloured views that slide around a ring of pictures, with a background that changes along. It reads no gacha
// data, and runs wherever a scene contains it.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/core/Tween.h"
#include "engine/scene/Rect.h"

namespace ZQ {

class GachaListScreen : public Component {
  public:
    void OnStart() override;
    void OnUpdate() override;
    void GoToNextSlide() { GoToSlide(Wrapped(currentIndex + 1)); }
    void GoToPrevSlide() { GoToSlide(Wrapped(currentIndex - 1)); }
    void GoToSlide(int index);

    Signal<int> ViewingSlide;
    Signal<bool> IsDragging, IsSliding;
    Signal<bool> onGachaListUiIconClick;  // from then on the end of a touch slides nothing
    // Set by a slide; fingers move nothing until whoever hosts the screen clears it.
    bool IsOrvUI = false;
    DESCRIBED

  private:
    static constexpr int RingSize = 6;
    static int Wrapped(int index) { return index < 0 ? RingSize - 1 : index >= RingSize ? 0 : index; }
    void ShowDetails();
    void ShowBackground(int index);

    Ref<engine::Rect> GachaScreenViewHolder;
    Ref<engine::Image> viewTemplate, backgroundTemplate;
    float ThresholdDistance = 1;

    std::vector<Ref<engine::Image>> gachaScreenViewItemList;
    Ref<engine::Image> gachaScreenBG;
    float slidePageDistance = 1080;
    engine::Tween moveAnimation;
    int currentIndex = 0;
    bool slidesAtTouchEnd = true;
};

}  // namespace ZQ
