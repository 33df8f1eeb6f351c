/*
 * Moves a holder with three views sideways and swaps their pictures once it has arrived, so three
 * views serve the whole ring. Touches drag the holder, and letting go beyond the threshold starts
 * a slide through GoToSlide, as the two actions do. A slide sets IsOrvUI, and touches are ignored
 * until the host clears it. Listeners learn of drags, slides and the slide in view through
 * signals.
 */
#include "gacha/draw/GachaListScreen.h"

#include "engine/canvas/Input.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"

namespace ZQ {

DESCRIBE_LAYOUT(GachaListScreen, Component,
                FIELDS(GachaScreenViewHolder, viewTemplate, backgroundTemplate, ThresholdDistance),
                ACTIONS(GoToNextSlide, GoToPrevSlide))

// The ring is three pictures twice over.
static std::string Picture(const char* kind, int index) {
    // The index repeats after three: 4 gives 4 % 3 + 1 = 2, so "bg" asks for gacha_bg_02.
    return engine::Format("Scene/gachaListScreen/Image/gacha_{0}_{1:D2}", kind, index % 3 + 1);
}

void GachaListScreen::OnStart() {
    ViewingSlide.Emit(currentIndex);
    slidePageDistance = node->GetRect()->Size().x / 2;
    gachaScreenBG = engine::Instantiate(backgroundTemplate, *node);
    // First among its siblings, so that the background is drawn behind the views.
    gachaScreenBG->node->SetSibling(0);
    gachaScreenBG->node->SetActive(true);
    ShowBackground(0);
    // The side runs from -1 to 1: one view to the left, one in the middle, one to the right.
    for (int side = -1; const char* name : {"redGachaScreen", "blueGachaScreen", "greenGachaScreen"}) {
        Node& view =
            *gachaScreenViewItemList.emplace_back(engine::Instantiate(viewTemplate, *GachaScreenViewHolder->node))
                 ->node;
        view.name = name;
        view.GetRect()->SetAnchoredPosition({float(side++) * slidePageDistance, 0});
        view.SetActive(true);
    }
    ShowDetails();
    onGachaListUiIconClick.Once(*this, [this](bool) { slidesAtTouchEnd = false; });
}

// The background is shifted against the details: slide 0 has background 3 and slide 1 has
// background 1.
void GachaListScreen::ShowBackground(int index) { gachaScreenBG->SetSprite(Picture("bg", index + 2)); }

void GachaListScreen::ShowDetails() {
    // At index 0 the left view wraps to 5 and shows picture 3, the middle one picture 1 and the
    // right one picture 2.
    for (int side = -1; auto& view : gachaScreenViewItemList)
        view->SetSprite(Picture("detail", Wrapped(currentIndex + side++)));
}

void GachaListScreen::OnUpdate() {
    const auto& touches = engine::The<engine::Input>().Touches();
    if (moveAnimation.IsActive() || IsOrvUI || touches.empty()) return;
    const engine::Vec2 at = GachaScreenViewHolder->AnchoredPosition();
    if (touches.front().phase == engine::TouchPhase::Moved) {
        IsDragging.Emit(true);
        // The holder follows a fifth of the finger's way.
        GachaScreenViewHolder->SetAnchoredPosition({at.x + 0.2f * touches.front().delta.x, at.y});
    } else if (touches.front().phase == engine::TouchPhase::Ended && slidesAtTouchEnd) {
        IsDragging.Emit(false);
        if (at.x <= -ThresholdDistance) GoToNextSlide();
        if (at.x >= ThresholdDistance) GoToPrevSlide();
    }
}

void GachaListScreen::GoToSlide(int index) {
    GDebug::Important.LogFormat("GoToSlide( {0} )", index);
    if (moveAnimation.IsActive()) return;
    // Neighbours are tested first, so the wrap goes the short way: from 0 to 5 the holder moves
    // right, from 5 to 0 left.
    const bool toRight =
        index == Wrapped(currentIndex - 1) || (index != Wrapped(currentIndex + 1) && currentIndex <= index);
    GDebug::Log("閉じる");
    IsOrvUI = true;
    IsSliding.Emit(true);
    ShowBackground(index);

    // Starts where a drag has left the holder, so that the picture doesn't jump.
    const engine::Vec2 from = GachaScreenViewHolder->AnchoredPosition();
    const float to = toRight ? slidePageDistance : -slidePageDistance;
    const auto move = [this, from, to](float t) {
        GachaScreenViewHolder->SetAnchoredPosition({std::lerp(from.x, to, t), from.y});
        gachaScreenBG->color.a = std::lerp(0.5f, 1.0f, t);
    };
    moveAnimation = engine::Tween::Of(*this, 0.3, move).SetEase(engine::Ease::Linear).OnComplete([this, from, index] {
        // Recentring and new pictures belong in the same step: after a move to a neighbour the
        // middle view then shows what the side view has just shown.
        GachaScreenViewHolder->SetAnchoredPosition({0, from.y});
        currentIndex = index;
        ShowDetails();
        ViewingSlide.Emit(index);
        GDebug::Log("開く");
        IsSliding.Emit(false);
    });
}

}  // namespace ZQ
