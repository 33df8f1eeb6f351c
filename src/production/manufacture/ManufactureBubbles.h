// The bubbles that float over the facility's picture, one for each finished material. A tap on one collects them all.
#pragma once
#include "production/ProductionService.h"
#include "production/icons/IconPlace.h"

namespace ZQ {

class ManufactureBubble final : public Nuvo::UI::UIComponent {
  public:
    void SetIcon(int materialId) { iconParent->Show(EResourceType::Material, materialId, {.isFrame = false}); }
    void OnEnable() override;
    void OnDisable() override;

    int UniqueId = 0;  // of its production
    int AmountWhenPlayGetAnimation = 0;
    DESCRIBED

  private:
    Ref<IconPlace> iconParent;
    float Y_Dist = 1, floatAnimationDuration = 1;
    float restHeight = 0;
    engine::Tween UpDownTw;
};

class ManufactureBubbleManager final : public Nuvo::UI::UIComponent {
  public:
    std::function<void()> OnAcceptAllBubble;

    void SetBubbles(const Productions& finished);
    // The bubble of that production sparkles, if it has one.
    void OnAcceptBubbleInvoke(int productionId);
    void OnAcceptAllBubbleInvoke();
    // The same after all bubbles have sparkled, one by one.
    void OnAcceptAllBubbleAnimated(bool isShowAmount) { Go(playAllGetBubbleAnimation(isShowAmount)); }
    DESCRIBED

  private:
    Task<> playAllGetBubbleAnimation(bool isShowAmount);

    std::vector<Ref<ManufactureBubble>> bubbleList;
    float InternalGetBubble = 0.5f;  // seconds from one to the next
};

}  // namespace ZQ
