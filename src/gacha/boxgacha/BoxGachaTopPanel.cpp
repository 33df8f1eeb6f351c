/*
 * Runs the box screen of an event, which shows either the table of boxes or the detail of one.
 * OnShow reads the event's row, on which the other methods rely, and Setup then awaits the box
 * states before the table is built from them. A tap on a row calls back into the panel with the
 * box's id, and the detail is filled with its prizes and one draw button per cost.
 * selectedBoxGachaId holds the mode together: -1 while the list is shown, else the id of the open
 * box. A draw button leaves its cost in the shared controller, where the confirm dialog is opened.
 */
#include "gacha/boxgacha/BoxGachaTopPanel.h"

#include "cards/events/EventPanelDataController.h"
#include "content/ImagePathFactory.h"
#include "content/ResEnable.h"
#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "gacha/boxgacha/BoxGachaLineupDetailDialog.h"
#include "gacha/events/EventPanelBase.h"
#include "gacha/parts/Manners.h"
#include "master/MasterDataManage.h"

namespace ZQ::Event::BoxGacha {

using Nuvo::UI::UIComponent;
namespace Csv = CsvClassExtensions;

// The names listed are members declared in the header, so a rename there has to be made here too.
// Members that the code itself sets, such as data, costInfo and mEvent, are not listed.
DESCRIBE_LAYOUT(BoxGachaListItem, UIComponent, FIELDS(title, countText, icon, decideButton), ACTIONS(OnDecideBtn))
DESCRIBE_LAYOUT(BoxGachaDetailRewardItem, UIComponent, FIELDS(icon, title, countText, usedUpMask), ACTIONS())
DESCRIBE_LAYOUT(BoxGachaDetailButton, UIComponent, FIELDS(countText, priceText, costIcon), ACTIONS(TapButton))
DESCRIBE_LAYOUT(BoxGachaTopPanel, Nuvo::UI::ViewPanel,
                FIELDS(localizer, background, ListObject, DetailObject, LineupBtnForList, LineupBtnForDetail,
                       buttonParent, openDateFrame, eventImage, pointIcon, pointNumber, openDateText, boxName,
                       rewardCaption, boxTable, rewardTable, buttonTemplate, pool),
                ACTIONS(OnAllLineupBtn, OnCurrentLineupBtn))

// ---- cells ----

void BoxGachaListItem::tableViewCell(int, const Nuvo::UI::CellData& cellData) {
    // Kept in the member because OnDecideBtn needs the id and the callback later, when the tap
    // comes.
    data = std::dynamic_pointer_cast<BoxGachaListItemCellData>(cellData);
    const BoxGachaInfo& box = data->State;
    title->text = Localized(box.Master->name);
    Manners::Load(icon, ImagePathFactory::EventBoxGachaIcon(data->EventId, box.MEventBoxGachaId).value_or(""));
    // Settings is tested first, so a box without them stays in the list but its button is
    // disabled.
    decideButton->SetInteractable(box.Settings && box.IsEnableDraw());
    countText->text = box.Settings ? Localized("AmountFormat", box.GetRemainingCount(), box.Deck.size())
                                   : Localized("AmountFormat", "", "");
    if (!box.Settings) GDebug::LogFormat("Nothig Setting BoxId is{0}", box.MEventBoxGachaId);
}

void BoxGachaListItem::OnDecideBtn() {
    Manners::PlaySound("se_common_positive");
    // The local copy keeps the row and the callback stored in it alive until the call returns,
    // even if the cell is given other data meanwhile.
    const auto row = data;
    row->DecideBtnCallback(row->State.MEventBoxGachaId);
}

void BoxGachaDetailRewardItem::tableViewCell(int, const Nuvo::UI::CellData& cellData) {
    const auto& data = dynamic_cast<const BoxGachaRewardItemCellData&>(*cellData);
    // A copy, because the tap handler captures it and may run long after this call.
    const EventBoxGachaDeckGroup prize = data.Group;
    icon->Show(prize.res_type, prize.res_id, {.onTap = [prize] { ShowPrizeDetail(prize.res_type, prize.res_id); }});
    title->text =
        Localized("EventBoxLineupNameAmountTxt", ResName::Get(prize.res_type, prize.res_id), prize.res_amount);
    countText->text = Localized("AmountFormat", data.RemainingBoxNum, prize.groupCount);
    usedUpMask->SetActive(data.RemainingBoxNum < 1);
}

void BoxGachaDetailButton::Setup(Row<MEventBoxGachaCost> cost, bool isActive) {
    // The parameter is moved from here, so the lines below read costInfo instead.
    costInfo = std::move(cost);
    countText->text = Localized("GACHA_EXECUTE", Csv::GetDrawEnableCount(costInfo));
    priceText->text = engine::Format("{0:N0}", costInfo->price);
    costIcon->Show(costInfo->res_type, costInfo->res_id, {.isFrame = false});
    node->Get<UIMaskDisable>()->SetInteractable(isActive);
}

void BoxGachaDetailButton::TapButton() {
    // Has to be stored before the dialog is opened, as that call is not told the cost.
    Boxes().SelectedBoxGachaCost = costInfo;
    Boxes().ShowGachaConfirmDialog();
}

// ---- the screen ----

void BoxGachaTopPanel::OnShow() {
    // Coming back from another panel keeps the chosen box and the pictures; only the amount held
    // and an open detail are drawn again.
    if (isReturn()) return ShowHeld();
    // Forgets the box of an earlier visit, which ShowHeld and ShowBoxes would otherwise try to
    // open again.
    selectedBoxGachaId = -1;
    mEvent = MasterDataManage::Get<MEvent>(EventPanelDataController::Instance().mEventId);
    Manners::Load(eventImage, ImagePathFactory::EventBoxGachaTop(mEvent->id));
    Manners::Load(pointIcon, ImagePathFactory::EventItemHeaderIcon(mEvent->m_event_item_id));
    Manners::LoadBackground(background, mEvent->id);
    const std::string end = EventDateText(mEvent->id, mEvent->view_end_at);
    openDateFrame->SetActive(!end.empty());
    openDateText->text = Localized("EventBoxGachaDateFormat", end);
    localizer->Localize(mEvent->id);
    Setup();
}

void BoxGachaTopPanel::Setup() {
    node->SetActive(true);
    // Shows at once what is already known; an open detail is drawn a second time when ShowBoxes
    // has the new states.
    ShowHeld();
    Go(ShowBoxes());
}

// The player may have come by more on the way back here.
void BoxGachaTopPanel::ShowHeld() {
    pointNumber->text = engine::Format("{0:N0}", ResEnable::EventItemReceipt(mEvent->m_event_item_id, 0).remaining());
    // Drawing the detail again also asks anew which of its costs are usable.
    if (selectedBoxGachaId != -1) showBoxGachaDetail(selectedBoxGachaId);
}

// Without the states it lists nothing.
Task<> BoxGachaTopPanel::ShowBoxes() {
    // The table and the lookup below both read the controller's states, so they have to wait for
    // this.
    co_await Boxes().SetBoxGachaInfo(mEvent->id);
    setBoxGachaList();
    const auto* selected = Boxes().GetBoxGachaInfo(selectedBoxGachaId);
    // A chosen box that has no state or cannot be drawn from any more leads back to the list,
    // which also clears the choice.
    if (selected && selected->IsEnableDraw())
        showBoxGachaDetail(selectedBoxGachaId);
    else
        DispState(DisplayState::LIST);
}

void BoxGachaTopPanel::setBoxGachaList() {
    std::vector<std::shared_ptr<BoxGachaListItemCellData>> boxGachaList;
    for (auto& box : Boxes().ShownBoxes(*mEvent))
        if (const auto* state = Boxes().GetBoxGachaInfo(box->id))
            boxGachaList.push_back(std::make_shared<BoxGachaListItemCellData>(
                mEvent->id, *state, [this](int id) { showBoxGachaDetail(id); }));
    // Boxes that can be drawn from come first, each group in its former order: with 1 and 3
    // closed, 1, 2, 3, 4 becomes 2, 4, 1, 3.
    std::ranges::stable_partition(boxGachaList, [](auto& row) { return row->State.IsEnableDraw(); });
    boxTable->SetData(boxGachaList, false);
}

void BoxGachaTopPanel::showBoxGachaDetail(int boxGachaId) {
    GDebug::LogFormat("Selected BoxGacha {0}", boxGachaId);
    const auto* box = Boxes().GetBoxGachaInfo(boxGachaId);
    // Leaves before anything is changed, so the former choice and display stay as they were.
    if (!box || !box->Settings) return;
    // exchange returns the former id: going from -1 to 7 gives true, drawing 7 again gives false.
    const bool isOther = std::exchange(selectedBoxGachaId, boxGachaId) != boxGachaId;
    DispState(DisplayState::DETAIL);
    boxName->text = Localized(box->Master->name);
    setRewardList(*box, isOther);
    // The method also runs again for the box already shown, and its buttons would pile up without
    // this.
    pool->CleanAll(true);
    for (auto& cost : Csv::GetBoxGachaCostList(*box->Settings))
        pool->Get(buttonTemplate, buttonParent)->Setup(cost, Boxes().IsUsable(cost));
}

void BoxGachaTopPanel::setRewardList(const BoxGachaInfo& box, bool isFromTop) {
    std::vector<std::shared_ptr<BoxGachaRewardItemCellData>> rewardList;
    // What remains is asked by type, id and amount together, so the same item in another amount is
    // counted apart.
    for (auto& group : Csv::GetBoxGachaDeckGroupList(*box.Settings, EventBoxGachaDeckGroupType::ALL))
        rewardList.push_back(std::make_shared<BoxGachaRewardItemCellData>(
            group, box.GetRemainingCountByItem(group.res_type, group.res_id, group.res_amount)));
    // Used up prizes sink below the others: remaining counts of 0, 3, 0, 1 become 3, 1, 0, 0.
    std::ranges::stable_partition(rewardList, [](auto& row) { return row->RemainingBoxNum > 0; });
    rewardTable->SetData(rewardList, isFromTop);
    rewardCaption->text = Localized("EventBoxRewardListAnnounceTxt", box.GetRemainingCount());
}

void BoxGachaTopPanel::DispState(DisplayState state) {
    const bool isList = state == DisplayState::LIST;
    // The list always goes with an empty choice. For DETAIL the caller must have set the id
    // beforehand, as showBoxGachaDetail does.
    if (isList) selectedBoxGachaId = -1;
    for (auto& part : {ListObject, LineupBtnForList}) part->SetActive(isList);
    for (auto& part : {DetailObject, LineupBtnForDetail}) part->SetActive(!isList);
}

void BoxGachaTopPanel::OnAllLineupBtn() {
    GDebug::Log("All Lineup Btn");
    // Passes 0 where the other lineup button passes the id of the open box.
    BoxGachaLineupDetailDialog::Show(mEvent->id, 0);
}

void BoxGachaTopPanel::OnCurrentLineupBtn() { BoxGachaLineupDetailDialog::Show(mEvent->id, selectedBoxGachaId); }

void BoxGachaTopPanel::OnReturnBtn() {
    // From the detail the first press only goes back to the list; the next one leaves the panel.
    if (selectedBoxGachaId != -1) return DispState(DisplayState::LIST);
    Boxes().SelectedBoxGachaCost = nullptr;
    ViewPanel::OnReturnBtn();
}

}  // namespace ZQ::Event::BoxGacha
