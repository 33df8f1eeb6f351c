// A catalogue: which tables there are, and the row class of each.
#pragma once
#include "master/IMasterData.h"

namespace Lumeria::IMaster {

class IMasterPaths {
  public:
    virtual ~IMasterPaths() = default;
    virtual const char* Name() const = 0;
    virtual std::string ROOT_PATH() const { return {}; }
    // Adds every table, in the catalogue's order.
    virtual void LoadCsvs() = 0;
    void LoadMaster(IMasterData& data) {
        m_IMasterData = &data;
        LoadCsvs();
    }

  protected:
    template <class T>
    void AddCsv(const std::string& csvname) {
        const std::string root = ROOT_PATH();
        m_IMasterData->AddMaster<T>(root.empty() ? csvname : root + "/" + csvname);
    }

  private:
    IMasterData* m_IMasterData = nullptr;
};

// What a catalogue is loaded from: its own files, and the downloaded tables where there are any.
struct PiMParams {
    std::shared_ptr<IMasterPaths> Paths;
    std::shared_ptr<const IMasterbase> Bases;
    bool isLocal = true;  // the downloaded tables are left aside
};

}  // namespace Lumeria::IMaster
