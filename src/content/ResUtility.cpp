/*
 * Answers questions about a resource from master data, localized texts and the player's holdings.
 * The functions keep no state between calls and mostly branch on the resource type, with a neutral
 * result such as an empty list, None or 0 for types they do not cover. GetHaveAmount is the one
 * that the limit checks build on, so a change to what it counts shifts those checks as well.
 */
#include "content/ResUtility.h"

#include "content/ResEnable.h"
#include "frame/log/GDebug.h"
#include "master/CardRows.h"
#include "master/EventRows.h"
#include "master/GoodsRows.h"
#include "master/IConfig.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "master/RecipeRows.h"
#include "master/RoomRows.h"
#include "master/StoryRows.h"

namespace ZQ {

using engine::Format;
using Lumeria::IMaster::IMasterDataManager;

template <class T>
static std::vector<int> Ids() {
    std::vector<int> ids;
    for (auto& row : IMasterDataManager::GetList<T>()) ids.push_back(row->id);
    // Sorted here, so the ascending order promised to callers does not depend on the order of the
    // master list.
    std::ranges::sort(ids);
    return ids;
}

std::vector<int> ResId::Get(EResourceType mType) {
    switch (mType) {
        case EResourceType::IllustCard:
            return Ids<MCard>();
        case EResourceType::MagicCard:
            return Ids<MMagicCard>();
        case EResourceType::Goods:
            return Ids<MGoods>();
        case EResourceType::Material:
            return Ids<MMaterial>();
        case EResourceType::Recipe:
            return Ids<MRecipe>();
        case EResourceType::TownDecoration:
            return Ids<MDecoration>();
        case EResourceType::Effect:
            return Ids<MEffect>();
        case EResourceType::CostumeTicket:
            return Ids<MClothingTicket>();
        case EResourceType::GachaTicket:
            return Ids<MGachaTicket>();
        case EResourceType::Story:
            return Ids<MStory>();
        case EResourceType::EventItem:
            return Ids<MEventItem>();
        case EResourceType::Diamond:
        case EResourceType::Coin:
            // Diamonds and coins are not looked up in a table; their ids are fixed.
            return {1, 2};
        default:
            return {};
    }
}

// The text for the resource itself, for its kind, or for anything; empty where there is none.
static std::string UnitPattern(int type, int id) {
    // From the narrowest key to the widest: type 4 with id 12 tries ResUnit_0004_12, then
    // ResUnit_0004_0, then ResUnit_0000_0.
    for (auto [t, i] : {std::pair(type, id), std::pair(type, 0), std::pair(0, 0)}) {
        const std::string key = Format("ResUnit_{0:D4}_{1}", t, i);
        // A text equal to its own key counts as missing, and the next key is tried.
        if (std::string text = Localized(key); text != key) return text;
    }
    return {};
}

std::string ResUnit::Get(EResourceType resType, int mId, int amount, bool isColorCode) {
    std::string pattern = UnitPattern(int(resType), mId);
    if (pattern.empty()) return Format("{0:N0}", amount);
    // Searched without the closing brace, so that a placeholder with a format, such as {0:N0}, is
    // found too.
    const auto begin = pattern.find("{0"), end = pattern.find('}', begin);
    if (isColorCode && begin != pattern.npos && end != pattern.npos) {
        std::string color = ClientConfig("ResUnitColorCode").ToString();
        if (color.empty()) color = "#ff6262";
        // The closing tag goes in first, because inserting the opening one at begin would shift
        // the text and make end point to the wrong place.
        pattern.insert(end + 1, "</color>");
        pattern.insert(begin, "<color=" + color + ">");
    }
    return Format(pattern, amount);
}

// True only if diaType is one of the two known kinds, the resource is a diamond and mId is the
// number of that kind; each earlier test that fails ends the call.
bool ResUtility::IsDiamond(EResourceType resType, int mId, EDiamondType diaType) {
    if (diaType != EDiamondType::Charge && diaType != EDiamondType::Free) {
        GDebug::Editor.LogFormat("存在しないEnum : {0}", int(diaType));
        return false;
    }
    if (!IsDiamond(resType)) {
        GDebug::Editor.LogFormat("ダイヤモンドではない : {0}", engine::NameOf(resType));
        return false;
    }
    if (mId != int(diaType)) return false;
    GDebug::Editor.LogFormat("一致 : {0} == {1}", mId, engine::NameOf(diaType));
    return true;
}

int ResUtility::GetHaveAmount(EResourceType res_type, int res_id) {
    if (IsDiamond(res_type)) {
        const auto held = ResEnable::DiaReceipt(0, 0);
        // Every id other than Charge gets the full sum, not only the id of free diamonds.
        return res_id == int(EDiamondType::Charge) ? held.Chg.amount : held.amount();
    }
    // The receipt is requested for an amount of 0, since only what is held is of interest here.
    return static_cast<const ResUsedReceipt&>(*ResEnable::Receipt(res_type, res_id, 0)).amount;
}

EProductionCategory ResUtility::CategoryOf(EResourceType resourceType, int resId) {
    // Generic because the three row types differ. A missing row gives None, just like a type
    // without categories, so callers cannot tell the two apart.
    const auto categoryOf = [](const auto& row) { return row ? row->category : EProductionCategory::None; };
    if (resourceType == EResourceType::Goods) return categoryOf(IMasterDataManager::Get<MGoods>(resId));
    if (resourceType == EResourceType::Material) return categoryOf(IMasterDataManager::Get<MMaterial>(resId));
    return resourceType == EResourceType::Recipe ? categoryOf(IMasterDataManager::Get<MRecipe>(resId))
                                                 : EProductionCategory::None;
}

int ResUtility::UnlockRank(EResourceType resourceType, int resId) {
    const auto rankOf = [](const auto& row) { return row ? row->unlock_at_rank : 0; };
    // The goods and costume recipes are searched by the recipe they refer to, not by their own id.
    const auto usesRecipe = [resId](auto& row) { return row.m_recipe_id == resId; };
    if (resourceType == EResourceType::Material) return rankOf(IMasterDataManager::Get<MMaterial>(resId));
    if (resourceType != EResourceType::Recipe) return 0;
    // A missing row counts as rank 0, so the one that exists decides: 12 and none give 12. If both
    // exist, the higher rank holds.
    return std::max(rankOf(IMasterDataManager::Get<MGoodsRecipe>(usesRecipe)),
                    rankOf(IMasterDataManager::Get<MCostumeRecipe>(usesRecipe)));
}

}  // namespace ZQ
