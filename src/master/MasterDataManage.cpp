/*
 * Loads both catalogues as one generation, so that game data and texts change together, and then
 * sets up the configuration.
 */
#include "master/MasterDataManage.h"

#include "frame/log/GDebug.h"
#include "master/IConfigManager.h"
#include "master/ZQLanguagePaths.h"
#include "master/ZQMasterDataPaths.h"

using namespace Lumeria::IMaster;

void MasterDataManage::InitAllCSV(bool isLocal) {
    GDebug::Editor.Log("Initialize ALL MasterData");
    auto& source = engine::The<MasterbaseSource>();
    // Before the first download there is nothing to look for.
    const bool local = isLocal || !source.IsInstalled();
    auto load = [&](const char* path) { return local ? nullptr : source.Load(path); };
    // Both go into one call, since a second call would replace the first one's tables.
    OnInitManager({{std::make_shared<ZQ::ZQMasterDataPaths>(), load("MasterData/ZQMasterbase"), local},
                   {std::make_shared<ZQ::ZQLanguagePaths>(), load("LanguageData/ZQLanguagebase"), local}});
    // Comes last, so that it runs with the new tables in force.
    Config::IConfigManager::Init();
}
