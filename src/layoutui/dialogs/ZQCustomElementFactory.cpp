/*
 * Builds the contents of a custom item from a template. Prepare resets the item's scale and finds
 * its kind by id; addTemplateDataItems then creates a child for each item of that kind's template
 * and hangs it under the custom item.
 */
#include "layoutui/dialogs/ZQCustomElementFactory.h"

#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"

namespace ZQ {

using namespace OrvelUI;

namespace {

struct ElementKind {
    int id;
    const char* templateName;
    bool resetsScale;  // of its items, whatever their behaviours have made of it
    const char* trace;
};
constexpr ElementKind kinds[] = {
    {1, "LOGIN_BONUS_ITEM", true, "ZQCustomElementFactory.prepareLoginBonusItem()"},
    {2, "INGREDIENT_RECIPE_ITEM", true, "ZQCustomElementFactory.prepareIngredientRecipeItem()"},
    {3, "INGREDIENT_PRODUCTION_ITEM", true, "ZQCustomElementFactory.prepareIngredientSlotItem()"},
    {4, "PRODUCTION_SLOT_ITEM", false, "ZQCustomElementFactory.prepareProductionSlotItem()"},
    {5, "PRODUCTION_INGREDIENT_LIST_ITEM", false, "ZQCustomElementFactory.prepareProductionIngredientDetailItem()"},
    {100, "COMMON_BUTTON", true, "ZQCustomeElementFactory.prepareCommonButtonItem()"},
};

// Appends to ChildItems without clearing it, so preparing the same item twice would double its
// contents. A template that the layout lacks leaves the item as it is.
void addTemplateDataItems(OrvelUI_Item& item, const ElementKind& kind, int sortingOrder) {
    auto& layouts = LayoutEngine::Current();
    const auto layout = layouts.FindTemplateData(kind.templateName);
    if (!layout) return;
    GDebug::Trace.Log("ZQCustomElementFactory.addTemplateDataItems()");
    for (auto& data : layout->Items) {
        const auto child = item.ChildItems.emplace_back(layouts.ConsignForDialog(data, sortingOrder));
        child->node->SetParent(*item.node, false);
        // Set after the parent, because the offset is local to the custom item.
        child->node->SetLocalPosition(PxToWorldOffset(data->Pos.Offset));
        if (kind.resetsScale) child->node->SetLocalScale({1, 1, 1});
    }
}

}  // namespace

void ZQCustomElementFactory::Prepare(OrvelUI_Item& item, int sortingOrder) {
    GDebug::Trace.Log("ZQCustomElementFactory.CreateFromData()");
    item.node->SetLocalScale({1, 1, 1});
    // Searched by id, not used as an index: the ids jump from 5 to 100. CustomData must be
    // present, as it is read unchecked.
    const auto* kind = std::ranges::find(kinds, item.Data->CustomData->Id, &ElementKind::id);
    if (kind == std::end(kinds)) return;
    GDebug::Trace.Log(kind->trace);
    addTemplateDataItems(item, *kind, sortingOrder);
}

}  // namespace ZQ
