/*
 * Chooses, sorts and counts what a tab of the material box shows, reading the player's state anew
 * on each call. Select does the choosing for both List and Count: either goods, or materials
 * together with recipes. List then puts the entries in order, and Count adds up their amounts.
 */
#include "production/box/BoxFilter.h"

#include "content/PlayerState.h"
#include "content/ResName.h"
#include "frame/Bounded.h"
#include "master/SortKey.h"

namespace ZQ {

namespace MaterialBox {

DESCRIBE_ENUM(ESort, GotAtUp, GotAtDown, NameUp, NameDown)
DESCRIBE_ENUM(EGoodsSelectedDetailType, None, AllGoods, MiddleGoods)

static bool Shows(const BoxFilter& filter, const Row<MGoods>& goods) {
    // Goods without a master row are left out. MiddleGoods disregards the category, and
    // goodsCategory matters just when neither detail type is set.
    if (!goods) return false;
    if (filter.goodsDetailType == EGoodsSelectedDetailType::AllGoods) return goods->category == filter.category;
    if (filter.goodsDetailType == EGoodsSelectedDetailType::MiddleGoods) return goods->is_intermediate_material;
    return goods->ui_category == filter.goodsCategory;
}

static std::vector<Entry> Select(const BoxFilter& filter) {
    const auto& state = PlayerState();
    std::vector<Entry> entries;
    if (filter.isGoods) {
        for (auto& goods : state.PlayerGoodsBox)
            if (Shows(filter, goods->MGoods())) entries.push_back(std::make_shared<PlayerBoxGoodsInfo>(*goods));
    } else {
        // With a recipe category set, materials are left out altogether. Without one, recipes join
        // the materials of their category, but just while no single material type is chosen.
        const bool isRecipesOnly = filter.recipeCategory != EProductionCategory::None;
        const bool isAnyType = filter.materialType == EMaterialType::All;
        for (auto& material : state.PlayerMaterial)
            if (!isRecipesOnly && material->Category() == filter.category &&
                (isAnyType || material->mMaterial()->client_type == filter.materialType))
                entries.push_back(material);
        for (auto& recipe : state.PlayerRecipe)
            if (isRecipesOnly ? recipe->Category() == filter.recipeCategory
                              : isAnyType && recipe->Category() == filter.category)
                entries.push_back(recipe);
    }
    std::erase_if(entries, [](auto& entry) { return entry->Count < 1; });
    return entries;
}

std::vector<Entry> BoxFilter::List(ESort sort) const {
    const bool isByName = sort == ESort::NameUp || sort == ESort::NameDown;
    const bool isFalling = sort == ESort::GotAtDown || sort == ESort::NameDown;
    struct Ranked {
        std::pair<std::string, std::int64_t> key;
        Entry entry;
    };
    // The half of the key that isn't sorted by is the same for all entries, so the other half
    // decides. Keys are made once per entry, not at each comparison.
    std::vector<Ranked> ranked;
    for (auto& entry : Select(*this))
        ranked.push_back(
            {{isByName ? SortKey(ResName::Get(entry->MResourceId, entry->MId)) : "", isByName ? 0 : entry->CreatedAt},
             entry});
    // Falling order swaps the operands instead of reversing the list, so equal entries keep
    // Select's order both ways.
    std::ranges::stable_sort(ranked, [=](auto& a, auto& b) { return isFalling ? b.key < a.key : a.key < b.key; });

    std::vector<Entry> entries;
    for (auto& one : ranked) entries.push_back(std::move(one.entry));
    return entries;
}

// Adds up amounts, not entries: stacks of 5, 1 and 2 give 8. Outside goods, just the category is
// passed on, so a chosen material type or recipe category doesn't change the number. The sum is 64
// bits wide and is bounded at the end.
int BoxFilter::Count() const {
    std::int64_t count = 0;
    for (auto& entry : Select(isGoods ? *this : BoxFilter{.category = category})) count += entry->Count;
    return Bounded(count);
}

}  // namespace MaterialBox

}  // namespace ZQ
