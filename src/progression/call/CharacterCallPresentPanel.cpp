/*
 * Offers the gifts that a character takes and the player can pay for, and gives the chosen one.
 * The character and the choice live in Calls(), where the character must be set before the screen
 * is shown. A tapped cell stores its gift there and calls back into the panel, which rebuilds the
 * table and decides whether the present button works. Giving is refused at the last rank or while
 * the player's own rank is too low; otherwise the old record is noted, the gift sent, the new
 * record fetched and the gauge shown.
 */
#include "progression/call/CharacterCallPresentPanel.h"

#include <algorithm>

#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "content/ResEnable.h"
#include "content/ResName.h"
#include "content/ResUtility.h"
#include "engine/canvas/Aim.h"
#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "master/SortKey.h"
#include "progression/affection/LovingUtility.h"
#include "progression/call/GiftDialogs.h"
#include "progression/missions/MissionDataController.h"
#include "protocol/requests/Requests.h"
#include "townsfolk/call/CharacterCallDataController.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/lists/SortTableViewBtn.h"
#include "ui/panels/InputGuard.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Character::Call {

using Gift = Row<MLovingCharacterGiveItem>;

DESCRIBE_ENUM(CharacterCallPresentPanel::ESort, GotAtUp, GotAtDown, NameUp, NameDown)
DESCRIBE_LAYOUT(CharacterCallPresentIcon, Nuvo::UI::UIComponent,
                FIELDS(m_ResIcon, m_UIMaskDisable, m_SelectFrame, EmptyIcon, m_PointTxt), ACTIONS(OnSelectAction))
DESCRIBE_LAYOUT(CharacterCallPresentPanel, Nuvo::UI::DialogPanel,
                FIELDS(m_SelectCharacterNameTxt, m_CharacterImg, m_TabliView, m_SortTableView, m_MaskPresentBtn,
                       sortCommonParts),
                ACTIONS(OnSortBtn, OnPresent))

static bool CanPay(const Gift& gift) { return ResEnable::IsEnable(gift->res_type, gift->res_id, gift->res_amount); }

// An unknown character is logged and gives an empty name, so the texts built from it still appear.
static std::string NickName(int mCharacterId) {
    if (const auto row = MasterDataManage::Get<MCharacter>(mCharacterId)) return Localized(row->nickname);
    GDebug::Error.LogFormat("Error! Master Data is Not Find id :MCharacter: {0}", mCharacterId);
    return {};
}

// The name of the enum value is part of the text key: GotAtUp gives MaterialBoxSort_GotAtUp.
// Renaming a value therefore needs a new text.
static std::string SortText(CharacterCallPresentPanel::ESort sort) {
    return Localized(engine::Format("MaterialBoxSort_{0}", engine::NameOf(sort)));
}

// ---- a cell ----

void CharacterCallPresentIcon::tableViewCell(int, const Nuvo::UI::CellData& cell) {
    data = std::dynamic_pointer_cast<CharacterCallPresentIconData>(cell);
    const Gift &gift = data->mGiveItemData, &chosen = Calls().SelectedGiveItemData;
    // The choice is recognised by its res_id. The test for gift comes first, so that an empty cell
    // isn't marked while nothing is chosen.
    const bool isSelect = gift && chosen && chosen->res_id == gift->res_id;
    node->name = gift ? engine::Format("Gift_{0}", gift->res_id) : "NoGift";
    EmptyIcon->SetActive(!gift);
    m_UIMaskDisable->node->SetActive(bool(gift));
    m_SelectFrame->SetActive(isSelect);
    // The rest reads the gift, which an empty cell lacks; its icon and points stay hidden or
    // unset.
    if (!gift) return;
    // The icon tells how many the player holds, not how many the gift costs.
    const int held = ResUtility::GetHaveAmount(gift->res_type, gift->res_id);
    const auto icon = std::make_shared<ResIconData>(gift->res_type, gift->res_id, held);
    icon->Param.IsFrame = false;
    m_ResIcon->Set(icon);
    m_PointTxt->text = engine::Format("+{0}", gift->point);
}

void CharacterCallPresentIcon::OnSelectAction() {
    // The refresh fills the table again and may give this cell other data while the callback is
    // still running. The local pointer keeps that callback alive until it returns.
    const auto tapped = data;
    Calls().SelectedGiveItemData = tapped->mGiveItemData;
    GDebug::Log("Start this.data.onRefreshAction! ");
    tapped->onRefreshAction();
}

