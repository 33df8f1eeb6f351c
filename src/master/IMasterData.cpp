/*
 * Loads the master tables, from downloaded data where possible and otherwise from a table file,
 * and finds them again by row description. OnInit sets the source in force, and Load and
 * LoadDownloaded depend on it.
 */
#include "master/IMasterData.h"

#include "frame/log/GDebug.h"
#include "master/IMasterPaths.h"
#include "master/TableFile.h"

namespace Lumeria::IMaster {

void IMasterData::OnInit(const std::vector<PiMParams>& para) {
    for (auto& p : para) {
        GDebug::LogFormat("Settings - Path: {0}, IsNULLBase: {1}, isLocal: {2}", p.Paths->Name(), !p.Bases, p.isLocal);
        // Load and LoadDownloaded use this pointer without a check, so they may only be called
        // while OnInit runs.
        loading = &p;
        p.Paths->LoadMaster(*this);
    }
    loading = nullptr;
}

// The table, or none when the text cannot be read; then the log says why.
static std::unique_ptr<const MasterTable> Read(const RowClass& row, const std::string& path, std::string_view csv) try {
    auto table = std::make_unique<const MasterTable>(row, csv);
    // Refused entries are only logged; the table is kept with the rest.
    for (auto& why : table->Refused()) GDebug::Error.LogFormat("{0}: {1}", row.description.name, why);
    return table;
} catch (const std::exception& e) {
    GDebug::Error.LogFormat("{0} cannot be read:\n{1}", path, e.what());
    return nullptr;
}

IMasterData::Table IMasterData::LoadDownloaded(const RowClass& row, const std::string& path) const {
    if (loading->isLocal) return nullptr;
    if (!loading->Bases) {
        GDebug::Error.LogFormat("Not Find Master Base Scriptable Object.   Type :{0}, FilePath:{1}",
                                row.description.name, path);
        return nullptr;
    }
    // Downloaded tables are found by the name of the row type; the path serves only the log.
    const auto csv = loading->Bases->GetList(row.description.name);
    return csv ? Read(row, "the downloaded " + path, *csv) : nullptr;
}

IMasterData::Table IMasterData::Load(const RowClass& row, const std::string& path) const {
    // Null covers a local source, missing bases, a missing table and an unreadable one alike, and
    // each leads on to the file.
    if (auto downloaded = LoadDownloaded(row, path)) return downloaded;
    const auto file = ZQ::ReadTableFile(path);
    if (file.state != engine::FileState::There) GDebug::Error.Log("Not Find Csv.  ---> Path : " + path);
    auto table = Read(row, path, file.text);
    // The caller gets an empty table rather than null when the file cannot be read either.
    return table ? std::move(table) : std::make_unique<const MasterTable>(row, "");
}

const MasterTable* IMasterData::GetTable(const engine::Description& row) const {
    // The key is the address of the description, so an equal copy would not be found. The table
    // stays owned by `tables`, and callers must expect null.
    const auto found = tables.find(&row);
    if (found != tables.end()) return found->second.get();
    GDebug::Error.LogFormat("Not Find Master.  Name : {0}", row.name);
    return nullptr;
}

}  // namespace Lumeria::IMaster
