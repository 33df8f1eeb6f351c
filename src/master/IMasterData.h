// One generation of all master tables. Once it is loaded it never changes; the next loading makes a new one.
#pragma once
#include <unordered_map>

#include "master/IMasterbase.h"
#include "master/Key.h"
#include "master/MasterTable.h"

namespace Lumeria::IMaster {

struct PiMParams;

class IMasterData {
  public:
    // Loads the catalogues one after the other. What cannot be read is reported, and its table is empty.
    void OnInit(const std::vector<PiMParams>& para);
    template <class T>
    void AddMaster(const std::string& path) {
        tables[&T::Describe()] = Load(RowClass::Of<T>(), path);
    }

    // Null, and a report, when no catalogue has the table.
    template <class T>
    const MasterTable* GetTable() const {
        return GetTable(T::Describe());
    }

  private:
    using Table = std::unique_ptr<const MasterTable>;
    Table Load(const RowClass& row, const std::string& path) const;
    Table LoadDownloaded(const RowClass& row, const std::string& path) const;
    const MasterTable* GetTable(const engine::Description& row) const;

    std::unordered_map<const engine::Description*, Table> tables;
    const PiMParams* loading = nullptr;
};

}  // namespace Lumeria::IMaster
