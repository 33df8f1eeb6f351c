/*
 * Fills the two dialogs for a chapter that is still locked. The one for missions names the mission
 * and, if there is one, the rank it asks for, then widens the frame for a long name. The one for
 * events shows when the prologue opens and which item it costs, moving the icon to suit the width
 * of the title. Both look up their rows from the id in the dialog's data and leave out what has no
 * row.
 */
#include "story/archive/MemorysLockDialogs.h"

#include "frame/time/GameTime.h"
#include "master/EventRows.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/MissionRows.h"
#include "master/RowsBy.h"
#include "story/Hooks.h"

namespace ZQ::Memorys {

DESCRIBE_LAYOUT(MemorysChallangeLockDialog, Nuvo::UI::ChildPanel, FIELDS(challengeTxt, rankLockTxt, iconRt), ACTIONS())
DESCRIBE_LAYOUT(MemorysEventLockDialog, Nuvo::UI::ChildPanel,
                FIELDS(lockTermTxt, lockPointTitleTxt, lockPointTxt, lockPointIconTxtRt), ACTIONS())

void MemorysChallangeLockDialog::OnShow() {
    const int mTaskId = Data<MemorysChallangeLockDialogData>().mTaskId;
    const auto task = MasterDataManage::Get<MTask>(mTaskId);
    challengeTxt->text = Localized("MemorysStoryLockName", task ? Localized(task->name) : "");
    const auto rank = engine::The<StoryHooks>().rankForTask(mTaskId);
    // A mission without a rank hides the icon and leaves its text untouched.
    iconRt->SetActive(rank.has_value());
    if (rank) rankLockTxt->text = Localized("MemorysStoryLockIconValue", engine::Format("{0:N0}", *rank));
    // Comes after the name is set, because it measures that text.
    WidenFrame();
}

void MemorysChallangeLockDialog::WidenFrame() {
    constexpr float RoomForText = 592, FrameWidth = 1015, Growth = 2.03f;
    // A name 692 wide is 100 over, so the frame becomes 1015 + 203 = 1218, if the screen has that
    // room.
    const float over = challengeTxt->PreferredWidth() - RoomForText;
    const auto frame = node->GetInParents<Nuvo::UI::ParentPanel>();
    if (over <= 0 || !frame) return;
    // The size is reckoned from FrameWidth and not from the present width, so repeated calls do
    // not add up.
    engine::Rect& body = *frame->childItem()->Parent()->GetRect();
    // Not wider than the screen: the text then shrinks.
    body.SetSize({std::min(FrameWidth + over * Growth, frame->rectTransform().Size().x), body.Size().y});
}

void MemorysEventLockDialog::OnShow() {
    const auto rows = RowsBy<MEventPrologue, &MEventPrologue::m_story_id>(Data<MemorysEventLockDialogData>().mStoryId);
    if (rows.empty()) return;
    // Only the first prologue of the story is shown.
    const auto prologue = *rows.begin();
    // The localized text serves as the date's format within the braces; without a start time the
    // label stays as it is.
    if (!prologue->start_at.empty())
        lockTermTxt->text = engine::Format("{0:" + Localized("EventPrologueUnlockStartTermFormat") + "}",
                                           GameEngine::GameTime::ToDateTime(prologue->start_at));

    const auto item = MasterDataManage::Get<MEventItem>(prologue->need_m_event_item_id);
    // Switches the icon's parent, and with it all that hangs below, so an event that asks for no
    // item shows none of it.
    lockPointIconTxtRt->Parent()->SetActive(bool(item));
    if (!item) return;
    lockPointTitleTxt->text = Localized("EventPrologueUnlockPoinTitle", Localized(item->name));
    lockPointTxt->text = Localized("EventPrologueUnlockPoint", prologue->need_amount);
    engine::Vec3 place = lockPointIconTxtRt->LocalPosition();
    // Keeps the icon's distance from the end of the title: at a width of 224 it sits at 5, at 250
    // it moves to 31.
    place.x = lockPointTitleTxt->PreferredWidth() - initPointTitleWidth + initPointTxtPosX;
    lockPointIconTxtRt->SetLocalPosition(place);
}

}  // namespace ZQ::Memorys
