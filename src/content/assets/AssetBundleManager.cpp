/*
 * Serves assets from the installed bundles, as listed by the local manifest. A load turns the
 * asset path into a bundle name, and OpenBundle finds that bundle in the cache or opens it
 * together with those it needs. Each cache entry counts its holders and notes the frame of its
 * last use, and CloseUnused goes by both. Whenever the content's hash changes, Install drops the
 * opened files and the dependency table, so that both are read anew.
 */
#include "content/assets/AssetBundleManager.h"

#include "content/assets/AssetBundleConfig.h"
#include "content/io/SeekableAesStream.h"
#include "engine/core/Json.h"
#include "frame/log/GDebug.h"

namespace Nuvo {

using engine::FileState;

static std::string FileIn(const std::string& name) { return AssetBundleConfig::PATH::Save() + "/" + name; }

AssetBundleManager::AssetBundleManager() {
    ReadConfig();
    // Closing erases cache entries, so it waits for the loop's end and does not run in the middle
    // of a load that still uses one.
    engine::The<engine::Loop>().end.Connect(scope, [this] { CloseUnused(); });
}

std::string AssetBundleManager::AssetBundleHash() {
    auto& manifest = Instance().manifest;
    return manifest ? manifest->Hash() : std::string();
}

void AssetBundleManager::CacheClearAssetBundle() {
    auto& manager = Instance();
    // Held across the deletion, so that nobody who takes the same lock to write can put files into
    // a folder that is being removed.
    const std::lock_guard hold(*manager.writing);
    ++manager.writing->deletions;
    engine::DeleteFolder(AssetBundleConfig::PATH::Save());
    manager.Install(nullptr);
}

void AssetBundleManager::ReadConfig() {
    const std::string path = FileIn(AssetBundleConfig::ManifestName);
    const auto file = engine::ReadFile(path);
    if (file.state != FileState::There) GDebug::Info.Log("Not Find Local Manifest. -- " + path);
    Install(file.state == FileState::There ? AssetBundleManifestConfig::Create(file.text) : nullptr);
}

void AssetBundleManager::Install(ManifestPtr now) {
    const std::string before = manifest ? manifest->Hash() : std::string();
    manifest = std::move(now);
    // With an equal hash the new manifest is kept, but open bundles stay open and nobody is
    // notified.
    if ((manifest ? manifest->Hash() : std::string()) == before) return;
    // Only the Target goes; the entry stays with its RefCounter, so holds taken before the change
    // still match their later Unload.
    for (auto& [name, heap] : open) heap.Target = nullptr;  // opened again when next used
    dependencies.reset();
    // Sent last, so that listeners who load at once already get the new content.
    changed.Emit();
}

// ---- bundles ----

std::string AssetBundleManager::ToAssetBundleName(const std::string& assetsPath) {
    std::string name = assetsPath.substr(0, std::min(assetsPath.rfind('/'), assetsPath.size()));
    if (assetsPath.find('/') == assetsPath.npos) name.clear();
    for (char& c : name)
        if (c >= 'A' && c <= 'Z') c = char(c - 'A' + 'a');
    // Only a dot in the last folder counts: "Data/Set.bin/x.txt" gives "data/set.bin", but
    // "Data/Set/x.txt" gives "data/set.ab". A path without a slash ends up as ".ab".
    const bool hasExtension = name.find('.', name.rfind('/') + 1) != name.npos;
    return hasExtension ? name : name + "." + AssetBundleConfig::Variant;
}

std::shared_ptr<AssetBundle> AssetBundleManager::OpenFileOf(const std::string& name) const {
    // Needs a manifest; both ways in here, OpenBundle and AllLoadDependencies, test for one first.
    const std::string& stored = manifest->ToAssetBundleFilePath(name);
    if (!manifest->Find(stored)) return nullptr;
    auto file = OpenFile(FileIn(stored));
    if (file && AssetBundleConfig::IsCipher()) {
        GDebug::Log("暗号化を行なっている");
        // The stream gets the bundle's name as asked for, not the stored file name.
        file = std::make_unique<IO::SeekableAesStream>(std::move(file), AssetBundleConfig::PassWord(), name);
    }
    auto bundle = AssetBundle::Open(std::move(file));
    if (!bundle) GDebug::Error.Log("AssetBundle が存在しません - " + FileIn(stored));
    return bundle;
}

AssetBundleManager::AssetBundleHeap* AssetBundleManager::OpenBundle(const std::string& name) {
    if (!manifest) return nullptr;
    auto found = open.find(name);
    // An entry without a Target is one that Install emptied; it is filled again in place.
    if (found == open.end() || !found->second.Target) {
        auto bundle = OpenFileOf(name);
        if (!bundle) return nullptr;
        const bool isNew = found == open.end();
        if (isNew) found = open.try_emplace(name).first;  // before those it needs, which may need it too
        // Set before the needed bundles are opened: if A needs B and B needs A, B finds A ready
        // and the recursion stops.
        found->second.Target = std::move(bundle);
        GDebug::Log("AssetBundleをキャッシュしました -- " + name);
        // Only a new entry takes holds on the bundles it needs; doing so again on a reopening
        // would count them twice.
        if (isNew)
            for (auto& needed : AllLoadDependencies(name))
                if (auto* heap = needed == name ? nullptr : OpenBundle(needed)) {
                    ++heap->RefCounter;
                    // Only those that could be opened are noted, because CloseUnused gives back
                    // one hold for each name in this list.
                    found->second.dependencies.push_back(needed);
                }
    }
    found->second.LastGetingFrame = engine::The<engine::Clock>().Frame();
    return &found->second;
}

void AssetBundleManager::ReadDependencies() {
    GDebug::Important.Log("Manifestが読み込まれていないため読み込みます");
    // Created before anything can fail, so a missing or broken list leaves an empty table and is
    // not read again on every call.
    dependencies.emplace();
    const auto bundle = OpenFileOf(AssetBundleConfig::Platform);
    const auto text = bundle ? bundle->Read("AssetBundleManifest") : std::nullopt;
    if (!text) return GDebug::Important.Log("Manifestが存在しません");
    try {
        const auto json = engine::Json::Parse(*text);
        for (auto& [name, needed] : json.Members())
            for (auto& other : needed.Items()) (*dependencies)[name].push_back(other.Text());
        GDebug::Important.Log("Manifestを設定しました");
    } catch (const engine::JsonError& e) {
        GDebug::Exception.Log(e);
    }
}

std::vector<std::string> AssetBundleManager::AllLoadDependencies(const std::string& assetBundleName) {
    if (!manifest) {
        GDebug::Important.Log("ManifestConfigが存在しません");
        return {};
    }
    if (!dependencies) ReadDependencies();
    const auto found = dependencies->find(assetBundleName);
    if (found == dependencies->end()) GDebug::Important.LogFormat("{0} -- Dependeciesはありません", assetBundleName);
    // The names are returned as listed, without following them further; OpenBundle does that by
    // calling itself.
    return found == dependencies->end() ? std::vector<std::string>() : found->second;
}

void AssetBundleManager::CloseUnused() {
    const auto now = engine::The<engine::Clock>().Frame();
    for (auto i = open.begin(); i != open.end();) {
        // A bundle last used in frame 100 and held by nobody stays through frame 279 and is closed
        // in frame 280.
        if (i->second.RefCounter > 0 || now < i->second.LastGetingFrame + CacheFrame) {
            ++i;
            continue;
        }
        // Giving back these holds can free the needed bundles in turn, in this pass or the next,
        // depending on their place in the map.
        for (auto& name : i->second.dependencies)
            if (const auto needed = open.find(name); needed != open.end()) --needed->second.RefCounter;
        i = open.erase(i);
    }
}

std::optional<std::string> AssetBundleManager::Load(const std::string& assetsPath) {
    auto* heap = Instance().OpenBundle(ToAssetBundleName(assetsPath));
    // Without a slash, rfind gives npos, and adding 1 makes it 0, so the whole path is the file
    // name. Loading takes no hold on the bundle.
    return heap ? heap->Target->Read(assetsPath.substr(assetsPath.rfind('/') + 1)) : std::nullopt;
}

bool AssetBundleManager::LoadAssetBundle(const std::string& assetBundleName) {
    auto* heap = Instance().OpenBundle(assetBundleName);
    // Each call that succeeds adds a hold and needs an Unload of its own.
    if (heap) ++heap->RefCounter;
    return heap;
}

// Gives back one hold and leaves the closing to CloseUnused. An unknown name or a count already at
// 0 is passed over, so the count never turns negative here.
void AssetBundleManager::Unload(const std::string& assetBundleName) {
    auto& open = Instance().open;
    if (const auto found = open.find(assetBundleName); found != open.end() && found->second.RefCounter > 0)
        --found->second.RefCounter;
}

}  // namespace Nuvo
