/*
 * Runs the wardrobe, which switches between a list of costumes and the detail of one. ListCostumes
 * turns what the sort controller returns into cells; a tap on a cell leads back to the panel's
 * ShowDetail, which remembers the id that the favourite and change coroutines work on. Both hold a
 * Busy while they wait for the server, and the other buttons check the flag it sets. A change is
 * tried on in the room's booth before the answer is known and put back if the request fails.
 */
#include "menu/dressup/DressupPanel.h"

#include "cards/magic/CostumeUtility.h"
#include "content/ImagePathFactory.h"
#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/GoodsRows.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "room/fitting/Fitting.h"
#include "room/scene/RoomController.h"
#include "townsfolk/control/RoomCharacterController.h"
#include "ui/Hooks.h"
#include "ui/lists/SortTableViewBtn.h"
#include "ui/notices/AutoDialog.h"
#include "ui/panels/PanelController.h"
#include "ui/texts/EnumExtensions.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using API::EResponseStatus;

DESCRIBE_LAYOUT(DressupCostumeIconCell, Component, FIELDS(IconPosition, FavoriteIcon, SelectedDecor), ACTIONS(OnClick))
DESCRIBE_LAYOUT(DressupPanel, Nuvo::UI::ViewPanel,
                FIELDS(seriesToggleSegment, costumesList, sortTableView, filterTableView, sortCommonParts,
                       filterCommonParts, listViewContent, detailViewContent, sealedImg, emptyText,
                       isFavouriteButtonContent, notFavouriteButtonTextColor, closeBtnMask, m_UIMaskDisable,
                       costumeCategoryText, costumeNameText, costumeInfoText, costumeImage, Wear),
                ACTIONS(OnSortButton, OnFilterButton, OnBackToList, OnFavouriteButton, OnChangeCostumeButton))

namespace {

// Indexed by the tab's number. OnShow maps a series back to its tab with literal numbers, so the
// two must be changed together.
constexpr ESeries TabSeries[] = {ESeries::Clear, ESeries::Nelia, ESeries::Vessic};

// None once the room has been left.
Room::Fitting* Booth() {
    // The pointer is borrowed from the room. Ask again after each wait instead of keeping it,
    // since the room may have been left meanwhile.
    const auto room = Room::RoomController::Instance();
    return room ? room->fitting.get() : nullptr;
}

// A neighbour wears what was made for them, until it is taken back.
bool IsSent(const MGoods& costume) {
    return costume.m_character_id != MCharacter::Main &&
           IllustCard::CostumeUtility::IsPut(costume.m_character_id, costume.id);
}

// The sent case is tested first, because such a costume also belongs to a neighbour and would
// otherwise be offered for sending again.
const char* WearKey(const MGoods& costume) {
    if (IsSent(costume)) return "DressupTakeBack";
    return costume.m_character_id == MCharacter::Main ? "DressupWear" : "DressupSend";
}

// A costume that the player does not own counts as no favourite.
bool IsFavourite(int mGoodsId) {
    const auto owned = UserService::Instance().FindInfoForGoods(mGoodsId);
    return owned && owned->IsFavourite;
}

}  // namespace

void DressupCostumeIconCell::tableViewCell(int, const Nuvo::UI::CellData& row) {
    // The cast pointer is a temporary, yet the reference stays good: row keeps the cell data
    // alive, and that holds the record.
    const PlayerGoodsInfo& owned = *std::static_pointer_cast<DressupCostumeIconCellData>(row)->GoodsInfo;
    mGoodsId = owned.MId;
    node->name = engine::Format("Costume{0}", mGoodsId);
    IconPosition->Show(EResourceType::Goods, mGoodsId);
    FavoriteIcon->SetActive(owned.IsFavourite);
    // Marks both what the main character wears and what a neighbour has been sent, so several
    // cells can be marked at once.
    SelectedDecor->SetActive(DressupSortController::IsWorn(mGoodsId) || IsSent(*owned.MGoods()));
}

void DressupCostumeIconCell::OnClick() { node->GetInParents<DressupPanel>()->ShowDetail(mGoodsId); }

// Holds the screen's buttons, and lets them go however the work ends.
class DressupPanel::Busy {
  public:
    // With isSealed the cover is shown and the close button is blocked too; a favourite request
    // needs only the flag.
    Busy(DressupPanel& panel, bool isSealed) : panel(&panel) { Set(true, isSealed); }
    Busy(const Busy&) = delete;
    ~Busy() {
        // The panel may have been destroyed during a wait; then there is nothing left to release.
        if (panel) Set(false, false);
    }

  private:
    void Set(bool isBusy, bool isSealed) {
        panel->buttonLimiter = isBusy;
        if (panel->sealedImg) panel->sealedImg->SetActive(isSealed);
        if (panel->closeBtnMask) panel->closeBtnMask->SetInteractable(!isSealed);
    }
    Ref<DressupPanel> panel;
};

