// Base of the source of the values that are the same in every panel and dialog.
#pragma once
#include "layoutui/items/ITemplateAgent.h"

namespace OrvelUI {

class OrvelUI_GlobalDataService {
  public:
    virtual ~OrvelUI_GlobalDataService() = default;
    virtual Reactive<std::string> STRING(Uint id, Uint param) = 0;
    // These log an error and give the default.
    virtual Reactive<int> INT(Uint id);
    virtual Reactive<float> FLOAT(Uint id);
    virtual Reactive<bool> BOOL(Uint id, Uint param);
};

}  // namespace OrvelUI
