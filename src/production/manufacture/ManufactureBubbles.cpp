/*
 * Floats a bubble for each finished production and plays the collecting effects on them.
 * SetBubbles hands productions to the fixed list of bubbles in order and hides the rest; the
 * accept methods then work on the active ones. The manager collects nothing itself: it calls
 * OnAcceptAllBubble, at once or after the last effect.
 */
#include "production/manufacture/ManufactureBubbles.h"

#include "engine/core/Random.h"
#include "engine/scene/Rect.h"
#include "frame/log/GDebug.h"
#include "production/effects/CompleteEffect.h"
#include "ui/panels/InputGuard.h"

namespace ZQ {

DESCRIBE_LAYOUT(ManufactureBubble, Nuvo::UI::UIComponent, FIELDS(iconParent, Y_Dist, floatAnimationDuration), ACTIONS())
DESCRIBE_LAYOUT(ManufactureBubbleManager, Nuvo::UI::UIComponent, FIELDS(bubbleList, InternalGetBubble),
                ACTIONS(OnAcceptAllBubbleInvoke, OnAcceptAllBubbleAnimated))

void ManufactureBubble::OnEnable() {
    // Each has its own pace and begins somewhere on its way, so that they float out of step.
    auto& random = engine::The<engine::Random>();
    const float up = random.Range(0.4f, 0.5f), down = random.Range(0.4f, 0.5f), phase = random.Range(0.0f, 1.0f);
    // Read at each enabling, so OnDisable has to put the bubble back at this height, or it would
    // drift a little with every hide and show.
    restHeight = rectTransform().AnchoredPosition().y;
    UpDownTw = engine::Tween::Of(*this, (up + down) * floatAnimationDuration, [=, this](float t) {
        // The phase shifts the start within the cycle. With up 0.4, down 0.5 and t + phase at 0.5,
        // this gives 0.45; that is 0.05 into the way down, so the height is 0.9.
        const float at = std::fmod(t + phase, 1.0f) * (up + down);
        const float height = at < up ? at / up : 1 - (at - up) / down;
        rectTransform().SetAnchoredPosition({rectTransform().AnchoredPosition().x, restHeight + Y_Dist * height});
    });
    // The motion is shaped above, so the tween runs evenly, and the wrap from 1 to 0 lands on the
    // same phase without a jump.
    UpDownTw.SetEase(engine::Ease::Linear).SetLoops(-1);
}

void ManufactureBubble::OnDisable() {
    UpDownTw.Kill();
    if (auto* rect = node->GetRect()) rect->SetAnchoredPosition({rect->AnchoredPosition().x, restHeight});
}

void ManufactureBubbleManager::SetBubbles(const Productions& finished) {
    // Too many productions are only logged: with 8 finished and 6 bubbles, the first 6 are shown.
    if (finished.size() > bubbleList.size()) GDebug::Error.Log("list error");
    for (std::size_t i = 0; i < bubbleList.size(); ++i) {
        auto& bubble = *bubbleList[i];
        bubble.node->SetActive(i < finished.size());
        if (i >= finished.size()) continue;
        bubble.SetIcon(finished[i]->MMaterialId);
        bubble.UniqueId = finished[i]->ID;
        bubble.AmountWhenPlayGetAnimation = finished[i]->Count;
    }
}

// A hidden bubble keeps its last id, so it must be active to match.
void ManufactureBubbleManager::OnAcceptBubbleInvoke(int productionId) {
    for (auto& bubble : bubbleList)
        if (bubble->IsActive() && bubble->UniqueId == productionId)
            return CompleteEffect::ShowEffect(CompleteEffectType::MANUFACTURE_MAP, bubble->node, 0);
}

void ManufactureBubbleManager::OnAcceptAllBubbleInvoke() {
    if (OnAcceptAllBubble) OnAcceptAllBubble();
}

Task<> ManufactureBubbleManager::playAllGetBubbleAnimation(bool isShowAmount) {
    InputGuard guard;
    for (auto& bubble : bubbleList) {
        if (!bubble->IsActive()) continue;
        CompleteEffect::ShowEffect(CompleteEffectType::MANUFACTURE_MAP, bubble->node,
                                   isShowAmount ? bubble->AmountWhenPlayGetAnimation : 0);
        co_await engine::Seconds{InternalGetBubble};
    }
    OnAcceptAllBubbleInvoke();
}

}  // namespace ZQ
