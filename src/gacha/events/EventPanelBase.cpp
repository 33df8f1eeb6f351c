/*
 * Fills and refreshes the home page of one event. OnShowApiReq takes the event's id and row from
 * shared state, and OnShow sets artwork, period, rewards and badges from them; a return to the
 * page renews only what time or the player's progress can change. Two things run on after OnShow
 * and are kept in fields so that the next showing can stop them: a timer for the event's next
 * date, and a coroutine that tells the due stories. The box variant hooks into the same virtual
 * steps and relies on the id and row that the base has set.
 */
#include "gacha/events/EventPanelBase.h"

#include "cards/events/EventUtility.h"
#include "content/ImagePathFactory.h"
#include "content/ResEnable.h"
#include "engine/core/Loop.h"
#include "frame/log/GDebug.h"
#include "frame/time/DOUtility.h"
#include "frame/time/GameTime.h"
#include "gacha/boxgacha/BoxGachaDataController.h"
#include "gacha/events/EventCardRewardDetailDialog.h"
#include "gacha/events/EventHelpPanel.h"
#include "gacha/events/EventPrologues.h"
#include "gacha/events/EventTipsPanel.h"
#include "gacha/parts/Manners.h"
#include "master/IConfig.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "progression/missions/MissionDataController.h"
#include "progression/missions/MissionPanel.h"
#include "story/archive/MemorysDataController.h"
#include "story/archive/MemorysPanel.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/QuietMoment.h"