// ---- the screen ----

// What is not in the box of goods counts as the oldest.
static std::int64_t GotAt(const Gift& gift) {
    // Only goods have a time here; for any other type the loop finds nothing and the result is 0.
    for (auto& goods : PlayerState().PlayerGoodsBox)
        if (gift->res_type == EResourceType::Goods && goods->MId == gift->res_id) return goods->CreatedAt;
    return 0;
}

std::vector<Gift> CharacterCallPresentPanel::GiveItems(int mCharacterId, ESort sort) {
    const auto character = MasterDataManage::Get<MCharacter>(mCharacterId);
    if (!character) {
        GDebug::Error.LogFormat("Error fond not MCharacter id {0}", mCharacterId);
        return {};
    }
    const int group = character->m_loving_character_give_item_group_id;
    // A copy, because the list is filtered and sorted below and the rows of the group must stay as
    // they are.
    auto gifts = *RowsBy<MLovingCharacterGiveItem>(group);
    // Checked before the filter, so an error means that the group has no rows, not that the player
    // can't pay for any.
    if (gifts.empty()) GDebug::Error.LogFormat("Error fond not MLovingCharacterGiveItem : group_id {0}", group);
    std::erase_if(gifts, std::not_fn(CanPay));
    const auto isBefore = [sort](const Gift& a, const Gift& b) {
        // Relies on the order of ESort: the two sorts by time come first, the two by name after
        // them.
        if (sort <= ESort::GotAtDown) return GotAt(a) < GotAt(b);
        return SortKey(ResName::Get(a->res_type, a->res_id)) < SortKey(ResName::Get(b->res_type, b->res_id));
    };
    const bool isDown = sort == ESort::GotAtDown || sort == ESort::NameDown;
    // Descending swaps the arguments instead of reversing the result, so equal gifts keep their
    // order both ways. Two gifts whose time is 0 stand in the same order under GotAtUp and
    // GotAtDown.
    std::ranges::stable_sort(gifts, [&](auto& a, auto& b) { return isDown ? isBefore(b, a) : isBefore(a, b); });
    return gifts;
}

void CharacterCallPresentPanel::OnShow() {
    engine::The<engine::Aim>().RequireRest();  // nobody gives a second dish away by clicking on
    // A gift chosen for one character must not carry over to the next; a return keeps the choice.
    if (!isReturn()) Calls().SelectedGiveItemData = nullptr;
    const int id = Calls().SelectedMCharacterId;
    sortCommonParts->ShowSortPullDown(false, SortText(m_Sort));
    m_SelectCharacterNameTxt->text = Localized("CharacterCallPresentListPanelNicknameText", NickName(id));
    Nuvo::UI::Utility::ImageUtility::LoadAsync(m_CharacterImg, ImagePathFactory::GetTownSquareIconPath(id));
    // On a return the table isn't sent back to the top.
    setPresentMealTableView(!isReturn());
}

// Notes how things stood before the gift. It must run before the request, whose answer brings new
// points, and it keeps a copy of the record rather than the pointer. Without a record the total is
// 0 and the rank is the first of the character's ladder.
static void NoteRecord() {
    auto& calls = Calls();
    const auto record = LovingUtility::FindPlayerCharacter(calls.SelectedMCharacterId);
    calls.PrevPlayerCharacter = record ? std::optional(*record) : std::nullopt;
    calls.SelectCharacterTotalExp = record ? record->TotalPoint : 0;
    calls.LovingRankId =
        record ? record->MLovingCharacterRankId : LovingUtility::GeNotCharacterLovingId(calls.SelectedMCharacterId);
}

void CharacterCallPresentPanel::setPresentMealTableView(bool isFromTop) {
    constexpr std::size_t MAX_PRESENT_CELL_LIST = 15;
    // A reference, so that dropping the choice below drops it in Calls() too.
    auto& chosen = Calls().SelectedGiveItemData;
    // Giving the last of a kind leaves a choice that can't be paid for again. It has to go before
    // the button is set, or the button would stay usable.
    if (chosen && !CanPay(chosen)) chosen = nullptr;
    m_MaskPresentBtn->SetInteractable(chosen && chosen->res_id > 0);
    auto gifts = GiveItems(Calls().SelectedMCharacterId, m_Sort);
    GDebug::Important.LogFormat("sortGiveItemList {0}", gifts.size());
    // Fills up with empty rows to 15 cells: 4 gifts are followed by 11 empty cells, while 20 gifts
    // stay 20.
    gifts.resize(std::max(gifts.size(), MAX_PRESENT_CELL_LIST));
    std::vector<std::shared_ptr<CharacterCallPresentIconData>> cells;
    for (auto& gift : gifts) {
        auto& cell = *cells.emplace_back(std::make_shared<CharacterCallPresentIconData>());
        cell.mGiveItemData = gift;
        // Choosing a gift changes marks and button but not the order, so the table stays where it
        // is.
        cell.onRefreshAction = [this] { setPresentMealTableView(false); };
    }
    m_TabliView->SetData(cells, isFromTop);
}