// ---- coming and going ----

Task<> DressupPanel::Visit() {
    const auto panel = co_await PanelController::ShowTask<DressupPanel>();
    // The lambda holds its own copy of the reference and ends the wait both when the panel is
    // destroyed and when it is merely switched off. The booth is hidden only after that.
    co_await engine::Until([panel] { return !panel || !panel->node->IsActiveSelf(); });
    if (auto* booth = Booth()) booth->HideFittingRoom();
}

void DressupPanel::OnAwake() {
    seriesToggleSegment->OnEvent = [this](int) { ListCostumes(); };
}

void DressupPanel::OnShow() {
    // On a return the tab, the sorting and the open view are left as they were.
    if (isReturn()) return;
    GDebug::Trace.Log("DressupPanel.init()");
    if (const auto worn = MasterDataManage::Get<MGoods>(UserService::Instance().NeliaCostumeId)) {
        GDebug::Trace.LogFormat("setting series: {0} ", engine::NameOf(worn->series));
        // The number is the position in TabSeries: a worn Vessic costume opens tab 2, a Nelia one
        // tab 1, anything else tab 0. Without a row for the worn costume the tab stays as it is.
        seriesToggleSegment->Show(worn->series == ESeries::Vessic ? 2 : worn->series == ESeries::Nelia ? 1 : 0);
    }
    // Must come before the next calls: ClosePullDowns writes the button captions from order, and
    // ListCostumes sorts and filters by it.
    order = {};
    ClosePullDowns();
    ShowView(false);
    ListCostumes();
    if (auto* booth = Booth()) booth->RelocationFittingRoom();
}

void DressupPanel::OnReturnBtn() {
    GDebug::Trace.Log("DressupPanel.OnCloseButtion()");
    if (!buttonLimiter) ViewPanel::OnReturnBtn();
}

// ---- the list ----

void DressupPanel::ListCostumes() {
    const ESeries series = TabSeries[seriesToggleSegment->Index()];
    GDebug::Trace.LogFormat("DressupPanel.selectSeries( {0} )", engine::NameOf(series));
    std::vector<std::shared_ptr<DressupCostumeIconCellData>> cells;
    // The cells share the records of the player's box; nothing is copied but the pointers.
    for (auto& owned : order.GetAllCostumeList(series))
        cells.push_back(std::make_shared<DressupCostumeIconCellData>(owned));
    emptyText->node->SetActive(cells.empty());
    // Tells a player who has no costume of this series from one whose filter merely hides them
    // all.
    emptyText->text =
        Localized(order.DefaultFilterState == EDressupFilterType::All ? "DressupEmpty" : "DressupNoneOfKind");
    costumesList->SetData(cells, true);
}

void DressupPanel::ShowView(bool isDetail) {
    listViewContent->SetActive(!isDetail);
    detailViewContent->SetActive(isDetail);
}

void DressupPanel::ClosePullDowns() {
    sortCommonParts->ShowSortPullDown(false, EnumExtensions::SortBtnName(order.DefaultSortState));
    filterCommonParts->ShowSortPullDown(false, EnumExtensions::FilterName(order.DefaultFilterState));
}

// Serves both pull-downs: choice points to the field of order that a tap sets. The rows run from
// the enum's zero value up to last, so its values must be consecutive and last must be the
// highest; a new value beyond it would not be listed.
template <class E>
void DressupPanel::PullDown(SortCommonParts& parts, TableView& list, E DressupSortController::*choice, E last,
                            std::string (*name)(E)) {
    // The flag is tested first, so that a tap during a request does not switch the pull-down.
    if (buttonLimiter || !parts.SwitchShowPullDown()) return;
    std::vector<std::shared_ptr<SortTableViewBtnData>> rows;
    for (E value{}; value <= last; value = E(int(value) + 1)) {
        rows.push_back(std::make_shared<SortTableViewBtnData>(name(value), true, [this, choice, value] {
            engine::The<UiHooks>().playSound("se_common_switchingTab");
            // exchange stores the new choice and returns the old one. Tapping the choice already
            // in force therefore only closes the pull-down, without making the list anew.
            const bool isOther = std::exchange(order.*choice, value) != value;
            ClosePullDowns();
            if (isOther) ListCostumes();
        }));
    }
    GDebug::Trace.LogFormat("sortDataList {0}", rows.size());
    rows.back()->IsShowedLineImage = false;
    list.SetData(rows, true);
}

void DressupPanel::OnSortButton() {
    // The other pull-down is closed first, so that the two are never open together.
    filterCommonParts->HideSortPullDown();
    PullDown<EDressupSortType>(*sortCommonParts, *sortTableView, &DressupSortController::DefaultSortState,
                               EDressupSortType::OrderByDescending, EnumExtensions::SortBtnName);
}

