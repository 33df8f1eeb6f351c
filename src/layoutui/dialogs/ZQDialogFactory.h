// The kinds of the game's dialogs on the layout engine, and which layout draws each.
#pragma once
#include "layoutui/Factories.h"

namespace ZQ {

enum class ZQDialog {
    MISSION_LIST = 1,
    PRESENT_BOX = 2,
    CALIBRATION = 3,
    COMMON_MESSAGE = 4,
    ITEM_BOX = 5,
    ITEM_DETAIL = 6,
    LOGIN_BONUS = 7,
    FURNITURE_MATERIALS = 8,
    COOKING_MATERIALS = 9,
    CLOTHING_MATERIALS = 10,
    COOKING = 11,
    FURNITURE = 12,
    CONFIRM_EXPAND_SLOT = 13,
    EXPAND_SLOT_INSUFFICIENT = 14,
    INGREDIENT_INFO = 15,
    PRODUCTION_COMPLETE = 16,
    PRODUCTION_UNDERWAY = 17,
    PRODUCTION_CANCEL_CONFIRM = 18,
    DRESS_CHANGE = 19,
    COMMON = 21,
};

class ZQDialogFactory : public OrvelUI::DialogFactory {
  public:
    static ZQDialogFactory& Instance() { return engine::The<ZQDialogFactory>(); }
    // Throws for a kind without a layout, and for one of production in another class than its own.
    Ref<OrvelUI::OrvelUI_Dialog> CreateFromType(const engine::ComponentClass& dialogClass, int type,
                                                OrvelUI::ObjectPool& pool) override;
};

}  // namespace ZQ
