/*
 * Runs the caption and bar of a waiting screen and supplies the fade that the loading panels
 * share. OnInitialize must come before a new run, since OnProgress only lets the bar grow.
 */
#include "ui/loading/LoadingBar.h"

namespace ZQ::Loading {

DESCRIBE_LAYOUT(LoadingBar, Nuvo::UI::UIComponent, FIELDS(mLoadingTxt, mLoadingSlider, mCanvasGroup), ACTIONS())

engine::Tween FadeGroup(const Component& owner, Ref<engine::CanvasGroup> group, float to, float duration,
                        engine::Ease ease) {
    // The start is read at the call, not at the first step. Unscaled time lets the fade run on
    // while the game's time stands still.
    const float from = group->alpha;
    return engine::Tween::Of(owner, duration, [group, from, to](float t) { group->alpha = engine::Mix(from, to, t); })
        .SetEase(ease)
        .SetTime(engine::TimeKind::Unscaled);
}

void LoadingBar::OnInitialize(float maxValue, bool isProgress) {
    if (!mLoadingSlider) return;
    mLoadingSlider->maxValue = maxValue;
    mLoadingSlider->SetValue(0);
    mLoadingSlider->node->SetActive(isProgress);
}

// After 0.6 a late 0.4 is dropped; only OnInitialize takes the bar back to 0.
void LoadingBar::OnProgress(float value) {
    if (mLoadingSlider && value > mLoadingSlider->Value()) mLoadingSlider->SetValue(value);
}

engine::Tween LoadingBar::OnFade(bool isFadeIn, float duration, engine::Ease ease) {
    return FadeGroup(*this, mCanvasGroup, isFadeIn ? 1 : 0, duration, ease);
}

void LoadingBar::SetText(std::string text) {
    if (mLoadingTxt) mLoadingTxt->text = std::move(text);
}

}  // namespace ZQ::Loading
