/*
 * Shows a feature's tips as a dialog of pages and ties its tick to the read mark. Show checks the
 * request, leaves the id and callback in the shared TipsDataController and starts a coroutine that
 * opens the panel at a quiet moment. OnShow then takes both over, ShowPage draws the current page,
 * and OnReturnBtn stores the tick and runs the callback.
 */
#include "tutorial/tips/TipsPanel.h"

#include "content/ImagePathFactory.h"
#include "engine/core/Loop.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/tutorial/TutorialManager.h"
#include "tutorial/tips/ReadMarks.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/QuietMoment.h"
#include "ui/sound/SoundComponent.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using namespace Tutorial;

DESCRIBE_ENUM(ETips, Divine, Album, Deck, Cooking, CharaPresent, Friend, Challenge, Gacha, MyRoomDecoration, MyRoom,
              CostumeProduction, CraftProduction, Trophy)
DESCRIBE_LAYOUT(TipsPanel, Nuvo::UI::DialogPanel,
                FIELDS(tipsImage, titleTxt, descriptionTxt, IgnoreToggle, SlideBtnArea, LeftSlideMask, RightSlideMask,
                       PochiArea),
                ACTIONS(OnLeftSlide, OnRightSlide))
DESCRIBE_LAYOUT(TipsButton, LabelButton, FIELDS(ETips), ACTIONS(OnTips))

// In their order. None, and a report, when the tables lack them.
static std::vector<Row<MTipsDetail>> PagesOf(int mTipsId) {
    if (!MasterDataManage::Get<MTips>(mTipsId)) {
        GDebug::Error.LogFormat("Not Find MTips.id = {0}", mTipsId);
        return {};
    }
    auto pages = MasterDataManage::GetList<MTipsDetail>([&](auto& page) { return page.m_tips_id == mTipsId; });
    if (pages.empty()) GDebug::Error.LogFormat("Not Find MTipsDetail.MTipsId = {0}  is Count = 0", mTipsId);
    // Stable, so pages with the same order_index keep the order in which the list came.
    std::ranges::stable_sort(pages, {}, [](auto& page) { return page->order_index; });
    return pages;
}

static Task<> Open() {
    co_await engine::Until(QuietMoment::IsNow);  // the screen that they explain may come with a scene
    PanelController::Show<TipsPanel>();
}

bool TipsPanel::Show(int mTipsId, bool isForce, std::function<void()> onComplete) {
    if (!TutorialManager::IsEndAllStep()) {
        GDebug::Editor.Log("チュートリアルを全て終了していません");
        return false;
    }
    // Checked before anything is stored, so a refused call leaves an earlier request in
    // TipsDataController untouched.
    if (PagesOf(mTipsId).empty()) return false;
    if (!isForce && IsReadTips(CastStepForId(mTipsId))) {
        GDebug::Info.LogFormat("表示を行ないません - MTips.Id = {0}", mTipsId);
        return false;
    }
    auto& asked = TipsDataController::Instance();
    asked.mTipsId = mTipsId;
    asked.onComplete = std::move(onComplete);
    // Show returns true at once, while the panel itself may appear later.
    Go(Open());
    return true;
}

void TipsPanel::OnShow() {
    // On a return nothing below runs, so the page, the tick and the callback stay as they were.
    if (isReturn()) return;
    auto& asked = TipsDataController::Instance();
    // Taken out of the shared data, so that a later opening cannot run the same callback again.
    onComplete = std::exchange(asked.onComplete, nullptr);
    mTipsDetail = PagesOf(asked.mTipsId);
    tutorialStep = CastStepForId(asked.mTipsId);
    // Set before the exit for empty pages, because OnReturnBtn compares the tick with the mark and
    // would store a stale tick.
    IgnoreToggle->SetIsOn(IsReadTips(tutorialStep));
    if (mTipsDetail.empty()) return OnReturnBtn();
    PochiArea->node->SetActive(mTipsDetail.size() > 1);
    SlideBtnArea->SetActive(mTipsDetail.size() > 1);
    mCurrentId = 0;
    PochiArea->Init(0, int(mTipsDetail.size()));
    ShowPage();
    // Comes after the tick has been set from the mark, and closing switches it off again, so that
    // only the player's own taps sound.
    SetToggleSound(true);
}

void TipsPanel::ShowPage() {
    const MTipsDetail& page = *mTipsDetail.at(std::size_t(mCurrentId));
    PochiArea->SetIndex(mCurrentId);
    const bool isWelcome = page.m_tips_id == int(ETips::MyRoom);
    titleTxt->text =
        Localized(isWelcome ? "TipsPanelAfterTutorialTitleText" : "TipsPanelTitleText", Localized(page.name));
    // The page's name serves as a key twice: as it is for the title, and with _Text added for the
    // description.
    descriptionTxt->text = Localized(page.name + "_Text");
    Nuvo::UI::Utility::ImageUtility::LoadAsync(tipsImage, ImagePathFactory::TipsDetailImage(page.id), true, true);
    // With three pages the left side is off at index 0 and the right side at index 2.
    LeftSlideMask->SetInteractable(mCurrentId > 0);
    RightSlideMask->SetInteractable(mCurrentId + 1 < std::ssize(mTipsDetail));
}

void TipsPanel::Slide(int side) {
    const int pages = int(mTipsDetail.size());
    if (pages < 2) return;
    // Adding the count keeps the remainder from going negative: from page 0 of 3, a step of -1
    // gives (0 - 1 + 3) % 3 = 2.
    mCurrentId = (mCurrentId + side + pages) % pages;
    ShowPage();
    engine::The<UiHooks>().playSound("se_common_switchingTab");
}

void TipsPanel::OnReturnBtn() {
    // The mark is written only when the tick differs from it, so closing without a change sends
    // nothing.
    if (const bool isRead = IgnoreToggle->IsOn(); isRead != IsReadTips(tutorialStep))
        isRead ? SetReadTips(tutorialStep) : SetUnreadTips(tutorialStep);
    DialogPanel::OnReturnBtn();
    SetToggleSound(false);
    // Emptied before the call, so the callback runs once, even if it leads back into this panel.
    if (const auto call = std::exchange(onComplete, nullptr)) call();
}

void TipsPanel::SetToggleSound(bool on) { IgnoreToggle->node->Get<Sound::SoundComponent>()->SetCanSound(on); }

void TipsButton::OnPress() {
    engine::The<UiHooks>().playSound("se_common_positive");
    OnTips();
}

}  // namespace ZQ