void DressupPanel::OnFilterButton() {
    sortCommonParts->HideSortPullDown();
    PullDown(*filterCommonParts, *filterTableView, &DressupSortController::DefaultFilterState,
             EDressupFilterType::Battle, EnumExtensions::FilterName);
}

// ---- one costume ----

void DressupPanel::ShowDetail(int mGoodsId) {
    const auto row = MasterDataManage::Get<MGoods>(mGoodsId);
    // Taps on cells are ignored during a request, which also keeps detailGoodsId unchanged until
    // it ends.
    if (buttonLimiter || !row) return;
    engine::The<UiHooks>().playSound("se_common_positive");
    detailGoodsId = mGoodsId;
    ClosePullDowns();
    ShowView(true);
    ShowFavourite();
    costumeCategoryText->text = Localized("UI_CATEGORY_" + engine::NameOf(row->ui_category));
    costumeNameText->text = ResName::Goods(mGoodsId);
    costumeInfoText->text = ResDescription::Goods(mGoodsId);
    Nuvo::UI::Utility::ImageUtility::LoadAsync(costumeImage, "Images/CostumeDetail/" + row->detail_icon_path, false,
                                               true);
    // There is nothing to change when the main character already wears this costume.
    m_UIMaskDisable->SetInteractable(!DressupSortController::IsWorn(mGoodsId));
    Wear->SetText(Localized(WearKey(*row)));
}

void DressupPanel::ShowFavourite() {
    isFavouriteButtonContent->SetActive(IsFavourite(detailGoodsId));
    notFavouriteButtonTextColor->SetActive(!IsFavourite(detailGoodsId));
}

void DressupPanel::OnBackToList() {
    engine::The<UiHooks>().playSound("se_common_negative");
    ShowView(false);
    // Made anew, so that the marks and the order fit what was done in the detail view.
    ListCostumes();
}

Task<> DressupPanel::ToggleFavourite() {
    if (buttonLimiter) co_return;
    engine::The<UiHooks>().playSound("se_emo_happy");
    const Busy busy(*this, false);
    const int id = detailGoodsId;
    const bool wanted = !IsFavourite(id);
    // On a failure nothing local has been touched yet, and leaving the coroutine releases the
    // buttons through Busy.
    if (co_await API::Send<API::SetFavouriteClothingApi>(id, wanted) != EResponseStatus::OK) co_return;
    GDebug::Trace.LogFormat("this.detailGoodsInfo.IsFavourite  {0}", wanted);
    // Looked up only after the answer, so no record is held across the wait.
    if (const auto owned = UserService::Instance().FindInfoForGoods(id)) owned->IsFavourite = wanted;
    ShowFavourite();
    // Favourites stand before the rest, so the hidden list needs a new order as well.
    ListCostumes();
}

// The booth shows the main character alone: a costume that was made for somebody else is sent to them. Without it they
// wear their own clothes again.
Task<> DressupPanel::ChangeCostume() {
    const auto row = MasterDataManage::Get<MGoods>(detailGoodsId);
    // A costume without an object path has no model to put on, so it is neither worn nor sent.
    if (buttonLimiter || !row || row->object_path.empty()) co_return;
    GDebug::Trace.Log("DressupPanel.OnChangeCostumeButton()");
    engine::The<UiHooks>().playSound("se_common_positive");
    const Busy busy(*this, true);
    ShowView(false);
    const int before = UserService::Instance().NeliaCostumeId;
    // Both are read before the request, because its success can change what IsSent reports.
    const bool isOwn = row->m_character_id == MCharacter::Main, isTakenBack = IsSent(*row);
    if (auto* booth = Booth(); booth && isOwn) booth->OnFittingEvent(row->id, true);

    // An id of 0 takes the costume back. For costume 120 of neighbour 5 the call is (120, 5) to
    // send it and (0, 5) once it has been sent.
    const bool isChanged = co_await API::Send<API::ChangeClothingAPI>(isTakenBack ? 0 : row->id, row->m_character_id) ==
                           EResponseStatus::OK;
    // After a failure this writes the old id again, so the list below marks the costume worn
    // before.
    if (isOwn) UserService::Instance().ChangeNeliaCostume(isChanged ? row->id : before);
    if (isChanged && !isOwn) {
        if (const auto room = Room::RoomController::Instance())
            room->characterController->DressOther(row->m_character_id);
        AutoDialog::Show(
            Localized(isTakenBack ? "DressupTakenBack" : "DressupSent", ResName::Character(row->m_character_id)));
    }
    ListCostumes();
    // The booth is asked for at every check, so leaving the room ends the wait too. Busy stays in
    // force until the fitting is over.
    co_await engine::Until([] { return !Booth() || !Booth()->IsFitting(); });
    GDebug::Trace.Log("end animation");
    // Only now is the failed try-on undone, so that the two fittings do not overlap.
    if (auto* booth = Booth(); booth && isOwn && !isChanged) booth->OnFittingEvent(before, false);
}

}  // namespace ZQ
