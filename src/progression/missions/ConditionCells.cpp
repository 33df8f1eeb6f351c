/*
 * Turns one mission condition and the player's record of it into cells for the detail screen. The
 * constructor fixes the arguments, the progress counts, the text key and the state; Make() then
 * picks a builder by condition type, and the builders append to the shared `cells`. Each builder
 * cuts `args` into groups in its own way, and in many of them the group's position also picks its
 * count and its jump. Some conditions are judged by the counts in the record, others by what the
 * player holds, has placed or has visited when the cells are made.
 */
#include "progression/missions/ConditionCells.h"

#include <algorithm>

#include "cards/magic/CostumeUtility.h"
#include "content/ImagePathFactory.h"
#include "content/OtherLookups.h"
#include "content/ResEnable.h"
#include "content/ResName.h"
#include "content/ResUtility.h"
#include "master/CardRows.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "production/FurnitureUtility.h"
#include "progression/missions/MissionUtility.h"
#include "progression/missions/PlayerFacts.h"
#include "protocol/PersistentUserTask.h"
#include "protocol/ProgressRecords.h"
#include "ui/resources/ResIcon.h"

namespace ZQ::Mission {

using namespace PlayerFacts;
using EResourceType::Coin, EResourceType::Goods, EResourceType::Material;
using ZQ::IllustCard::CostumeUtility;

// Zero is refused even if the enumeration names it, so an argument slot left at 0 is passed over
// like an unknown number. The builders call this before they turn a raw argument into an
// enumerator.
template <class E>
static bool IsDefined(int value) {
    return value != 0 && std::ranges::any_of(NamesOf(E()), [&](auto& name) { return name.value == value; });
}

template <class... A>
static std::shared_ptr<ResIconData> IconOf(A... what) {
    return std::make_shared<ResIconData>(what...);
}

static std::string NickName(int id) { return Localized(MissionUtility::getCharacterNickName(id)); }

static std::string TasteName(int id) { return Localized(FurnitureUtility::GetTasteName(id)); }

// Members are set in the order of their declaration, not of this list: `key` reads `type`, and
// `jumps` reads `isPlaying`, so those must stay declared first. Without a record the counts are
// all 0 and the mission passes for not started. Jump rows are fetched only while it is being
// played; in other states the set is empty.
ConditionCells::ConditionCells(const MTask& task, const MTaskCondition& condition, const PlayerTaskInfo* record)
    : mTaskId(task.id),
      type(condition.condition_type),
      args(CsvClassExtensions::Args(condition)),
      counts(record ? record->ArgCount() : std::array<int, 5>()),
      key(engine::Format("TaskConditionClearText_{0}", int(type))),
      isPlaying(record && record->Status == ETaskStatus::Play),
      isNotStarted(!record || record->Status == ETaskStatus::Request),
      jumps(isPlaying ? RowsBy<MTaskJump>(task.m_task_jump_group_id) : Rows<MTaskJump>()) {}

// clang-format off
std::vector<MissionClearConditionProperty> ConditionCells::Make() {
    using enum ETaskConditionType;
    // A type without a case yields no cells at all, so a new condition type stays invisible until
    // it gets a line here.
    switch (type) {
        case GetPlayerExperienceValue: case DivineWithCard: case ActivateNuvoPhoto: case HelpCooking: case GoodCount:
            Counter(); break;
        case CreateCookingCount: case CreateFurnitureCount: case CreateCostumeCount: case CraftCookingMaterialCount:
        case CraftFurnitureMaterialCount: case CraftCostumeMaterialCount: case VisitFriendRoom:
            Counter(TypeIcon()); break;
        case GetPumoCoin:
            AddText(0, counts[0] >= args[0], Localized(key, ResName::Coin(1), counts[0], args[0]),
                    IconOf(Coin, 1, counts[0]));
            break;
        case ChangeCostume:
            AddText(0, CostumeUtility::IsPut(args[0], args[1]), Localized(key, ResName::Goods(args[1])),
                    IconOf(Goods, args[1], 0));
            break;
        case VisitTownDecoration:
            AddText(0, PersistentUserTask::IsDecoClear(mTaskId), Localized(key, ResName::Decoration(args[0])));
            break;
        case ResItemHold:                                           Holdings(); break;
        case SpecifiedComsumptionBuyMultiItem:                      Purchases(3); break;
        case SpecifiedComsumptionBuyItem:                           Purchases(1); break;
        case CallCharacter: case VisitCharacterRoom:                Characters(); break;
        case FurnitureTypeMyRoom:                                   FurnitureTypes(); break;
        case TasteFurnitureMyRoom:                                  Tastes(PlacedOfTaste); break;
        case TasteFurnitureFloorWallMyRoom:                         Tastes(AllOfTaste); break;
        case TasteFurnitureFloorMyRoom:                             Tiles(FloorTilesOfTaste(args[0])); break;
        case TasteFurnitureWallMyRoom:                              Tiles(WallTilesOfTaste(args[0])); break;
        case CustomizeMyRoom:                                       Furnishings(); break;
        case CreateCookingGoods: case CreateCostume: case CreateFurniture: Creations(); break;
        case EnhancedCardSpecifiedRarity:                           CardRarity(); break;
        case EnhancedCardSpecifiedCard:                             Card(); break;
        case CostumeHold:                                           Costumes(); break;
        case DeliveryCookingGoods: case DeliveryFurniture:          Delivery(Goods); break;
        case DeliveryMaterial:                                      Delivery(Material); break;
        case PresentItemCountCharacter: case PresentItemTimesCharacter: GiftCount(); break;
        case PresentSpecifiedItemCountCharacter:                    Gifts(); break;
        case HoldMaterialVisitTownDecoration:                       HoldAndVisit(Material); break;
        case HoldGoodsVisitTownDecoration:                          HoldAndVisit(Goods); break;
        case SpecifiedProduction:                                   ItemLists(Goods, "TaskDetailProductKana"); break;
        case ProductionMaterial:                                    ItemLists(Material, "TaskDetailOrderKana"); break;
        case SpecifiedProductionMaterialAndGoods:                   TwoColumns(); break;
        default: break;
    }
    // The cells are moved out, not copied, so one object serves for one call of Make().
    return std::move(cells);
}
// clang-format on

// ---- one cell ----

int ConditionCells::Jump(std::size_t n) const { return MissionUtility::getFunctionJumpId(jumps, int(n)); }

// Before the start each cell gets the placeholder, even one that is met already; during play only
// unmet cells do. A met cell gets jump 0, which means no button. A mission that is over has
// neither state, so its placeholder is off.
ConditionBaseData ConditionCells::Next(std::size_t n, bool isMet) {
    return {isMet, isNotStarted || (isPlaying && !isMet), isMet ? 0 : Jump(n)};
}

void ConditionCells::AddText(std::size_t n, bool isMet, std::string text, Icon icon) {
    cells.push_back({TextOnlyData{Next(n, isMet), std::move(text)}, isMet, std::move(icon)});
}

// `thing` goes into the data as needed, then reached, the order that ImgAndTextData expects in
// `useAmount` and `amount`. The amount on the separate icon is its own parameter and stays 0
// unless the caller gives one.
void ConditionCells::AddThing(std::size_t n, bool isMet, std::string text, Thing thing, int iconAmount) {
    cells.push_back({ImgAndTextData{Next(n, isMet), std::move(text), thing.type, thing.id, thing.need, thing.reached},
                     isMet, IconOf(thing.type, thing.id, iconAmount)});
}

ConditionCells::Icon ConditionCells::TypeIcon(int id) const {
    return IconOf(ImagePathFactory::MissionPopIcon(type, id), 0);
}

// ---- counters and holdings ----

void ConditionCells::Counter(Icon icon) {
    AddText(0, counts[0] >= args[0], Localized(key, counts[0], args[0]), std::move(icon));
}

// Three groups of kind, id and amount, read from args[0] to args[8]. What counts is whether
// ResEnable accepts the amount now, not the counts in the record. A skipped group leaves `n`
// alone, so the third group still uses the third jump.
void ConditionCells::Holdings() {
    for (std::size_t n = 0; n < 3; ++n) {
        const int kind = args[3 * n], id = args[3 * n + 1], amount = args[3 * n + 2];
        if (!IsDefined<EResourceType>(kind)) continue;
        AddText(n, ResEnable::IsEnable(kind, id, amount), Localized(key, ResName::Get(kind, id), amount),
                IconOf(kind, id, amount));
    }
}

// Groups of three as in Holdings(), but judged by the record: group n is met once counts[n]
// reaches its amount. `count` may be 3 at most, since a fourth group would read args[11], past the
// end.
void ConditionCells::Purchases(std::size_t count) {
    for (std::size_t n = 0; n < count; ++n) {
        const int kind = args[3 * n], id = args[3 * n + 1], need = args[3 * n + 2];
        if (!IsDefined<EResourceType>(kind)) continue;
        const auto thing = EResourceType(kind);
        AddThing(n, counts[n] >= need, Localized(key, ResName::Get(thing, id), need, ResUnit::Get(thing, id, need)),
                 {thing, id, need, counts[n]});
    }
}

// Five pairs of goods id and amount. An id of 0 is a gap and does not end the list: with args 10,
// 3, 0, 0, 12, 1 there are two cells, and the second compares counts[2] with 1.
void ConditionCells::Creations() {
    for (std::size_t n = 0; n < counts.size(); ++n)
        if (const int id = args[2 * n], need = args[2 * n + 1]; id != 0)
            AddThing(n, counts[n] >= need, Localized(key, ResName::Goods(id)), {Goods, id, need, counts[n]}, need);
}

// Each argument is a goods id of its own. Owning it is a yes or no, shown as 1 or 0 reached out of
// 1 needed.
void ConditionCells::Costumes() {
    for (std::size_t n = 0; n < args.size(); ++n) {
        if (args[n] == 0) continue;
        const bool has = CostumeUtility::IsHave(std::vector{args[n]});
        AddThing(n, has, Localized(key, ResName::Goods(args[n])), {Goods, args[n], 1, has});
    }
}

// All the things to hand over share a single cell, which is met only when the utility finds the
// whole list clear.
void ConditionCells::Delivery(EResourceType kind) {
    const auto items = MissionUtility::SplitGiveItemData(kind, args);
    const bool isMet = MissionUtility::IsClearForGiveItem(items);
    cells.push_back(
        {GiveItemsData{Next(0, isMet), items, "TaskDetailGiveKana"}, isMet, MissionUtility::GetEnableResIcon(items)});
}

// Makes two cells: the things to hold with jump 0, then the place to visit with jump 1.
void ConditionCells::HoldAndVisit(EResourceType kind) {
    const auto items = MissionUtility::SplitGiveItemData(kind, args);
    const bool holds = MissionUtility::IsClearForGiveItem(items);
    GiveItemsData hold{Next(0, holds), items, "TaskDetailHoldKana"};
    // Overrides what Next() chose: here things that are held already show the check box even
    // before the mission has started.
    hold.IsShowEmptyImage = (isPlaying || isNotStarted) && !holds;
    cells.push_back({std::move(hold), holds, nullptr});
    // The visit counts only while the things are held too, so this cell can go back to unmet when
    // they are spent. The place is the last argument, args[10].
    AddText(1, holds && PersistentUserTask::IsDecoClear(mTaskId), Localized(key, ResName::Decoration(args[10])));
}

// ---- the townsfolk ----

void ConditionCells::Characters() {
    // For CallCharacter each person is checked alone. For a room visit the flag belongs to the
    // mission, so all its cells are met together, whichever person they name.
    for (std::size_t n = 0; n < args.size(); ++n) {
        const int id = args[n];
        if (id < 1) continue;
        if (type == ETaskConditionType::CallCharacter)
            AddText(n, IsCalled(id), Localized(key, ResName::Character(id), id), TypeIcon());
        else
            AddText(n, PersistentUserTask::IsVisitNpcRoomClear(mTaskId), Localized(key, NickName(id)), TypeIcon());
    }
}

void ConditionCells::GiftCount() {
    // args[0] is the person and args[1] the number needed, unlike Counter(), where args[0] is the
    // number.
    AddText(0, counts[0] >= args[1], Localized(key, NickName(args[0]), counts[0], args[1]),
            IconOf("Images/Mission/icon_mission_cond_favorite.png", 0));
}

// Two groups of four: person, kind, id and amount. The second starts at args[4] and is measured by
// counts[1].
void ConditionCells::Gifts() {
    for (std::size_t n = 0; n < 2; ++n) {
        const int who = args[4 * n], kind = args[4 * n + 1], id = args[4 * n + 2], need = args[4 * n + 3];
        if (who < 1 || !IsDefined<EResourceType>(kind)) continue;
        AddThing(n, counts[n] >= need, Localized(key, NickName(who), ResName::Get(kind, id)),
                 {EResourceType(kind), id, need, counts[n]});
    }
}

// ---- the room ----

void ConditionCells::FurnitureTypes() {
    // Totals() gives the needs by furniture type. The jump number is the number of cells made so
    // far, so an unknown type that is skipped uses up no jump. Type 7 takes its name from the key
    // FurnitureTypeName_007.
    for (const auto& [kind, need] : Totals(args)) {
        if (!IsDefined<EFurnitureType>(kind)) continue;
        const int placed = PlacedOfType(EFurnitureType(kind));
        const std::string name = Localized(engine::Format("FurnitureTypeName_{0:D3}", kind));
        AddText(cells.size(), placed >= need, Localized(key, name, placed, need));
    }
}

// `count` decides what is measured for a taste, so both taste conditions share this loop and
// differ only in the function that Make() passes.
void ConditionCells::Tastes(int (*count)(int)) {
    for (const auto& [taste, need] : Totals(args)) {
        const int placed = count(taste);
        AddText(cells.size(), placed >= need, Localized(key, TasteName(taste), placed, need),
                IconOf(ImagePathFactory::TasteIcon(taste), 0));
    }
}

// Takes one taste only, args[0], with the number needed in args[1]. The caller has counted the
// tiles already.
void ConditionCells::Tiles(int count) {
    AddText(0, count >= args[1], Localized(key, TasteName(args[0]), count, args[1]));
}

// Each cell names its own goods.
void ConditionCells::Furnishings() {
    // The first two arguments are single pieces, each with its own text key, and both use jump 0.
    // They carry no amounts, because being placed is all that matters.
    for (const auto& [id, suffix] : {std::pair(args[0], "_01"), std::pair(args[1], "_02")})
        if (id > 0) AddThing(0, Placed(id), Localized(key + suffix, ResName::Goods(id)), {Goods, id, 0, 0});
    // From args[2] on, an id may be repeated but gets one cell. The jump follows the number of
    // different ids: 5, 5, 8 gives cells for 5 and 8 with jumps 0 and 1.
    std::vector<int> known;
    for (const int id : Positive(std::span(args).subspan(2))) {
        if (std::ranges::count(known, id)) continue;
        AddText(known.size(), Placed(id), Localized(key + "_03", ResName::Goods(id), 1), IconOf(Goods, id, 0));
        known.push_back(id);
    }
}

// ---- cards ----

void ConditionCells::CardRarity() {
    // The text key ends in the rarity as two digits, such as _04 for 4. No cell is made if the row
    // is missing or its rarity is Error.
    const auto row = MasterDataManage::Get<MCardRarity>(args[0]);
    if (!row || row->rarity == ECardRarity::Error || !IsDefined<ECardRarity>(args[0])) return;
    AddText(0, counts[0] > 0, Localized(engine::Format("{0}_{1:D2}", key, int(row->rarity))), TypeIcon());
}

// The card's title comes from the first row of its base group; without a card or such a row there
// is no cell. One count is enough to meet it.
void ConditionCells::Card() {
    const auto card = MasterDataManage::Get<MCard>(args[0]);
    const auto bases = card ? RowsBy<MCardBase>(card->m_card_base_group_id) : Rows<MCardBase>();
    if (!bases.empty()) AddText(0, counts[0] > 0, Localized(key, Localized(bases[0]->title)), TypeIcon());
}

// ---- rows of several things to make ----

// Up to the first pair that names nothing.
static bool AreMet(std::span<const int> pairs, std::span<const int> counts) {
    // The zero test must come before the comparison, as it ends the list. Pairs 5, 2, 7, 3, 0, 0
    // with counts 2, 1, 0 fail at the second pair, because 1 is less than 3. `pairs` must hold two
    // numbers for each count.
    for (std::size_t k = 0; k < counts.size() && pairs[2 * k] != 0; ++k)
        if (counts[k] < pairs[2 * k + 1]) return false;
    return true;
}

// Builds up to two rows of things. Each row is ticked by itself, but `isClear` and the icon of
// what is lacking are settled over both rows and written in at the end.
void ConditionCells::ItemLists(EResourceType kind, const char* label) {
    bool isClear = true, isFirstMet = true;
    Icon lacking;
    for (std::size_t row = 0; row < 2; ++row) {
        // The first row takes args[0] to args[5] with counts[0] to counts[2], the second args[6]
        // to args[9] with counts[3] and counts[4].
        const auto pairs = std::span(args).subspan(6 * row, row == 0 ? 6 : 4);
        const auto reached = std::span(counts).subspan(3 * row, pairs.size() / 2);
        if (pairs[0] == 0) continue;
        const bool isMet = AreMet(pairs, reached);
        // During play each unmet row gets the placeholder. Before the start the second row gets it
        // only if there is a first row and that one is unmet as well.
        const bool isOpen = !isMet && (isPlaying || (isNotStarted && (row == 0 || !isFirstMet)));
        const auto items = MissionUtility::SplitItemListData(kind, pairs, reached);
        // Keeps the first thing that falls short, in reading order across both rows.
        for (auto& item : items)
            if (!lacking && item.mUseAmount < item.mAmount) lacking = IconOf(kind, item.mId, 0);
        cells.push_back({ItemListData{{isMet, isOpen, isMet ? 0 : Jump(row)}, items, label}});
        if (row == 0) isFirstMet = isMet;
        isClear &= isMet;
    }
    // The cells must all exist before this, since a later row can still undo `isClear`. Only the
    // last cell carries the icon.
    for (auto& cell : cells) cell.isClear = isClear;
    if (!cells.empty()) cells.back().resIconData = lacking;
}

// Two materials, then two goods.
void ConditionCells::TwoColumns() {
    bool isClear = true;
    Icon lacking;
    // Columns 0 and 1 are materials, 2 and 3 goods, each with an id, an amount and the count of
    // the same number. The result lists reached before needed, the reverse of the other kinds of
    // cell.
    const auto column = [&](std::size_t n) -> MissionTwoColumnsData {
        const int id = args[2 * n], need = args[2 * n + 1];
        // The default value has type Error, by which TwoColumnsData knows that there is no second
        // column.
        if (id == 0) return {};
        const auto kind = n < 2 ? Material : Goods;
        const bool isMet = counts[n] >= need;
        // Before the start column 1 shows the placeholder only while column 0 is unmet too; the
        // other columns show it whenever they are unmet.
        const bool isOpen = !isMet && (isPlaying || (isNotStarted && (n != 1 || counts[0] < args[1])));
        // The exchange returns true only for the first unmet column, so later ones clear nothing
        // and leave the icon as it is.
        if (!isMet && std::exchange(isClear, false)) lacking = IconOf(kind, id, 0);
        return {kind, id, counts[n], need, isMet, isOpen, isMet ? 0 : Jump(n)};
    };
    // Steps through the left columns. Without a left column the row is dropped, and its right
    // column is not looked at.
    for (const std::size_t n : {0u, 2u}) {
        if (args[2 * n] == 0) continue;
        // Evaluated in a statement of its own so that the left column has the first claim on
        // `lacking`; as two arguments of one call, the order would not be fixed.
        const auto first = column(n);
        cells.push_back({TwoColumnsData(first, column(n + 1))});
    }
    for (auto& cell : cells) cell.isClear = isClear;
    if (!cells.empty()) cells.back().resIconData = lacking;
}

}  // namespace ZQ::Mission
