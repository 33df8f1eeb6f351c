// For those who write scenarios: hands parameters from a file on the device to every scenario that follows. The file is
// the record "C-Revane-Params": {"Items": [{"key": "guest", "value": "Mia"}]}
#pragma once
#include "engine/scene/Component.h"

namespace CRevane {

struct CRParamItems {
    std::string key, value;
    DESCRIBED
};

struct CRParam {
    std::vector<CRParamItems> Items;
    DESCRIBED
};

class CRevanePlanerParams : public Component {
  public:
    // A file that cannot be read counts as none.
    void GetParams();
    void SetParams();

    CRParam cParams;
    DESCRIBED
};

}  // namespace CRevane
