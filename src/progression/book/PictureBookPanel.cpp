/*
 * Shows the picture book's entries tab by tab with a count of those already had, and opens dialogs
 * about a tapped entry. On a fresh show the panel copies the controller's entries into cellList
 * and sorts them; after that, changing tabs only filters this copy. A tapped cell hands its entry
 * by value to the detail dialog, which can give way to the dialog on how to get it, and closing
 * that one leads back.
 */
#include "progression/book/PictureBookPanel.h"

#include <algorithm>

#include "content/ResName.h"
#include "master/MasterDataManage.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/notices/JumpController.h"

namespace ZQ::PictureBook {

DESCRIBE_LAYOUT(PictureBookPanel, Nuvo::UI::ViewPanel, FIELDS(tableView, segment, collectedCountValue), ACTIONS())
DESCRIBE_LAYOUT(PictureBookCell, Nuvo::UI::UIComponent, FIELDS(resIcon, UnopenedIcon, NotGotten), ACTIONS(OnClick))
DESCRIBE_LAYOUT(PictureBookDetailDialog, Nuvo::UI::ChildPanel,
                FIELDS(NameTxt, DescTxt, resIcon, slideParent, slideHeight), ACTIONS())
DESCRIBE_LAYOUT(PictureBookGetWayDialog, Nuvo::UI::ChildPanel, FIELDS(GetWayText), ACTIONS())

ResIcon::Data PictureBookCellData::Icon() const {
    // The book shows kinds of things and not holdings, so the amount is passed as 0 and its
    // display is turned off.
    auto icon = std::make_shared<ResIconData>(ResType, ResId, 0);
    icon->Param.IsAmount = false;
    return icon;
}

// ---- the book ----

bool PictureBookPanel::IsOnTab(const PictureBookInfo& entry, ETab tab) {
    using enum EProductionCategory;
    // ALL (0) and whatever lies past MaterialCooking (6) take every entry. This also keeps the
    // index below from starting under zero.
    if (tab < ETab::Costume || tab > ETab::MaterialCooking) return true;
    // Tabs 1 to 3 and 4 to 6 run through the same three categories, so the order of ETab matters:
    // MaterialFurniture is 5, (5 - 1) % 3 is 1, which picks Furniture.
    const auto category = std::array{Costume, Furniture, Cooking}[std::size_t(int(tab) - 1) % 3];
    if (tab <= ETab::Cooking) {
        // An entry of another type, or one without a row, gives null and drops out. Goods must
        // also pass the time check on view_start_at, which materials don't have.
        const auto goods = entry.ResType == EResourceType::Goods ? MasterDataManage::Get<MGoods>(entry.ResId) : nullptr;
        return goods && goods->category == category && TimeUtility::IsRange(goods->view_start_at, "");
    }
    const auto material =
        entry.ResType == EResourceType::Material ? MasterDataManage::Get<MMaterial>(entry.ResId) : nullptr;
    return material && material->category == category;
}

void PictureBookPanel::OnShowApiReq() {
    auto& book = PictureBookDataController::Instance();
    book.SendApi(true);
    // The request above goes out on a return too; the one below is for a fresh show, as OnShow
    // doesn't rebuild its cells on a return.
    if (isReturn()) return;
    const engine::InScope in(book.scope);
    API::ZQApiLogic::Get<API::GetPictureBookLogic>([&book] { book.UpdateInfo(); })->Send();
}

void PictureBookPanel::OnShow() {
    if (isReturn()) return;
    cellList.clear();
    for (auto& info : PictureBookDataController::Instance().PictureBookInfoList)
        cellList.push_back(std::make_shared<PictureBookCellData>(info));
    // Goods and materials may share a ResId; the stable sort keeps such entries in the
    // controller's order.
    std::ranges::stable_sort(cellList, {}, [](auto& cell) { return cell->ResId; });
    // The row begins with the costumes; a tab after the six kinds has everything.
    segment->OnEvent = [this](int place) { OnSegment(place + int(ETab::Costume)); };
    // The handler must be set before this, because the table is filled only through OnSegment.
    // Place 0 arrives there as 1, Costume, and place 6 as 7, which IsOnTab lets through whole.
    segment->SelectedFirst(true);
}

void PictureBookPanel::OnSegment(int idx) {
    // Filtering works on a copy of the pointers, so that the next tab can start from the full list
    // again.
    auto cells = cellList;
    std::erase_if(cells, [&](auto& cell) { return !IsOnTab(*cell, ETab(idx)); });
    // Counted after the filter, so both numbers belong to the tab: 3 had out of 20 gives 3 and 20.
    // Entries that are merely Seen don't count as had.
    const auto collected = std::ranges::count_if(cells, [](auto& cell) { return cell->Status == EPictureStatus::Get; });
    collectedCountValue->text = Localized("CurrentTotalNumber", collected, cells.size());
    tableView->SetData(cells, true);
}

void PictureBookCell::tableViewCell(int, const Nuvo::UI::CellData& data) {
    cellData = std::dynamic_pointer_cast<PictureBookCellData>(data);
    node->name = engine::Format("Entry_{0}", cellData->ResId);
    resIcon->Set(cellData->Icon());
    // Both marks are set on each fill, so a cell filled again keeps none from its former entry.
    // With Get, neither shows.
    NotGotten->SetActive(cellData->Status == EPictureStatus::Seen);
    UnopenedIcon->SetActive(cellData->Status == EPictureStatus::None);
}

void PictureBookCell::OnClick() {
    engine::The<UiHooks>().playSound("se_common_positive");
    PictureBookDetailDialog::Open(*cellData);
}

// ---- an entry: its two dialogs take each other's place ----

namespace {
// Rebuilds the cell data from the plain entry so that both dialogs can use Icon().
template <class TPanel>
struct EntryData : Nuvo::UI::ChildData<TPanel> {
    explicit EntryData(const PictureBookInfo& entry) : CellData(entry) {}
    PictureBookCellData CellData;
};
}  // namespace

// 0 where there is no way, or none just now.
static int JumpOf(const PictureBookInfo& entry) {
    return JumpController::CanJump() ? ResFunctionJumpId::Get(entry.ResType, entry.ResId) : 0;
}

void PictureBookDetailDialog::Open(PictureBookInfo entry) {
    DialogController::Buttons buttons{ParentBtn(EBtnSprite::CLOSE)};
    // Without a jump the dialog has just its close button. The handler copies the entry because it
    // runs after Open has returned.
    if (JumpOf(entry) > 0)
        buttons.emplace_back(EBtnSprite::PINK, Localized("HowToGet"),
                             [entry] { PictureBookGetWayDialog::Open(entry); });
    DialogController::Simple::Show(std::make_shared<EntryData<PictureBookDetailDialog>>(entry), buttons);
}

void PictureBookDetailDialog::OnShow() {
    const auto& entry = Data<EntryData<PictureBookDetailDialog>>().CellData;
    const bool isGot = entry.Status == EPictureStatus::Get;
    resIcon->Set(entry.Icon());
    // Once had, the entry stays at 0; otherwise it shifts by slideHeight, since the description
    // below is emptied.
    slideParent->SetAnchoredPosition({0, isGot ? 0 : slideHeight});
    NameTxt->text = ResName::Get(entry.ResType, entry.ResId);
    DescTxt->text = isGot ? ResDescription::Get(entry.ResType, entry.ResId) : std::string();
}

void PictureBookGetWayDialog::Open(PictureBookInfo entry) {
    // Closing goes back to the detail dialog with the same entry.
    DialogController::Buttons buttons{ParentBtn(EBtnSprite::CLOSE, [entry] { PictureBookDetailDialog::Open(entry); })};
    // The jump is looked up again here, since CanJump may answer differently by now. Its number is
    // padded to three digits for the text key: 7 gives JumpBtnText_007.
    if (const int jump = JumpOf(entry); jump > 0)
        buttons.emplace_back(EBtnSprite::PINK, Localized(engine::Format("JumpBtnText_{0:D3}", jump)),
                             [jump] { JumpController::Jump(jump); });
    DialogController::Simple::Show(std::make_shared<EntryData<PictureBookGetWayDialog>>(entry), buttons);
}

void PictureBookGetWayDialog::OnShow() {
    const auto& entry = Data<EntryData<PictureBookGetWayDialog>>().CellData;
    GetWayText->text = ResGetWayText::Get(entry.ResType, entry.ResId);
}

}  // namespace ZQ::PictureBook
