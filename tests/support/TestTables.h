// Master tables that a test writes itself; all others are missing.
#pragma once
#include <cstdlib>
#include <initializer_list>
#include <string>
#include <utility>

#include "engine/core/App.h"
#include "engine/core/Files.h"
#include "master/MasterDataManage.h"

class TestTables {
  public:
    // Each by its short name ("goods") and its CSV text.
    explicit TestTables(std::initializer_list<std::pair<std::string, std::string>> tables) {
        char name[] = "/tmp/tables.XXXXXX";
        folder = mkdtemp(name);
        engine::The<engine::Folders>().resources = folder;
        engine::MakeFolders(folder + "/MasterCsvs");
        for (auto& [table, csv] : tables) engine::WriteFile(folder + "/MasterCsvs/m_zq_" + table + ".csv", csv);
        MasterDataManage::InitAllCSV(true);
    }
    TestTables(const TestTables&) = delete;
    ~TestTables() { engine::DeleteFolder(folder); }

  private:
    std::string folder;
};
