/*
 * Hides a scene change behind a curtain and fades a hint and the bar in over it; hiding goes the
 * other way round. The curtain's state lives in mask: SetMask stores and draws it, TweenTo starts
 * from it, and OnUpdate draws it again. A second, plainer panel only fades a picture.
 */
#include "ui/loading/SceneLoading.h"

#include "content/ImagePathFactory.h"
#include "frame/log/GDebug.h"
#include "master/DrawByWeight.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"

namespace ZQ::Loading {

DESCRIBE_LAYOUT(SceneLoading, Nuvo::UI::LongLoadingPanel,
                FIELDS(curtain, tipsArea, tipsCanvasGroup, mTipsImg, mTipsTitleText, mBar), ACTIONS())
DESCRIBE_LAYOUT(SceneGachaSkipLoading, Nuvo::UI::LongLoadingPanel, FIELDS(loadingImage), ACTIONS())

static constexpr float CurtainSeconds = 0.7f;

Task<> SceneLoading::OnShowTask() {
    // The hint is filled in while its area is still off, and appears only once the curtain has
    // closed.
    const bool hasTips = SetTips();
    tipsCanvasGroup->alpha = 0;
    tipsArea->SetActive(false);
    mBar->OnInitialize(0, false);
    mBar->CanvasGroup()->alpha = 0;
    SetMask(0);
    co_await engine::Seconds{0.2};
    co_await TweenTo(1);
    tipsArea->SetActive(hasTips);
    // Both fades start here and run side by side, so the two waits take about 0.4 seconds and not
    // 0.7.
    const auto tips = FadeGroup(*this, tipsCanvasGroup, 1, 0.4f), bar = mBar->OnFade(true, 0.3f);
    co_await tips;
    co_await bar;
    co_await engine::Seconds{0.2};
}

Task<> SceneLoading::OnHideTask() {
    co_await engine::Seconds{0.1};
    const auto tips = FadeGroup(*this, tipsCanvasGroup, 0, 0.4f), bar = mBar->OnFade(false, 0.3f);
    co_await tips;
    co_await bar;
    co_await TweenTo(0);
    // Last of all, as the curtain has to stay visible until it is open.
    node->SetActive(false);
}

void SceneLoading::SetMask(float amount) {
    mask = amount;
    // The diagonal is the smallest width at which a circle covers the picture. For 1600 by 1200
    // that is 2000: half closed gives 1000, and fully closed 4000.
    const auto size = curtain->Parent()->GetRect()->Size();
    // Closed, it covers the picture also when the canvas takes another scale below it, as after a drama.
    const float across = size.Length() * (amount < 1 ? amount : 2);
    curtain->GetRect()->SetSize({across, across});
}

// Starts from the present mask, so it can also turn a curtain that is half way. The easing is
// quick at first: after half the time a closing curtain stands at 0.75.
engine::Tween SceneLoading::TweenTo(float amount) {
    const float from = mask;
    return engine::Tween::Of(*this, CurtainSeconds, [=, this](float t) { SetMask(engine::Mix(from, amount, t)); })
        .SetEase(engine::Ease::OutQuad)
        .SetTime(engine::TimeKind::Unscaled);
}

// ---- the hint ----

bool SceneLoading::SetTips() {
    // A hint that was asked for goes before the draw, and is not reset here. An id of 0 means that
    // there is none, and the area stays hidden.
    const int chosen = SceneLoadingDataController::Instance().MTipsId;
    const int id = chosen ? chosen : DrawTips();
    return id && SetTips(id);
}

int SceneLoading::DrawTips() {
    const auto tips = DrawByWeight(
        MasterDataManage::GetList<MTips>([](const MTips& row) { return row.is_loading && row.weight > 0; }));
    if (tips) return tips->id;
    GDebug::Error.Log("Not Find mTipsList.List");
    return 0;
}

bool SceneLoading::SetTips(int mTipsId) {
    const auto tips = MasterDataManage::Get<MTips>(mTipsId);
    if (!tips) GDebug::Error.LogFormat("Not Find MTips.id = {0}", mTipsId);
    if (tips && !tips->is_loading) GDebug::LogFormat("mTips.is_loading false {0} ", mTipsId);
    // The draw has already filtered its rows, but an id that was asked for may name a hint that is
    // not meant for loading.
    if (!tips || !tips->is_loading) return false;
    const auto details =
        MasterDataManage::GetList<MTipsDetail>([mTipsId](const MTipsDetail& row) { return row.m_tips_id == mTipsId; });
    if (details.empty()) {
        GDebug::Error.LogFormat("Not Find MTipsDetail.MTipsId = {0}  is Count = 0", mTipsId);
        return false;
    }
    // Only the first detail is shown, for both picture and title; the check above makes sure that
    // there is one.
    mTipsImg->SetSprite(ImagePathFactory::TipsDetailImage(details.front()->id));
    mTipsTitleText->text = Localized("SceneLordingTipsTitleText", Localized(details.front()->name));
    return true;
}

// ---- the plain one ----

Task<> SceneGachaSkipLoading::OnShowTask() {
    co_await engine::Seconds{0.1};
    // Starts from whatever alpha the picture has, as nothing sets it to 0 before.
    co_await FadeGroup(*this, loadingImage, 1, CurtainSeconds, engine::Ease::InCubic);
}

Task<> SceneGachaSkipLoading::OnHideTask() {
    co_await engine::Seconds{0.1};
    // The cubic start is slow: from full alpha, the picture still stands at 0.875 after half the
    // time.
    co_await FadeGroup(*this, loadingImage, 0, CurtainSeconds, engine::Ease::InCubic);
    co_await engine::Seconds{0.3};
    node->SetActive(false);
}

}  // namespace ZQ::Loading
