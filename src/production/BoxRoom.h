// Whether finished materials fit into the box together.
#pragma once
#include "protocol/ProductionRecords.h"

namespace ZQ {

class BoxRoom {
  public:
    // Beside all that was added before.
    bool Fits(const PlayerProductionInfo& production) const;
    void Add(const PlayerProductionInfo& production);

  private:
    std::map<int, int> ofMaterial;
    std::map<EProductionCategory, int> ofCategory;
};

}  // namespace ZQ
