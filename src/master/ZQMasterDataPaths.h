// The catalogue of the game's tables.
#pragma once
#include "master/IMasterPaths.h"

namespace ZQ {

class ZQMasterDataPaths final : public Lumeria::IMaster::IMasterPaths {
  public:
    const char* Name() const override { return "ZQMasterDataPaths"; }
    std::string ROOT_PATH() const override { return "MasterCsvs"; }
    void LoadCsvs() override;
};

}  // namespace ZQ
