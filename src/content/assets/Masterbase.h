// Downloaded master tables: one asset that holds a CSV text for each table, under the name of its row class.
#pragma once
#include "content/assets/AssetBundle.h"
#include "master/IMasterbase.h"

namespace Nuvo {

class Masterbase final : public Lumeria::IMaster::IMasterbase {
  public:
    explicit Masterbase(std::shared_ptr<AssetBundle> t) : tables(std::move(t)) {}
    std::optional<std::string> GetList(const std::string& table) const override { return tables->Read(table); }
    // None, and a line in the log, when it was not downloaded.
    static std::shared_ptr<const IMasterbase> Load(const std::string& path);

  private:
    std::shared_ptr<AssetBundle> tables;
};

}  // namespace Nuvo