namespace ZQ::Event {

using BoxGacha::BoxGachaDataController;
using engine::Format;
using Nuvo::VZ::TweenUtility::DOUtility::DOEndTimer;

DESCRIBE_LAYOUT(EventPanelBase, Nuvo::UI::ViewPanel,
                FIELDS(background, character, logo, banner, challenge, challengeBadge, storyBadge, dateFrame,
                       rewardParent, dateText, cardThumbTemplate, resIconTemplate, pool, localizer,
                       LogoPositionCharacter, LogoPositionNoCharacter),
                ACTIONS(OnChallenge, OnStory, OnBanner, OnIllusCard, OnHowToUse, OnHelp))
DESCRIBE_LAYOUT(EventPanel_Standard, EventPanelBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(EventPanel_BoxGacha, EventPanelBase, FIELDS(pointIcon, pointText, boxGachaImage, boxGachaBadge),
                ACTIONS(OnBoxGacha))

std::string EventDateText(int mEventId, const std::string& date) {
    // A blank date does not parse and gives an empty text, which SetPeriod takes as a sign that
    // there is no such date.
    const auto utc = ParseDate(date);
    if (!utc) return {};
    // The localized pattern is set inside the braces of a second format. For event 42 the key is
    // Event_000042_DateFormat, and its text becomes the part after "0:".
    return Format("{0:" + Localized(Format("Event_{0:D6}_DateFormat", mEventId)) + "}",
                  GameEngine::GameTime::TimestampToDateTime(utc->seconds));
}

// ---- showing ----

void EventPanelBase::OnShowApiReq() {
    // A return keeps the event that the page was opened with, even if the shared controller names
    // another by now.
    if (isReturn()) return;
    mEventId = EventPanelDataController::Instance().mEventId;
    mEvent = MasterDataManage::Get<MEvent>(mEventId);
}

// Back from its missions and stories less may be new.
void EventPanelBase::OnShow() {
    // The row can be missing, and then nothing is filled in; the handlers that read the row test
    // it for themselves.
    if (!mEvent) return;
    if (isReturn()) return ShowWhatIsOpen();
    mSetImage();
    SetPeriod();
    mSetPickupReward();
    localizer->Localize(mEventId);
    ShowWhatIsOpen();
    // AwaitTurn leaves the field as it is when no date lies ahead, so a timer from an earlier
    // showing has to be stopped here.
    turn.Kill();
    AwaitTurn();
    // An earlier telling is cancelled before its handle is replaced, or it could go on beside the
    // new one.
    if (prologues) prologues->Cancel();
    prologues = TellPrologues();
}

void EventPanelBase::OnHide() {
    // The flag is read and reset in one step, so the filter is cleared once, at the first hide
    // after the mission panel's callback has set it.
    if (std::exchange(isShowMission, false)) Mission::MissionDataController::Instance().ClearSelectedFilterIndex();
}

// What it tells goes on, and shows the page anew when it has ended.
Task<> EventPanelBase::Refresh() {
    // While stories are being told the caller gets a task that is already done, so it does not
    // wait for them to end.
    return prologues && !prologues->Done() ? engine::Finished<>() : ViewPanel::Refresh();
}

void EventPanelBase::mSetImage() {
    const std::string characterPath = ImagePathFactory::EventCharacterPath(mEventId);
    Manners::LoadBackground(background, mEventId);
    Manners::Load(character, characterPath, true);
    Manners::Load(logo, ImagePathFactory::EventLogoPath(mEventId), true);
    // The place depends on whether there is a path for the character, not on whether its picture
    // has loaded.
    logo->node->GetRect()->SetAnchoredPosition(characterPath.empty() ? LogoPositionNoCharacter : LogoPositionCharacter);
    Manners::Load(banner, ImagePathFactory::EventBannerPath(mEventId), true);
}

void EventPanelBase::ShowWhatIsOpen() {
    // This runs at every showing and at each turn of the event, so GetOrAdd is used to reach the
    // same component again.
    for (auto& image : {banner, challenge})
        image->node->GetOrAdd<UIMaskDisable>()->SetInteractable(EventUtility::IsOpenEvent(mEventId));
    SettingBadge();
}

// The page may be open as the event begins, and as it ends.
void EventPanelBase::AwaitTurn() {
    // Only the nearest date ahead gets a timer, and its callback looks for the next. With a start
    // at 100 and an end at 200, a page opened at 50 waits for 100; then 100 counts as past because
    // of the <=, and it waits for 200; after that no timer is set.
    for (auto& date : {mEvent->start_at, mEvent->end_at}) {
        const auto at = ParseDate(date);
        if (!at || at->seconds <= GameEngine::GameTime::Timestamp()) continue;
        turn = DOEndTimer(*this, at->seconds, nullptr).OnComplete([this] {
            ShowWhatIsOpen();
            AwaitTurn();
        });
        return;
    }
}

// An event without an end has no period to tell.
void EventPanelBase::SetPeriod() {
    // The end alone decides whether the frame shows. A blank start just leaves its place in the
    // text empty.
    const std::string end = EventDateText(mEventId, mEvent->end_at);
    dateFrame->SetActive(!end.empty());
    dateText->text = Localized(Format("Event_{0:D6}_Date", mEventId), EventDateText(mEventId, mEvent->start_at), end);
}

void EventPanelBase::mSetPickupReward() {
    // The cells of the last showing go back first, or the rewards would pile up.
    pool->CleanAll();
    for (auto& reward : FeaturedRewards(*mEvent, PickUpRewardCount())) {
        if (reward.IsCard())
            pool->Get(cardThumbTemplate, rewardParent)->Set(reward);
        else
            pool->Get(resIconTemplate, rewardParent)->Set(reward);
    }
}

void EventPanelBase::SettingBadge() {
    challengeBadge->SetActive(EventUtility::IsEventChallengeExist(mEventId));
    storyBadge->SetActive(EventUtility::IsAnyEventStoryNoRead(mEventId));
}

// The tips follow the event's very first prologue.
Task<> EventPanelBase::TellPrologues() {
    co_await engine::Until(QuietMoment::IsNow);  // the page may be refreshed as the player leaves it
    // Worked out after the wait, so that it reflects what the player has read and holds by then.
    const EventPrologues due = EventPrologues::DueFor(*mEvent);
    if (due.queue.empty()) co_return;
    // Telling can break off early when a question gets no answer; the badges and the tips below
    // follow all the same.
    co_await Tell(due);
    OnProloguesEnded();
    if (due.isForceHowToUse) OnHowToUse();
}

// ---- its buttons ----

void EventPanelBase::OnChallenge() {
    Mission::MissionDataController::Instance().SetFilterIndexByOutElement(
        ClientConfig("TaskFilterIndexForEvent").ToInt(4));
    // Reset before the panel opens, so that a hide caused by the opening itself does not clear the
    // filter just set. The callback tests its Ref because the page may be gone by then.
    isShowMission = false;
    PanelController::Show<Mission::MissionPanel>([page = Ref(this)](auto) {
        if (page) page->isShowMission = true;
    });
}

void EventPanelBase::OnStory() { Go(Memorys::MemorysPanel::Open(Memorys::MemorysDataController::EventIndex)); }

void EventPanelBase::OnBanner() {
    if (const auto row = MasterDataManage::Get<MBanner>(EventUtility::GetEventMBannerId(mEventId)))
        JumpController::Jump(row->m_fuction_jump_id);
}

void EventPanelBase::OnIllusCard() { EventCardRewardDetailDialog::Show(mEventId); }

void EventPanelBase::OnHowToUse() {
    if (mEvent) EventTipsPanel::Show(mEvent->m_event_tips_detail_group_id);
}

void EventPanelBase::OnHelp() {
    if (!mEvent) return;
    // The help panel is shown without arguments and finds its group in the shared controller, so
    // the group is set first.
    EventHelpDataController::Instance().OpenGroupId = mEvent->m_event_help_group_id;
    PanelController::Show<EventHelpPanel>();
}

// ---- with boxes ----

void EventPanel_BoxGacha::OnShowApiReq() {
    // The base goes first because it sets the id used below. The request is sent on a return as
    // well, when the base leaves early.
    EventPanelBase::OnShowApiReq();
    Go(BoxGachaDataController::Instance().SetBoxGachaInfo(mEventId));
}

void EventPanel_BoxGacha::OnShow() {
    EventPanelBase::OnShow();
    if (mEvent) ShowPoints();
}

// Stands in for the base version, so it has to renew the badges itself, along with the points that
// the stories may have changed.
void EventPanel_BoxGacha::OnProloguesEnded() {
    ShowPoints();
    SettingBadge();
}

// Reads the row unchecked: OnShow tests it before calling, and the telling starts only when there
// is one.
void EventPanel_BoxGacha::ShowPoints() {
    pointText->text = Format("{0:N0}", ResEnable::EventItemReceipt(mEvent->m_event_item_id, 0).remaining());
}

void EventPanel_BoxGacha::mSetImage() {
    EventPanelBase::mSetImage();
    Manners::Load(boxGachaImage, ImagePathFactory::EventBoxGachaPath(mEventId), true);
    pointIcon->Show(EResourceType::EventItem, mEvent->m_event_item_id, {.isFrame = false});
}

void EventPanel_BoxGacha::SettingBadge() {
    EventPanelBase::SettingBadge();
    boxGachaBadge->SetActive(BoxGachaDataController::Instance().GetEnableDrawBoxGachaCount(*mEvent) > 0);
}

void EventPanel_BoxGacha::OnBoxGacha() { EventUtility::ShowEventBoxGachaPanel(mEventId); }

void EventPanel_BoxGacha::OnReturnBtn() {
    // Dropped when the player leaves by the return button, not in OnHide, which also runs when
    // another panel covers the page.
    BoxGachaDataController::Instance().Delete();
    EventPanelBase::OnReturnBtn();
}

}  // namespace ZQ::Event