void CharacterCallPresentPanel::OnSortBtn() {
    // The rows are built only when the pull-down has just been opened.
    if (!sortCommonParts->SwitchShowPullDown()) return;
    std::vector<std::shared_ptr<SortTableViewBtnData>> rows;
    for (const auto sort : {ESort::GotAtUp, ESort::GotAtDown, ESort::NameUp, ESort::NameDown})
        rows.push_back(std::make_shared<SortTableViewBtnData>(SortText(sort), sort != ESort::NameDown, [this, sort] {
            // The pull-down closes on any choice, but the table is rebuilt from the top only when
            // the sort really changes.
            sortCommonParts->ShowSortPullDown(false, SortText(sort));
            engine::The<UiHooks>().playSound("se_common_switchingTab");
            if (std::exchange(m_Sort, sort) != sort) setPresentMealTableView(true);
        }));
    m_SortTableView->SetData(rows, true);
}

// The player's rank that further affection waits for; 0 when a gift can still raise it.
static int RankAwaited(int mCharacterId) {
    // A character with a record waits when the points stand at a locked threshold. All others,
    // with or without a record, go on to the check of the early row below.
    if (LovingUtility::FindPlayerCharacter(mCharacterId) && LovingUtility::IsPresentLovingCharacter(mCharacterId)) {
        GDebug::Log("LovingUtility.IsPresentLovingCharacter ");
        return LovingUtility::GetMLovingCharacterRank(mCharacterId)->unlock_player_rank;
    }
    const int rank = LovingUtility::IsNotPlayerCharacterUnlockRank(mCharacterId);
    if (rank) GDebug::Log("LovingUtility.IsNotPlayerCharacterUnlock ");
    return rank;
}

void CharacterCallPresentPanel::OnPresent() {
    const int id = Calls().SelectedMCharacterId;
    // The order matters: at the last rank no player's rank would help, so that answer comes before
    // the one that names a rank to reach. A missing choice comes last and does nothing.
    if (LovingUtility::IsLastCharacterLovingRank(id)) {
        GDebug::LogFormat("Selected MCanaracter : Max LovingRank ! {0} ", id);
        DialogController::Simple::Show(Localized("CharacterCallUpperLimitLovingRank", NickName(id)));
    } else if (const int rank = RankAwaited(id)) {
        DialogController::Simple::Show(Localized("CharcterCallToRejectGift", NickName(id), rank));
    } else if (Calls().SelectedGiveItemData) {
        Go(Give(Calls().SelectedGiveItemData));
    }
}

// Takes the gift by value, since the choice in Calls() may change or be cleared while the
// coroutine waits.
Task<> CharacterCallPresentPanel::Give(Gift gift) {
    GDebug::Log("this.onPresent()");
    const int id = Calls().SelectedMCharacterId;
    // A rise in the player's own rank waits for the gauge.
    const auto receiving = Mission::MissionDataController::Instance().HoldGetReward();
    {
        // Input is blocked from noting the record until both answers are in, so no second gift can
        // slip between them. The guard ends with this block, before the dialog that the player has
        // to use.
        const InputGuard guard;
        NoteRecord();
        // If the gift isn't accepted, neither the gauge nor the message about the last rank
        // appears.
        if (co_await API::Send<API::SendGiftCharacterApi>(id, gift->id) != API::EResponseStatus::OK) co_return;
        // The gift has been taken and its answer has told the points, whatever comes of this one.
        co_await API::Send<API::QueryCharacterApi>();
    }
    co_await CharacterCallUpdateGaugeDlg::Show(gift);
    // OnPresent turns gifts away at the last rank, so being there now means that this gift has
    // just reached it.
    if (LovingUtility::IsLastCharacterLovingRank(id))
        DialogController::Simple::Show(Localized("CharacterCallLastHeart", NickName(id)));
}

}  // namespace ZQ::Character::Call
