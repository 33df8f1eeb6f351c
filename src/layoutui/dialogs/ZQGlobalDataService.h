// The game's texts that any layout may show.
#pragma once
#include "layoutui/items/OrvelUI_GlobalDataService.h"

namespace ZQ {

// STRING casts a layout's id straight to this type, so renumbering a value changes what that id
// shows.
enum class GlobalDataString {
    APP_VERSION = 1,
    SCREEN_RESOLUTION = 2,
    PX_TO_WORLD_SCALE = 3,
    MOST_RECENT_DEBUG = 4,
    MOST_RECENT_OBJECT = 5,
    ITEM_BOX_COUNT = 6,
    USER_COIN_AMOUNT = 7,
    USER_TOTAL_HEART_AMOUNT = 8,
    USER_UUID = 9,
    SAFE_AREA = 10,
    SAFE_AREA_NUVO = 11,  // has no text
};

// Answers texts only. INT, FLOAT and BOOL stay with the base class, which logs an error and gives
// an empty value.
class ZQGlobalDataService : public OrvelUI::OrvelUI_GlobalDataService {
  public:
    static ZQGlobalDataService& Instance() { return engine::The<ZQGlobalDataService>(); }
    OrvelUI::Reactive<std::string> STRING(OrvelUI::Uint id, OrvelUI::Uint param) override;
};

}  // namespace ZQ
