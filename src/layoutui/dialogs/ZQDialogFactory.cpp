/*
 * Creates a dialog of a given class and kind from the current layout. The kind picks the layout's
 * name, the data found under it goes into a component added to a pooled object, and SetUp then
 * tells dialogs that serve several kinds which one they are.
 */
#include "layoutui/dialogs/ZQDialogFactory.h"

#include "layoutui/LayoutEngine.h"
#include "layoutui/dialogs/ZQDialog_MakeMaterials.h"
#include "layoutui/dialogs/ZQDialog_Production.h"

namespace ZQ {

using namespace OrvelUI;
using enum ZQDialog;

namespace {

// Several kinds may share a layout: the three materials dialogs use "MAKE_INGREDIENTS", cooking
// and furniture use "PRODUCTION". The name alone therefore can't tell the kind, and SetUp is
// needed.
const char* LayoutName(ZQDialog kind) {
    static constexpr std::pair<ZQDialog, const char*> dialogNameMap[] = {
        {PRESENT_BOX, "PRESENT_BOX"},
        {CALIBRATION, "CALIBRATION"},
        {COMMON_MESSAGE, "COMMON_MESSAGE"},
        {ITEM_BOX, "ITEM_BOX"},
        {ITEM_DETAIL, "ITEM_DETAIL"},
        {LOGIN_BONUS, "LOGIN_BONUS"},
        {FURNITURE_MATERIALS, "MAKE_INGREDIENTS"},
        {COOKING_MATERIALS, "MAKE_INGREDIENTS"},
        {CLOTHING_MATERIALS, "MAKE_INGREDIENTS"},
        {COOKING, "PRODUCTION"},
        {FURNITURE, "PRODUCTION"},
        {CONFIRM_EXPAND_SLOT, "BUY_SLOT"},
        {EXPAND_SLOT_INSUFFICIENT, "BUY_SLOT_INSUFFICIENT"},
        {INGREDIENT_INFO, "INGREDIENT_INFO"},
        {PRODUCTION_COMPLETE, "PRODUCTION_COMPLETE"},
        {PRODUCTION_UNDERWAY, "PRODUCTION_UNDERWAY"},
        {PRODUCTION_CANCEL_CONFIRM, "PRODUCTION_CANCEL_CONFIRM"},
        {DRESS_CHANGE, "DRESS_CHANGE"},
        {COMMON, "GENERIC"},
    };
    for (auto [known, name] : dialogNameMap)
        if (known == kind) return name;
    throw std::out_of_range(engine::Format("no layout is known for dialogs of kind {0}", int(kind)));
}

void SetUp(OrvelUI_Dialog& dialog, ZQDialog kind) {
    const auto makeMaterials = [&](EProductionCategory category) {
        // The cast is to a reference, so a class that doesn't fit the kind throws std::bad_cast
        // instead of going on with the wrong dialog.
        dynamic_cast<ZQDialog_MakeMaterials&>(dialog).SetCategory(category);
    };
    if (kind == FURNITURE_MATERIALS) makeMaterials(EProductionCategory::Furniture);
    if (kind == COOKING_MATERIALS) makeMaterials(EProductionCategory::Cooking);
    if (kind == CLOTHING_MATERIALS) makeMaterials(EProductionCategory::Costume);
    if (kind == COOKING || kind == FURNITURE) dynamic_cast<ZQDialog_Production&>(dialog).SetType(kind);
}

}  // namespace

Ref<OrvelUI_Dialog> ZQDialogFactory::CreateFromType(const engine::ComponentClass& dialogClass, int type,
                                                    ObjectPool& pool) {
    // Comes before the pool is touched: a number that is no known kind throws in LayoutName while
    // nothing is borrowed yet.
    auto data = LayoutEngine::Current().FindDialogData(LayoutName(ZQDialog(type)));
    auto& dialog = dynamic_cast<OrvelUI_Dialog&>(*pool.Borrow().Add(dialogClass));
    dialog.SetData(std::move(data));
    // After SetData, so the category or type is set on a dialog that already has its layout data.
    SetUp(dialog, ZQDialog(type));
    return dialog;
}

}  // namespace ZQ
