/*
 * Finds the bundle that holds an asset, opens it after the bundles it depends on, and enters the
 * decoded asset in the AssetManager's registry. InitManifest just notes where things lie; the
 * manifest and the path mapping are opened by the first question that needs them. Open bundles are
 * kept in gameABDic, where useCount and abReferences decide when UnloadAsset may close one. The
 * async loads share that map across frames, so they check after a wait whether their entry is
 * still there.
 */
#include "content/gameassets/AssetBundleManager.h"

#include "content/gameassets/AssetManager.h"
#include "engine/core/Files.h"
#include "frame/files/FileFormats.h"
#include "frame/files/FileManage.h"
#include "frame/json/Json.h"
#include "frame/log/Debuger.h"

namespace GameEngine::Res {

using AssetPathSuffixFactory::AddSuffix;

// Without a slash rfind gives npos, and npos + 1 is 0, so the whole string is the name.
static std::string NameOf(const std::string& assetPath) { return assetPath.substr(assetPath.rfind('/') + 1); }
// Looks at the last part alone: v1.2/data has no extension.
static bool HasExtension(const std::string& assetPath) { return NameOf(assetPath).find('.') != std::string::npos; }
// Keys of gameABDic end in .ab, so lookups by a name that may lack it go through here.
static std::string FileNameOf(const std::string& name) { return name.ends_with(".ab") ? name : name + ".ab"; }

// The bundle is asked by the last part of the path, so within one bundle that part has to be
// unique.
std::optional<AssetObject> GameAssetBundle::LoadAsset(const std::string& assetPath, EAssetType type) const {
    auto bytes = ABData ? ABData->Read(NameOf(assetPath)) : std::nullopt;
    return bytes ? DecodeAsset(type, assetPath, std::move(*bytes)) : std::nullopt;
}

std::vector<AssetObject> GameAssetBundle::LoadAllAssets(EAssetType type) const {
    std::vector<AssetObject> all;
    if (!ABData) return all;
    // A name fits the type when AddSuffix has nothing to add. Types without a suffix of their own
    // fit every name, and there decoding decides.
    for (auto& name : ABData->Names())
        if (auto object = AddSuffix(name, type) == name ? LoadAsset(name, type) : std::nullopt)
            all.push_back(std::move(*object));
    return all;
}

// ---- the store's own documents ----

template <class T>
static std::shared_ptr<T> ReadDocument(const BundleCache::BundlePtr& bundle, const char* name) {
    // A missing bundle or document gives null quietly; one that cannot be read gives null and a
    // line in the log.
    try {
        const auto text = bundle ? bundle->Read(name) : std::nullopt;
        return text ? GameJson::Json::ToObject<T>(*text) : nullptr;
    } catch (const std::exception& e) {
        Debuger::LogErrorFormat("{0}: {1}", name, e.what());
        return nullptr;
    }
}

void AssetBundleManager::InitManifest(std::string manifestName, std::string ABSavePath, std::string url, bool local) {
    // Once the manifest has been read, a second call changes nothing. Until then it replaces the
    // earlier settings.
    if (isInit && ABManifest) return;
    UnloadAllAB();
    mManifestName = std::move(manifestName), mABSavePath = std::move(ABSavePath), abUrl = std::move(url);
    isInit = true, isLoadLocal = local;
}

void AssetBundleManager::InitManifest() {
    // After any earlier InitManifest this changes nothing, so it cannot switch a store with
    // bundles over to built-in content.
    if (!std::exchange(isInit, true)) isLoadLocal = true;
}

void AssetBundleManager::InitABManifest() {
    if (ABManifest || mManifestName.empty()) return;
    const auto bundle = LoadFromFile(mManifestName);
    if (bundle) ABManifest = ReadDocument<AssetBundleManifest>(bundle->ABData, "AssetBundleManifest");
    // The document has been read out by now, so its bundle need not stay open. After a failure
    // ABManifest is still null, and the next call tries again.
    gameABDic.erase(FileNameOf(mManifestName));
}

void AssetBundleManager::CheckInit(const std::string& message) {
    if (!isInit)
        throw std::logic_error("GameManager not initialized, please call InitManifest method initialized。" + message);
    InitABManifest();
    // Without a manifest the mapping is not tried either, and questions about bundles get empty
    // answers.
    if (!ABManifest) return Debuger::Log("init manifest error ." + message);
    if (mapping) return;
    if (const auto bundle = LoadFromFile(assetmappingabPath))
        mapping = ReadDocument<AssetMappingAB>(bundle->ABData, "AssetMappingAB");
    if (!mapping) Debuger::LogError("not find AssetMappingAB");
}

const AssetBundleManifest::Bundle* AssetBundleManager::Listed(const std::string& name) const {
    if (!ABManifest) return nullptr;
    const auto found = ABManifest->bundles.find(name);
    // An entry with an empty hash counts as not listed. The pointer leads into ABManifest and is
    // good as long as that is kept.
    return found == ABManifest->bundles.end() || found->second.hash.empty() ? nullptr : &found->second;
}

// ---- questions ----

std::string AssetBundleManager::GetAssetBundleNameByAssetPath(const std::string& assetPath) {
    CheckInit(assetPath);
    return ABManifest && mapping ? mapping->GetABPath(assetPath) : "";
}

std::string AssetBundleManager::GetABHashByABName(const std::string& assetBundleName) {
    CheckInit(assetBundleName);
    // CheckInit has to come first, as it may be what opens the manifest that Listed searches.
    const auto* listed = Listed(assetBundleName);
    return listed ? listed->hash : "";
}

std::string AssetBundleManager::GetABHashByAssetPath(const std::string& assetPath) {
    return GetABHashByABName(GetAssetBundleNameByAssetPath(assetPath));
}

bool AssetBundleManager::ExistsAssetBundleByABName(const std::string& assetBundleName) const {
    // The name is checked before it is joined to the folder, so that it cannot lead out of it.
    return IO::FileManage::StaysInside(assetBundleName) && engine::FileExists(mABSavePath + "/" + assetBundleName);
}

bool AssetBundleManager::ExistsAssetBundleByAssetPath(const std::string& assetPath) {
    return ExistsAssetBundleByABName(GetAssetBundleNameByAssetPath(assetPath));
}

const GameAssetBundle* AssetBundleManager::Find(const std::string& assetBundleName) const {
    const auto found = gameABDic.find(FileNameOf(assetBundleName));
    return found == gameABDic.end() ? nullptr : found->second.get();
}

// ---- opening bundles ----

// What the bundle needs, each once, and then itself. Nothing for one that the manifest does not list.
std::vector<std::string> AssetBundleManager::InOrderOfLoading(const std::string& name) const {
    std::vector<std::string> order;
    std::set<std::string> seen;
    const auto visit = [&](auto& self, const std::string& next) -> void {
        const auto* listed = Listed(next);
        // Marking a name before its dependencies are visited ends the walk even when bundles need
        // each other in a circle.
        if (!listed || !seen.insert(next).second) return;
        // If a needs b and c, and b needs c, the order is c, b, a. Callers rely on the wanted
        // bundle being last.
        for (auto& dependency : listed->dependencies) self(self, dependency);
        order.push_back(next);
    };
    visit(visit, name);
    return order;
}

// Both sides must be open to be linked, so this runs after a whole group has been loaded. The
// references are sets, so going over all bundles again adds nothing twice.
void AssetBundleManager::NoteReferences() {
    for (auto& [name, bundle] : gameABDic)
        if (const auto* listed = bundle->ABData ? Listed(name) : nullptr)
            for (auto& dependency : listed->dependencies)
                if (const auto found = gameABDic.find(dependency); found != gameABDic.end())
                    found->second->abReferences.insert(name);
}

// Tells a developer which bundles a stretch of play needs.
void AssetBundleManager::NoteLoad(const std::string& name) const {
    using namespace IO::FileManage;
    if (Debuger::enabled()) AppendAllText(AssetsPathFormat("tutorial.txt"), mABSavePath + "/" + name + "\n");
}

BundleCache::BundlePtr AssetBundleManager::OpenFile(const std::string& name) const {
    auto file = ExistsAssetBundleByABName(name) ? Nuvo::OpenFile(mABSavePath + "/" + name) : nullptr;
    if (file) return Nuvo::AssetBundle::Open(std::move(file));
    Debuger::LogError("Not find AB:" + mABSavePath + "/" + name);
    return nullptr;
}

AssetBundleManager::BundlePtr AssetBundleManager::LoadFromFile(const std::string& bundleName) {
    const std::string name = FileNameOf(bundleName);
    if (const auto found = gameABDic.find(name); found != gameABDic.end()) return found->second;
    auto data = OpenFile(name);
    if (!data) return nullptr;
    NoteLoad(name);
    // An entry is made after the file has opened, so a failed load leaves none behind and can be
    // tried again.
    return gameABDic[name] = std::make_shared<GameAssetBundle>(GameAssetBundle{std::move(data)});
}

Task<AssetBundleManager::BundlePtr> AssetBundleManager::LoadFromFileAsync(std::string bundleName) {
    const std::string name = FileNameOf(bundleName);
    const auto* listed = Listed(bundleName);
    if (!listed) co_return nullptr;
    // Copied, because UnloadAllAB may drop the manifest during the wait below, and `listed` with
    // it.
    const std::string hash = listed->hash;
    // The empty entry goes in before the wait, so that a second load of the same bundle finds it
    // and does not fetch again.
    const auto [place, isNew] = gameABDic.try_emplace(name, std::make_shared<GameAssetBundle>());
    // A pointer of its own keeps the bundle alive if the map drops it meanwhile.
    const BundlePtr bundle = place->second;
    // Compares the object and not just the name, since after an unload another load may have put a
    // new entry there.
    const auto isListed = [&] { return Find(name) == bundle.get(); };
    if (isNew) {
        NoteLoad(name);
        try {
            bundle->ABData = co_await BundleCache::Load(name, hash, abUrl + "/" + name);
        } catch (const std::runtime_error& e) {
            Debuger::LogErrorFormat("{0}/{1}\n{2}\n{3}", mABSavePath, name, hash, e.what());
            // Removing the entry also ends the wait of other loads below, which then return null.
            if (isListed()) gameABDic.erase(name);
        }
    }
    while (isListed() && !bundle->ABData) co_await engine::Frames{1};  // another load is fetching it
    // A bundle that was unloaded during the wait is not handed out, even if its bytes have come.
    co_return isListed() ? bundle : nullptr;
}

Task<AssetBundleManager::BundlePtr> AssetBundleManager::LoadWithDependenciesAsync(std::string name) {
    BundlePtr bundle;
    const auto order = InOrderOfLoading(name);
    for (auto& next : order) {
        bundle = co_await LoadFromFileAsync(next);
        // A missing dependency does not stop the load. The result is that of the last name, the
        // wanted bundle.
        if (!bundle && next != name) Debuger::LogError("the ab " + next + " was not present in the " + name);
    }
    NoteReferences();
    co_return bundle;
}

void AssetBundleManager::AddAssetBundle(BundleCache::BundlePtr ab, const std::string& path) {
    if (!ab) return engine::Report(engine::Severity::Error, path + " is null.");
    // An entry already under that path stays, and the new bundle is dropped. Lookups add .ab, so
    // the path should end in it.
    gameABDic.try_emplace(path, std::make_shared<GameAssetBundle>(GameAssetBundle{std::move(ab)}));
    // NoteReferences reads dependencies from the manifest, so it is opened first if it can be.
    InitABManifest();
    NoteReferences();
}

// ---- assets ----

GameAssetPtr AssetBundleManager::TakeLocal(const std::string& path, EAssetType type, bool isForceLocal) {
    if (!isLoadLocal && !isForceLocal) return nullptr;
    bool isContains = false;
    if (auto object = LoadLocalAsset(type, path))
        return AssetManager::GetInstance().Add(std::move(*object), type, path, true, isContains);
    Debuger::LogWarning("No find " + path.substr(0, path.rfind('.')) + " in the local res.");
    return nullptr;
}

GameAssetPtr AssetBundleManager::Take(const BundlePtr& bundle, const std::string& path, EAssetType type) {
    auto object = bundle ? bundle->LoadAsset(path, type) : std::nullopt;
    if (!object) {
        Debuger::LogWarning("No find " + NameOf(path) + " ab:" + (mapping ? mapping->GetABPath(path) : ""));
        return nullptr;
    }
    bool isContains = false;
    auto asset = AssetManager::GetInstance().Add(std::move(*object), type, path, false, isContains);
    // Counted when the registry had no such entry yet, so loading an asset twice takes one use,
    // and one UnloadAsset gives it back.
    if (!isContains) ++bundle->useCount;
    return asset;
}

GameAssetPtr AssetBundleManager::LoadAsset(std::string assetPath, EAssetType type, bool isForceLocal) {
    const std::string path = AddSuffix(std::move(assetPath), type);
    // Comes before anything that calls CheckInit, so known assets are given out even without an
    // InitManifest.
    if (auto known = AssetManager::GetInstance().Get(path, type)) return known;
    if (!HasExtension(path)) return nullptr;
    if (auto local = TakeLocal(path, type, isForceLocal)) return local;
    BundlePtr bundle;
    // Each round overwrites `bundle`, which leaves the last one, the asset's own. An unlisted name
    // gives no rounds and so null.
    for (auto& name : InOrderOfLoading(GetAssetBundleNameByAssetPath(path))) bundle = LoadFromFile(name);
    NoteReferences();
    return Take(bundle, path, type);
}

Task<GameAssetPtr> AssetBundleManager::LoadAssetAsync(std::string assetPath, EAssetType type, bool isForceLocal) {
    const std::string path = AddSuffix(std::move(assetPath), type);
    const auto known = [&] { return AssetManager::GetInstance().Get(path, type); };
    if (known()) co_return known();
    if (!HasExtension(path)) {
        Debuger::LogWarning("No find " + path);
        co_return nullptr;
    }
    // This copy raises the use count that isLoading looks at, and goes away with the coroutine
    // however it ends.
    const auto running = loads;
    co_await engine::Frames{1};
    // Another load may have entered the asset during the frame.
    if (known()) co_return known();
    if (auto local = TakeLocal(path, type, isForceLocal)) co_return local;
    const auto bundle = co_await LoadWithDependenciesAsync(GetAssetBundleNameByAssetPath(path));
    // Asked again after the wait, so that two loads of one asset do not both decode it.
    co_return known() ? known() : Take(bundle, path, type);
}

Task<Document> AssetBundleManager::LoadSceneAbAsync(std::string scenePath) {
    if (isLoadLocal) co_return nullptr;
    const auto running = loads;
    const auto bundle = co_await LoadWithDependenciesAsync(GetAssetBundleNameByAssetPath(scenePath));
    // ScriptableObject leaves the bytes as they are, so the variant holds a Document. The scene
    // gets no registry entry and adds nothing to useCount.
    const auto document = bundle ? bundle->LoadAsset(scenePath, EAssetType::ScriptableObject) : std::nullopt;
    co_return document ? std::get<Document>(*document) : nullptr;
}

// ---- closing bundles ----

void AssetBundleManager::UnloadAsset(const std::string& assetPath) {
    if (!isInit) return;
    const std::string name = GetAssetBundleNameByAssetPath(assetPath);
    const auto found = gameABDic.find(FileNameOf(name));
    if (found == gameABDic.end()) return;
    GameAssetBundle& bundle = *found->second;
    // Stops at 0, as bundles opened merely as dependencies have no uses to give back.
    bundle.useCount = std::max(bundle.useCount - 1, 0);
    // The bundle stays while entries or open bundles need it. The registry's own entry is not
    // touched here.
    if (bundle.useCount > 0 || !bundle.abReferences.empty()) return;
    Debuger::Log("Unload AB:" + name + "_True");
    gameABDic.erase(found);
    const auto* listed = Listed(name);
    if (!listed) return;
    for (auto& dependency : listed->dependencies)
        if (const auto needed = gameABDic.find(dependency); needed != gameABDic.end()) {
            // If a and b both need c, closing a leaves b in c's references and c stays open;
            // closing b empties them, and c can go.
            needed->second->abReferences.erase(name);
            // Where the map lists bundles by their own names, one that nobody else uses goes too.
            if (needed->second->useCount == 0 && mapping->GetABPath(dependency) == dependency) UnloadAsset(dependency);
        }
}

void AssetBundleManager::UnloadAllAB() {
    for (auto& [name, bundle] : gameABDic) Debuger::Log("Unload AB:" + name + "_True");
    gameABDic.clear();
    // isInit and the manifest's name are kept, so the next question opens the manifest anew.
    ABManifest = nullptr, mapping = nullptr;
    AssetManager::GetInstance().ForgetBundled();
}

}  // namespace GameEngine::Res
