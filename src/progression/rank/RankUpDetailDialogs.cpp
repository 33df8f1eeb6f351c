/*
 * Fills the two dialogs that explain an icon of the rank-up panel. A static Show stores the chosen
 * kind in Opened and opens the panel; OnShow reads it back, takes the rank from RankUpDC and looks
 * the contents up again through PlayerRankInfo or the master tables. Limits and characters go to
 * RankUpDetailDialog, while missions, recipes and materials become rows of
 * RankUpDetailScrollDialog.
 */
#include "progression/rank/RankUpDetailDialogs.h"

#include "content/ImagePathFactory.h"
#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "progression/rank/RankUpDC.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Rank {

DESCRIBE_LAYOUT(RankUpDetailIcon, Nuvo::UI::UIComponent, FIELDS(m_ResIcon, m_Icon, m_IconFrame, m_Text), ACTIONS())
DESCRIBE_LAYOUT(RankUpDetailDialog, Nuvo::UI::DialogPanel,
                FIELDS(detailTitleText, prevFriendNumText, nowFriendNumText, MaximumNumText, maximumUpNumberContent,
                       newLovingCaharacterContent, maximumUpNumberIcon),
                ACTIONS())
DESCRIBE_LAYOUT(RankUpDetailScrollItem, Nuvo::UI::UIComponent,
                FIELDS(m_ItemGroup, m_TaskGroup, m_BottomBar, m_ResText, m_TaskText, m_ResIcon), ACTIONS())
DESCRIBE_LAYOUT(RankUpDetailScrollDialog, Nuvo::UI::DialogPanel,
                FIELDS(DetailRewardTitleText, singleRewardItemArea, multiRewardTableView), ACTIONS())

namespace {
// Carries the kind from Show to OnShow, since the panel is opened by its type alone. Both dialogs
// share it, so the latest Show decides what either of them reads.
struct Opened : Nuvo::DataController<Opened> {
    ERankUpDetailType DetailType{};
};
}  // namespace

// The key ends in the enum's number with two digits: Friend (8) gives RankUpDetailPanelTitle_08,
// Loving (10) gives RankUpDetailPanelTitle_10. Renumbering the enum would change the titles.
static std::string Title(ERankUpDetailType type) {
    return Localized(engine::Format("RankUpDetailPanelTitle_{0:D2}", int(type)));
}

// Each overload switches off what the other one shows, so an icon can change between picture and
// resource.
void RankUpDetailIcon::Set(const std::string& iconPath, const std::string& description) {
    m_ResIcon->node->SetActive(false);
    m_IconFrame->SetActive(true);
    Nuvo::UI::Utility::ImageUtility::LoadAsync(m_Icon, iconPath);
    m_Text->text = description;
}

// Null data is logged and leaves the icon as it was. The amount is switched off in the shared data
// itself, not in a copy.
void RankUpDetailIcon::Set(ResIcon::Data resIconData, const std::string& description) {
    if (!resIconData) return GDebug::Error.Log("Error Null resIconData");
    resIconData->Param.IsAmount = false;
    m_IconFrame->SetActive(false);
    m_ResIcon->node->SetActive(true);
    m_ResIcon->Set(std::move(resIconData));
    m_Text->text = description;
}

// ---- limits and characters ----

void RankUpDetailDialog::Show(ERankUpDetailType detailType) {
    // Must be stored before the panel opens, because OnShow reads it.
    Opened::Instance().DetailType = detailType;
    PanelController::Show<RankUpDetailDialog>();
}

// Hides the limit area and empties the character area first, so that nothing from an earlier kind
// stays beside the new one. Kinds other than Character and Loving are treated as the friend limit.
void RankUpDetailDialog::OnShow() {
    if (isReturn()) return;
    const auto type = Opened::Instance().DetailType;
    const int rank = RankUpDC::Instance().To;
    maximumUpNumberContent->SetActive(false);
    newLovingCaharacterContent->DestroyChildren();
    detailTitleText->text = Title(type);
    if (type == ERankUpDetailType::Character) {
        ShowCharacters(rank);
    } else if (type == ERankUpDetailType::Loving) {
        // The two numbers are ranks here: with locks at 5 and 10, reaching 10 shows 5 and 10, and
        // reaching 5 shows 0 and 5. Where the rank lifts no lock, only the title appears.
        if (const auto before = PlayerRankInfo::PrevLovingUnlock(rank))
            ShowLimit(ImagePathFactory::GetRankUpLovingIcon(), *before, rank, "RankUpDetailMaxLovingNumText");
    } else {
        // Starts from the rank before the whole rise, as the PlayerRankInfo constructor does, so
        // both compare the same two limits.
        const auto before = PlayerRankInfo::MaxFriendNum(RankUpDC::Instance().From);
        const auto now = PlayerRankInfo::MaxFriendNum(rank);
        if (!before || !now) return GDebug::Error.Log("Error MPlayerRank fot UpdateInfo.Player.Rank");
        ShowLimit(ImagePathFactory::GetRankUpFriendIcon(), *before, *now, "RankUpDetailMaxFriendNumText");
    }
}

