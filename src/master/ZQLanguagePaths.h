// The catalogue of the tables of texts.
#pragma once
#include "master/IMasterPaths.h"

namespace ZQ {

class ZQLanguagePaths final : public Lumeria::IMaster::IMasterPaths {
  public:
    const char* Name() const override { return "ZQLanguagePaths"; }
    std::string ROOT_PATH() const override { return "MasterCsvs"; }
    void LoadCsvs() override;
};

}  // namespace ZQ
