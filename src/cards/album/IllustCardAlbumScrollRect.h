// Turns the album's pages: the content follows a finger for a while, glides on to a neighbour or back, and then jumps
// to where it rests. The album puts the new page there in the same frame.
#pragma once
#include "engine/canvas/ScrollView.h"

namespace ZQ::IllustCardAlbum {

enum class SLIDE_TYPE { RIGHT_SLIDE = -1, NONE = 0, LEFT_SLIDE = 1 };  // right leads to the next page

class IllustCardAlbumScrollRect : public engine::ScrollView {
  public:
    void Set(engine::Vec2 restPosition);
    void SetEnableSlide() { isDrag = true, isSlideAnime = false; }
    void SetDisableSlide() { isDrag = false, isSlideAnime = true; }
    bool CanSlide() const { return isDrag && !isSlideAnime; }
    void onSlideAnimation(SLIDE_TYPE step);

    Signal<> OnDraging;
    Signal<SLIDE_TYPE> OnEndSlide;

    void OnPointerBeginDrag(engine::PointerEvent& event) override;
    void OnPointerDrag(engine::PointerEvent& event) override;
    void OnPointerEndDrag(engine::PointerEvent& event) override;
    void OnPointerWheel(engine::PointerEvent&) override {}
    void OnDisable() override;
    DESCRIBED

  private:
    Task<> Slide(SLIDE_TYPE step);

    float SLIDE_DURATION = 0.5f, COMPLETE_SLIDE_DELAY = 0.25f;  // seconds
    float SLIDE_SPACING_WIDTH = 50;
    float DES_SLIDE_WIDTH = 0.3f;  // the share of a page's width that counts as one step
    float slideWidth = 1, dragWidth = 1;
    bool isDrag = false, isSlideAnime = false;
    engine::Vec2 contentRt;
};

}  // namespace ZQ::IllustCardAlbum
