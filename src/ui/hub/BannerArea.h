// The strip of banners on the hub: one in view, the next one comes by itself or with a drag, a tap leads to what it
// promises.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollView.h"
#include "master/Row.h"
#include "master/SystemRows.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ {

// Moves one page at a time, and springs back; what it shows changes in its place.
class BannerScrollRect : public engine::ScrollView {
  public:
    float DragWidthRate = 0.5f, SLIDE_TIME = 0.5f, AUTO_SLIDE_INTERVAL = 3;
    std::function<void(int step)> OnBannerCallback;  // -1: the next banner has come in, 1: the one before

    void Set(int bannerCnt, bool isForce);                   // isForce: it slides back to its place
    void Shift() { SetContentX(ContentX() + bannerWidth); }  // what was in view is the one before it now
    void OnLateUpdate() override;
    void OnPointerBeginDrag(engine::PointerEvent& event) override;
    void OnPointerDrag(engine::PointerEvent& event) override;
    void OnPointerEndDrag(engine::PointerEvent& event) override;
    void OnPointerWheel(engine::PointerEvent&) override {}
    void OnDisable() override;
    DESCRIBED

  private:
    void SlideAction(int step, bool isSE);
    float ContentX() const { return content->AnchoredPosition().x; }
    void SetContentX(float x) { content->SetAnchoredPosition({x, content->AnchoredPosition().y}); }
    float bannerWidth = 1, timer = 0;
    bool isAutoSlide = false, isDrag = false;
    engine::Tween animTw;
};

class BannerArea : public Nuvo::UI::UIComponent {
  public:
    // From the tables; hidden when there is nothing to show.
    void Set();
    // They stand still until the next Set.
    void Rest() { ScrollRect->Set(0, false); }
    void SetBanner(engine::Vec2 position) { ScrollRect->node->GetRect()->SetAnchoredPosition(position); }
    DESCRIBED

  private:
    // To what the banner in view promises, or one beside it that is still sliding.
    void OnJump(int side);
    void Show();
    const MBanner& At(int side) const;

    int m_CurrentIndex = 0;
    Row<MBanner> leaving;                           // still sliding out to the left, although the strip begins anew
    std::vector<Ref<engine::Image>> BannerImgList;  // from left to right; the second one is in view
    std::vector<Row<MBanner>> m_MBannerList;
    Ref<Node> PochiArea;
    Ref<engine::Image> PochiOriginal;
    engine::Color PochiOn, PochiOff{1, 1, 1, 0.4f};
    Ref<Nuvo::UI::PoolComponent> mPool;
    Ref<BannerScrollRect> ScrollRect;
};

}  // namespace ZQ
