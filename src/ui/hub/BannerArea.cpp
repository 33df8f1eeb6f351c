/*
 * Shows an endless strip of banners with a few images. The scroll view slides by one page at most,
 * reports the step through OnBannerCallback and then puts its content back to x 0, while
 * BannerArea moves m_CurrentIndex and gives the images new pictures. BannerArea::Set begins it
 * all: it picks the banners in force, starts the scroll view and sets the callback, which looks at
 * the tables again after each finished slide.
 */
#include "ui/hub/BannerArea.h"

#include "content/ImagePathFactory.h"
#include "engine/canvas/GridGroup.h"
#include "frame/time/GameTime.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "protocol/TimeUtility.h"
#include "ui/Hooks.h"
#include "ui/notices/JumpController.h"

namespace ZQ {

DESCRIBE_LAYOUT(BannerScrollRect, engine::ScrollView, FIELDS(DragWidthRate, SLIDE_TIME, AUTO_SLIDE_INTERVAL), ACTIONS())
DESCRIBE_LAYOUT(BannerArea, Nuvo::UI::UIComponent,
                FIELDS(BannerImgList, PochiArea, PochiOriginal, PochiOn, PochiOff, mPool, ScrollRect), ACTIONS(OnJump))

// ---- the motion ----

void BannerScrollRect::Set(int bannerCnt, bool isForce) {
    // A page is a cell and its gap: 400 and 20 make 420. It has to be known before the slide
    // below, which divides by it.
    if (auto grid = content->node->Get<engine::GridGroup>()) bannerWidth = grid->cellSize.x + grid->spacing.x;
    if (isForce) SlideAction(0, false);
    isAutoSlide = bannerCnt > 1;
}

// Hidden in the midst of a drag, it goes on as after one.
void BannerScrollRect::OnDisable() {
    ScrollView::OnDisable();
    if (std::exchange(isDrag, false)) SetContentX(0);
}

void BannerScrollRect::OnLateUpdate() {
    if (!isDrag) StopMovement();  // only the slide moves it
    ScrollView::OnLateUpdate();
    if (!isAutoSlide || isDrag || animTw.IsActive()) return;
    timer += float(engine::The<engine::Clock>().Delta());
    if (timer >= AUTO_SLIDE_INTERVAL) SlideAction(-1, false);
}

void BannerScrollRect::SlideAction(int step, bool isSE) {
    animTw.Kill();
    const float from = ContentX(), to = bannerWidth * float(step);
    // The time follows the way that is left: at a width of 400, a slide from -200 to -400 takes
    // half of SLIDE_TIME.
    animTw = engine::Tween::Of(*this, SLIDE_TIME * std::abs(to - from) / bannerWidth, [=, this](float t) {
                 SetContentX(engine::Mix(from, to, t));
             }).OnComplete([=, this] {
        // First the images change, then the content goes back to 0, so the banner that has just
        // come in is now the middle one and stays where it is seen.
        if (OnBannerCallback) OnBannerCallback(step);
        SetContentX(0);
        timer = 0;
        if (isSE) engine::The<UiHooks>().playSound("se_common_switchingTab");
    });
}

void BannerScrollRect::OnPointerBeginDrag(engine::PointerEvent& event) {
    // A single banner, or a strip at rest, can't be dragged. The later drag events ask isDrag, so
    // they pass by as well.
    if (!isAutoSlide) return;
    isDrag = true;
    timer = 0;
    animTw.Kill();
    ScrollView::OnPointerBeginDrag(event);
}

void BannerScrollRect::OnPointerDrag(engine::PointerEvent& event) {
    if (isDrag) ScrollView::OnPointerDrag(event);
}

void BannerScrollRect::OnPointerEndDrag(engine::PointerEvent& event) {
    if (!std::exchange(isDrag, false)) return;
    ScrollView::OnPointerEndDrag(event);
    StopMovement();
    // With a width of 400 and a rate of 0.5, -90 gives -0.45 and springs back, -120 gives -0.6 and
    // brings the next banner, and -390 gives -2, which is clamped to one page.
    SlideAction(int(std::clamp(std::nearbyint(ContentX() / (bannerWidth * DragWidthRate)), -1.0f, 1.0f)), true);
}

// ---- the banners ----

static bool IsInForce(const MBanner& row) {
    if (!TimeUtility::IsRange(row.start_at, row.end_at)) return false;
    // Below 1 there is no such limit. With 24, the banner ends 86400 seconds after SignUpAt;
    // without the player's data it is left out.
    if (row.limit_after_register_hours < 1) return true;
    const auto* model = API::ZQGameModel::GetInstance();
    if (!model || !model->UpdateInfo || !model->UpdateInfo->Player) return false;
    return GameEngine::GameTime::Timestamp() <
           model->UpdateInfo->Player->SignUpAt + std::int64_t(row.limit_after_register_hours) * 3600;
}

static std::vector<Row<MBanner>> BannersInForce() {
    std::vector<Row<MBanner>> banners = MasterDataManage::GetList<MBanner>(IsInForce);
    // The id decides between equal order_index values, so the order is fixed and two lists can be
    // compared place by place.
    std::stable_sort(banners.begin(), banners.end(), [](auto& a, auto& b) {
        return std::pair(a->order_index, a->id) < std::pair(b->order_index, b->id);
    });
    return banners;
}

void BannerArea::Set() {
    const auto before = m_MBannerList.empty() ? nullptr : m_MBannerList[std::size_t(m_CurrentIndex)];
    m_MBannerList = BannersInForce();
    const int count = int(m_MBannerList.size());
    if (count > 0) m_CurrentIndex = 0;
    // The strip starts again with the first banner. The old one is put to its left and stays in
    // view, and the forced slide to 0 then carries it out.
    if (count > 0 && before && before != m_MBannerList.front()) {
        leaving = before;
        ScrollRect->Shift();
    }
    ScrollRect->Set(count, count > 0);
    ScrollRect->OnBannerCallback = [this](int step) {
        if (const auto back = std::exchange(leaving, nullptr); back && step > 0)  // a finger has drawn it back
            m_CurrentIndex = int(std::ranges::find(m_MBannerList, back) - m_MBannerList.begin());
        else
            m_CurrentIndex -= step;
        if (auto banners = BannersInForce(); banners != m_MBannerList) {  // some have begun or ended meanwhile
            m_MBannerList = std::move(banners);
            m_CurrentIndex = 0;
        }
        // The index may be one too low or too high here: of three banners, -1 becomes 2 and 3
        // becomes 0. A banner not found above gives the list's size, and so 0 too.
        if (const int all = int(m_MBannerList.size())) m_CurrentIndex = (m_CurrentIndex + all) % all;
        Show();
    };
    Show();
    node->SetActive(count > 0);
}

const MBanner& BannerArea::At(int side) const {
    // Needs a list that is not empty, as the modulo below divides by its size.
    if (side < 0 && leaving) return *leaving;
    const int all = int(m_MBannerList.size());
    return *m_MBannerList[std::size_t((m_CurrentIndex + side + all) % all)];
}

void BannerArea::Show() {
    if (m_MBannerList.empty()) {
        for (auto& image : BannerImgList) image->SetPicture(nullptr);
        return;
    }
    for (int i = 0; i < int(BannerImgList.size()); ++i)
        BannerImgList[std::size_t(i)]->SetSprite(ImagePathFactory::GetBannerImgPath(At(i - 1).id));
    mPool->Clean("Pochi");
    for (int i = 0; i < int(m_MBannerList.size()); ++i)
        mPool->Get(PochiOriginal, PochiArea, "Pochi")->color = i == m_CurrentIndex ? PochiOn : PochiOff;
}

void BannerArea::OnJump(int side) {
    if (!m_MBannerList.empty()) JumpController::Jump(At(side).m_fuction_jump_id);
}

}  // namespace ZQ
