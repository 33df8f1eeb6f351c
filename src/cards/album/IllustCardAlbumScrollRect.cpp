/*
 * Lets a finger pull the page sideways and then settles it by whole steps. Drags and arrows meet
 * in onSlideAnimation, which locks the view until Slide has finished and sent OnEndSlide. Set must
 * run first, since all distances are measured from its rest position and page width.
 */
#include "cards/album/IllustCardAlbumScrollRect.h"

#include "engine/canvas/GridGroup.h"
#include "engine/core/Tween.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardAlbumScrollRect, engine::ScrollView,
                FIELDS(SLIDE_DURATION, COMPLETE_SLIDE_DELAY, SLIDE_SPACING_WIDTH, DES_SLIDE_WIDTH), ACTIONS())

void IllustCardAlbumScrollRect::Set(engine::Vec2 restPosition) {
    contentRt = restPosition;
    const auto grid = content->node->Get<engine::GridGroup>();
    // One grid cell is a whole page. A cell of 1000 with spacing 20 and the default 50 gives 1070,
    // and a dragWidth of 642.
    slideWidth = grid->cellSize.x + grid->spacing.x + SLIDE_SPACING_WIDTH;
    dragWidth = 0.6f * slideWidth;
}

void IllustCardAlbumScrollRect::OnPointerBeginDrag(engine::PointerEvent& event) {
    if (!CanSlide()) return;
    ScrollView::OnPointerBeginDrag(event);
    if (IsDragging()) OnDraging.Emit();
}

void IllustCardAlbumScrollRect::OnPointerDrag(engine::PointerEvent& event) {
    if (!CanSlide()) return;
    ScrollView::OnPointerDrag(event);
    // From here on the page no longer follows the finger, but the drag still ends normally, as
    // OnPointerEndDrag asks only IsDragging.
    if (IsDragging() && std::abs(event.position.x - event.start.x) > dragWidth) isDrag = false;
}

void IllustCardAlbumScrollRect::OnPointerEndDrag(engine::PointerEvent& event) {
    if (!IsDragging()) return;
    ScrollView::OnPointerEndDrag(event);
    // With a width of 1070 and a share of 0.3 a step is 321: an offset of -200 rounds to -1, the
    // next page, and -150 rounds to 0, back to rest.
    const float steps = std::nearbyint((content->AnchoredPosition().x - contentRt.x) / (slideWidth * DES_SLIDE_WIDTH));
    onSlideAnimation(SLIDE_TYPE(int(std::clamp(steps, -1.0f, 1.0f))));
}

// Closed under the finger: the page goes back, or the album would wait for the drag's end for ever.
void IllustCardAlbumScrollRect::OnDisable() {
    if (IsDragging()) onSlideAnimation(SLIDE_TYPE::NONE);
    ScrollView::OnDisable();
}

void IllustCardAlbumScrollRect::onSlideAnimation(SLIDE_TYPE step) {
    SetDisableSlide();
    StopMovement();
    Go(Slide(step));
}

Task<> IllustCardAlbumScrollRect::Slide(SLIDE_TYPE step) {
    const float from = content->AnchoredPosition().x, to = contentRt.x + slideWidth * float(step);
    co_await engine::Tween::Of(*this, SLIDE_DURATION, [=, this](float t) {
        SetContentPosition({engine::Mix(from, to, t), contentRt.y});
    }).SetEase(engine::Ease::Linear);
    co_await engine::Seconds{COMPLETE_SLIDE_DELAY};
    SetContentPosition(contentRt);
    SetEnableSlide();
    // Sent last, because a listener may lock sliding again, and SetEnableSlide after it would undo
    // that.
    OnEndSlide.Emit(step);
}

}  // namespace ZQ::IllustCardAlbum