void RankUpDetailDialog::ShowLimit(const std::string& iconPath, int before, int now, const char* captionKey) {
    maximumUpNumberContent->SetActive(true);
    maximumUpNumberIcon->Set(iconPath);
    prevFriendNumText->text = std::to_string(before);
    nowFriendNumText->text = std::to_string(now);
    MaximumNumText->text = Localized(captionKey);
}

// Adds one icon per character to what is already in the container; OnShow has to empty it
// beforehand. Finding none is logged and leaves the area empty.
void RankUpDetailDialog::ShowCharacters(int rank) {
    const auto rows = MasterDataManage::GetList<MCharacter>([&](auto& row) { return row.open_player_rank == rank; });
    if (rows.empty()) GDebug::Error.LogFormat("Error! Not RankUp Unlock Character Data : Rank {0}", rank);
    for (auto& row : rows)
        Nuvo::Res::Instantiate<RankUpDetailIcon>(newLovingCaharacterContent)
            ->Set(ImagePathFactory::GetTownSquareIconPath(row->id), Localized(row->nickname));
}

// ---- lists ----

void RankUpDetailScrollItem::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // The cast to a reference throws if the table is given another type of row.
    const auto& row = dynamic_cast<RankUpDetailScrollItemData&>(*data);
    // The icon alone decides the layout: with one the item group shows, without one the mission
    // group. Both labels get the name, as only one group is visible.
    m_ItemGroup->SetActive(bool(row.m_ResIconData));
    m_TaskGroup->SetActive(!row.m_ResIconData);
    m_ResText->text = m_TaskText->text = row.Name;
    // A layout may do without the bar. Where there is one, the last row hides it.
    if (m_BottomBar) m_BottomBar->SetActive(!row.IsLast);
    if (row.m_ResIconData) m_ResIcon->Set(row.m_ResIconData);
}

void RankUpDetailScrollDialog::Show(ERankUpDetailType detailType) {
    Opened::Instance().DetailType = detailType;
    PanelController::Show<RankUpDetailScrollDialog>();
}

// Builds the rows first and then picks the view by their number, with the same row type for both.
void RankUpDetailScrollDialog::OnShow() {
    if (isReturn()) return;
    const auto type = Opened::Instance().DetailType;
    const int rank = RankUpDC::Instance().To;
    DetailRewardTitleText->text = Title(type);
    std::vector<std::shared_ptr<RankUpDetailScrollItemData>> rows;
    const auto add = [&](ResIcon::Data icon, std::string name) {
        auto& row = *rows.emplace_back(std::make_shared<RankUpDetailScrollItemData>());
        row.m_ResIconData = std::move(icon);
        row.Name = std::move(name);
    };
    if (type == ERankUpDetailType::Trophy) {
        // The null icon is what makes the row appear as a mission.
        for (auto& task : PlayerRankInfo::GetMTaskList(rank)) add(nullptr, Localized(task->name));
        if (rows.empty()) GDebug::Error.LogFormat("Error! Null MTask :: PlayerRank {0}", rank);
    } else {
        for (auto& thing : PlayerRankInfo::Things(type, rank)) add(thing, ResName::Get(thing->mType, thing->mId));
        if (rows.empty()) GDebug::Error.Log("Error NUll setProductionCooking");
    }
    // Can only be set once all rows are in; the check keeps back() off an empty list.
    if (!rows.empty()) rows.back()->IsLast = true;
    // One row goes to the large area, two or more to the table, and with none both are hidden.
    singleRewardItemArea->node->SetActive(rows.size() == 1);
    multiRewardTableView->node->SetActive(rows.size() > 1);
    // The large area is the same component as a table cell, so it is filled by calling the cell
    // method directly.
    if (rows.size() == 1) singleRewardItemArea->tableViewCell(0, rows[0]);
    if (rows.size() > 1) multiRewardTableView->SetData(rows, true);
}

}  // namespace ZQ::Rank
