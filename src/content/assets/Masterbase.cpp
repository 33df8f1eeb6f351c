/*
 * Loads the master tables from an installed asset: its bytes are opened as a bundle in memory, and
 * missing or unusable bytes both end in the log line and null.
 */
#include "content/assets/Masterbase.h"

#include "content/assets/AssetBundleManager.h"
#include "frame/log/GDebug.h"

std::shared_ptr<const Lumeria::IMaster::IMasterbase> Nuvo::Masterbase::Load(const std::string& path) {
    auto bytes = AssetBundleManager::Load(path);
    auto tables = bytes ? AssetBundle::Open(OpenText(std::move(*bytes))) : nullptr;
    if (tables) return std::make_shared<Masterbase>(std::move(tables));
    GDebug::Fatal.LogFormat("AssetBundleが読み込めませんでした Type : {0}, AssetPath : {1}", "Masterbase", path);
    return nullptr;
}
