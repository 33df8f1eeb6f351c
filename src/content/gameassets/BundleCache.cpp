/*
 * Keeps each bundle as one file, named by its hashed version, in a folder named by its hashed
 * name. Load tries that file first and otherwise fetches the bytes for Keep, which checks them,
 * replaces the other versions and opens what it wrote.
 */
#include "content/gameassets/BundleCache.h"

#include "engine/core/Files.h"
#include "engine/device/Http.h"
#include "frame/files/Digest.h"
#include "frame/files/FileManage.h"

namespace GameEngine::Res::BundleCache {

using Nuvo::AssetBundle;
using Nuvo::ByteUtility::Hash;

static std::string Folder() { return engine::The<engine::Folders>().cache + "/Bundles"; }

// Names and hashes come from a server, so neither becomes a path as it is.
static std::string FolderOf(const std::string& name) { return Folder() + "/" + Hash(name); }

void Clear() { engine::DeleteFolder(Folder()); }

BundlePtr Open(const std::string& name, const std::string& hash) {
    auto file = Nuvo::OpenFile(FolderOf(name) + "/" + Hash(hash));
    return file ? AssetBundle::Open(std::move(file)) : nullptr;
}

BundlePtr Keep(const std::string& name, const std::string& hash, std::string bytes) {
    // Opened from memory before the folder is touched, so bytes that are no bundle throw while the
    // version already kept stays in place.
    const auto inMemory = AssetBundle::Open(Nuvo::OpenText(bytes));
    if (!inMemory) throw std::runtime_error("it is no bundle");
    engine::DeleteFolder(FolderOf(name));
    IO::FileManage::WriteAllBytes(FolderOf(name) + "/" + Hash(hash), bytes);
    // The copy read from the file is preferred. If it cannot be opened, the one in memory serves
    // instead.
    const auto kept = Open(name, hash);
    return kept ? kept : inMemory;
}

// The strings are taken by value, because the coroutine reads them again after its wait, when the
// caller's own may have gone.
Task<BundlePtr> Load(std::string name, std::string hash, std::string url) {
    if (const auto kept = Open(name, hash)) co_return kept;
    auto answer = co_await engine::Send({.method = engine::HttpMethod::Get, .url = url, .timeout = 90});
    if (!answer.IsGood()) throw std::runtime_error(answer.error);
    co_return Keep(name, hash, std::move(answer.body));
}

}  // namespace GameEngine::Res::BundleCache
