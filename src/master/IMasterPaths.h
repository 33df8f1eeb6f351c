// A catalogue: which tables there are, and the row class of each.
#pragma once
#include <map>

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
        m_IMasterData = nullptr;
    }
    // The file of each table, by the name of its row class.
    std::map<std::string, std::string> Files() {
        files.clear();
        LoadCsvs();
        return files;
    }

  protected:
    template <class T>
    void AddCsv(const std::string& csvname) {
        const std::string root = ROOT_PATH(), path = root.empty() ? csvname : root + "/" + csvname;
        if (m_IMasterData)
            m_IMasterData->AddMaster<T>(path);
        else
            files[T::Describe().name] = path;
    }

  private:
    IMasterData* m_IMasterData = nullptr;
    std::map<std::string, std::string> files;
};

// What a catalogue is loaded from: its own files, and the downloaded tables where there are any.
struct PiMParams {
    std::shared_ptr<IMasterPaths> Paths;
    std::shared_ptr<const IMasterbase> Bases;
    bool isLocal = true;  // the downloaded tables are left aside
};

}  // namespace Lumeria::IMaster
