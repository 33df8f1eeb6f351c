/*
 * Lays balloons, stills, the caption of the place and the buttons for skip and auto over the
 * stage. OnShow hides the buttons and starts a timer; when it fires, FixCanvas takes over the
 * scale of the owner canvas, follows changes of the screen and fades the buttons in, until OnHide
 * or OnDestroy gives the canvas back. Balloons and stills are copied from templates and handed to
 * the story commands, which remove them. The stills share one frame and one shade, and
 * BamenshaBgFadeCounter decides when the shade may go.
 */
#include "story/drama/panel/KyaragekiPanel.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Toggle.h"
#include "engine/scene/Copy.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/panel/Bamensha.h"
#include "story/drama/panel/Fukidashi.h"
#include "story/drama/panel/LocationDisplay.h"
#include "ui/widgets/Display.h"

namespace ZQ {

using engine::Tween;
using engine::Vec2;
using enum EFukidashiStyle;

DESCRIBE_LAYOUT(KyaragekiPanel, BaseKyaragekiPanel,
                FIELDS(textSizer, fukidashi, fukidashiScreenLeftOrigin, FukidashiScreenRightOrigin,
                       fukidashiStageDirections, bamensha, balloons, stills, locationDisplay, bamenshaBgFade,
                       bamenshaFrame, buttonSkip, toggleAuto, canvasGroupButtons),
                ACTIONS(OnTapSkip, OnTapAuto))

static constexpr double CanvasDelay = 1.5, ButtonsFade = 0.5;

// ---- coming and going ----

void KyaragekiPanel::OnShow() {
    locationDisplay->Prepare();
    buttonSkip->SetActive(false);
    toggleAuto->node->SetActive(false);
    timer = engine::After(*this, CanvasDelay, [this] {
        // Set even if FixCanvas finds no canvas, so the flag tells that the delay is over, not
        // that a scale was changed.
        isCanvasScalerFinish = true;
        FixCanvas();
    });
}

void KyaragekiPanel::OnHide() {
    // Stopped first, since a timer that fired after the hide would take the canvas over again.
    timer.Disconnect();
    RestoreCanvas();
    stillsFade.Kill();
    BamenshaBgFadeCounter = 0;
    // Killing the fade leaves these wherever it had got to, so they are cleared by hand for the
    // next show.
    bamenshaBgFade->color.a = bamenshaFrame->color.a = 0;
    isCanvasScalerFinish = false;
}

void KyaragekiPanel::FixCanvas() {
    ownerCanvas = engine::Canvas::Of(*node);
    if (!ownerCanvas) return;
    // Has to be read before ScaleCanvas overwrites it.
    scaleBefore = ownerCanvas->scaleFactor;
    ScaleCanvas();
    resizes = engine::The<engine::Screen>().changed.Connect(*this, [this] { ScaleCanvas(); });
    buttonSkip->SetActive(true);
    toggleAuto->Set(StoryEngine::IsAuto(), false);
    toggleAuto->node->SetActive(true);
    FadeButtons(0, 1);
}

// By the height, as far as balloons and stills then fit the width.
void KyaragekiPanel::ScaleCanvas() {
    using Nuvo::Display;
    if (!ownerCanvas) return;
    const float leastWidth = Display::BaseSize.y * StoryEngine::NarrowestAspect;
    // The second value turns the scale by width into the one at which leastWidth, not the whole
    // base width, spans the screen. Taking the smaller keeps that much in view on narrow screens.
    const float scale = std::min(Display::CanvasScale(1), Display::CanvasScale(0) * Display::BaseSize.x / leastWidth);
    ownerCanvas->scaleFactor = scale;
    // Cancels this panel's scale for the caption: with a usual scale of 1 and 0.8 here, the factor
    // is 1.25, and 0.8 * 1.25 is 1 again.
    locationDisplay->SetScale(Display::CanvasScale() / scale);
}

void KyaragekiPanel::RestoreCanvas() {
    resizes.Disconnect();
    // Emptying the member makes a second call do nothing, as when OnDestroy follows OnHide. A
    // scale that was 0 or less goes back to 0; any other is worked out afresh.
    const auto canvas = std::exchange(ownerCanvas, nullptr);
    if (canvas)
        canvas->scaleFactor = scaleBefore > 0 ? Nuvo::Display::CanvasScale() : 0;  // the window may have changed
}

// ---- the buttons ----

void KyaragekiPanel::OnTapSkip() {
    StoryEngine::FinishStory();
    // Starts from the present alpha, so a tap while the buttons are still fading in makes no jump.
    FadeButtons(canvasGroupButtons->alpha, 0);
}

void KyaragekiPanel::OnTapAuto(bool isOn) { StoryEngine::SetIsAuto(isOn); }

void KyaragekiPanel::FadeButtons(float from, float to) {
    buttonsFade.Kill();
    canvasGroupButtons->alpha = from;
    // Switched at the start of the fade, so buttons on their way out take no more taps.
    canvasGroupButtons->blocksRaycasts = to > 0;
    buttonsFade = Tween::Of<Component, float>(*this, ButtonsFade, from, to,
                                              [this](float alpha) { canvasGroupButtons->alpha = alpha; });
}

// ---- balloons ----

Ref<Fukidashi> KyaragekiPanel::AddFukidashi(const FukidashiInfo& info) {
    textSizer->text = info.text;
    // Measured ahead of the copy, as both the place and the size of the balloon depend on it. The
    // sizer's own width is the limit given to the measurement.
    const Vec2 textSize = textSizer->Measure(textSizer->node->GetRect()->Size().x);
    const auto balloon = engine::Instantiate(TemplateOf(info.style), *balloons);
    balloon->node->name = "Fukidashi";
    balloon->node->SetActive(true);
    balloon->node->GetRect()->SetAnchoredPosition(PlaceOf(info, textSize.x));
    balloon->SetSize(textSize);
    balloon->SetStyle(info.style);
    return balloon;
}

Ref<Fukidashi> KyaragekiPanel::TemplateOf(EFukidashiStyle style) const {
    switch (style) {
        case SCREEN_BOTTOM_RIGHT_ORIGIN:
            return FukidashiScreenRightOrigin;
        case SCREEN_BOTTOM_LEFT_ORIGIN:
            return fukidashiScreenLeftOrigin;
        case STAGE_DIRECTIONS:
            return fukidashiStageDirections;
        default:
            return fukidashi;
    }
}

// From the anchor of its template: a corner of the screen, or the middle for a speaker's.
Vec2 KyaragekiPanel::PlaceOf(const FukidashiInfo& info, float textWidth) const {
    constexpr float Margin = 30;
    // These three styles ignore worldPos and the width of the text; only the offset and a margin
    // count.
    if (info.style == SCREEN_BOTTOM_RIGHT_ORIGIN) return info.offsetPx + Vec2{-Margin, 0};
    if (info.style == SCREEN_BOTTOM_LEFT_ORIGIN) return info.offsetPx + Vec2{Margin, 0};
    if (info.style == STAGE_DIRECTIONS) return info.offsetPx + Vec2{Margin, -Margin};

    Vec2 place = Fukidashi::OnCanvas(info.worldPos, *node) + info.offsetPx;
    // Half the balloon less one padding: a text 240 wide gives 300 / 2 - 60 = 90, to the right for
    // LEFT_CHON and PHONE, to the left for RIGHT_CHON. Below a width of 60 it turns negative.
    const float aside = (textWidth + Fukidashi::PADDING_WIDTH) / 2 - Fukidashi::PADDING_WIDTH;
    if (info.style == LEFT_CHON || info.style == PHONE) place.x += aside;
    if (info.style == RIGHT_CHON) place.x -= aside;
    return place;
}

void KyaragekiPanel::ShowLocation(EStoryArea area, const std::string& locationRename) {
    locationDisplay->Display(area, locationRename);
}

// ---- stills ----

Ref<Bamensha> KyaragekiPanel::AddBamensha() {
    const auto still = engine::Instantiate(bamensha, *stills);
    still->node->name = "Bamensha";
    still->node->SetActive(true);
    return still;
}

Tween KyaragekiPanel::BamenshaBgFade(bool isFadeIn, float animateSpeed) {
    constexpr float Shade = 0.5f;
    // A still of the first node was never announced, and must not count against later ones.
    if (!isFadeIn) BamenshaBgFadeCounter = std::max(BamenshaBgFadeCounter - 1, 0);
    stillsFade = Tween::Sequence(*this).Append(Bamensha::Slide(*bamenshaFrame, isFadeIn, animateSpeed));
    // A still that leaves while the counter stays above zero moves only the frame: from 2 it falls
    // to 1, and the shade remains. The shade starts from its present alpha, so it does not jump
    // when it is already up.
    if (isFadeIn || BamenshaBgFadeCounter == 0)
        stillsFade.Join(Tween::Of<Component, float>(*this, animateSpeed, bamenshaBgFade->color.a, isFadeIn ? Shade : 0,
                                                    [this](float alpha) { bamenshaBgFade->color.a = alpha; }));
    // The caller joins the slide of its own picture to this row; the member is kept so that OnHide
    // can kill it.
    return stillsFade;
}

}  // namespace ZQ
