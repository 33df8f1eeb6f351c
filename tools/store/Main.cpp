// Builds the store of downloadable content from the built-in one, as the game server offers it:
//     store FOLDER
// What is left there from earlier and no longer belongs to it is deleted.
#include <cstdio>
#include <map>
#include <set>

#include "content/assets/AssetBundleConfig.h"
#include "content/assets/AssetBundleManager.h"
#include "engine/core/Json.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "master/TableFile.h"
#include "master/ZQLanguagePaths.h"
#include "master/ZQMasterDataPaths.h"

using namespace Nuvo;
using engine::Json;

namespace {

using Files = std::map<std::string, std::string>;  // contents by name

// Throws rather than returning an empty text for an unreadable file. As main gathers everything
// before Write, such a failure leaves the store folder as it was.
std::string Read(const std::string& path) {
    auto file = engine::ReadFile(path);
    if (file.state != engine::FileState::There) throw std::runtime_error("cannot read " + path);
    return std::move(file.text);
}

// Only a dot in the last part of the path counts: "Images/a.png" gives "Images/a", but "v1.2/a"
// stays whole.
std::string WithoutExtension(const std::string& path) {
    const std::size_t dot = path.rfind('.');
    return dot == path.npos || path.find('/', dot) != path.npos ? path : path.substr(0, dot);
}

// Gathers all content in memory first. The Add methods fill bundles and plain, then Write adds the
// manifest, packs the bundles and brings the folder into line.
class Store {
  public:
    void Add(const std::string& path, std::string content) {
        // emplace doesn't replace an existing entry, so a second file with the same name in the
        // same bundle stops the build. The same path under both roots that main adds counts as
        // such a pair.
        if (!bundles[AssetBundleManager::ToAssetBundleName(path)]
                 .emplace(path.substr(path.rfind('/') + 1), std::move(content))
                 .second)
            throw std::runtime_error("two files differ only in the case of their folders: " + path);
        known[WithoutExtension(path)] = AssetBundleManager::ToAssetBundleName(path);
    }
    // Paths are kept relative to the root, so files from different roots can share a bundle and
    // references don't depend on where the root lies.
    void AddFolder(const std::string& root, std::initializer_list<const char*> folders) {
        for (auto* folder : folders)
            for (auto& name : engine::ListFiles(root + "/" + folder, true)) {
                const std::string path = std::string(folder) + "/" + name;
                Add(path, Read(root + "/" + path));
            }
    }
    // Those that are not built in. They are not packed, as they are played from their files.
    void AddSounds(const std::string& root) {
        for (auto& sound : MasterDataManage::GetList<ZQ::MSoundCue>()) {
            if (sound->is_local) continue;
            const std::string path = "Aural/Sound/" + engine::NameOf(sound->sound_type) + "/" + sound->cue_sheet_path;
            // Both files must exist for each sound. Rows that share a cue sheet just set the same
            // entries again.
            for (auto* ending : {".cues", ".wav"}) plain[path + ending] = Read(root + "/" + path + ending);
        }
    }
    void AddTables(const std::string& path, Lumeria::IMaster::IMasterPaths&& catalogue) {
        Files tables;
        for (auto& [table, file] : catalogue.Files()) {
            auto read = ZQ::ReadTableFile(file);
            if (read.state != engine::FileState::There) throw std::runtime_error("cannot read " + file);
            tables[table] = std::move(read.text);
        }
        // The tables are packed twice: first together into one file, which Add then puts into a
        // bundle like any other file.
        Add(path, AssetBundle::Pack(tables));
    }

    void Write(const std::string& folder) {
        // Must come before the packing loop, so that the manifest is packed as a bundle too.
        bundles[AssetBundleConfig::Platform]["AssetBundleManifest"] = Dependencies();
        // From here on plain holds everything the store should contain, sounds and bundles alike.
        for (auto& [name, files] : bundles) plain[name] = AssetBundle::Pack(files);
        for (auto& [name, content] : plain) {
            const std::string file = folder + "/" + name;
            // Unchanged files are neither rewritten nor counted. The existence test matters for
            // empty content, which the text of a missing file could equal.
            if (engine::ReadFile(file).text == content && engine::FileExists(file)) continue;
            engine::MakeFolders(file.substr(0, file.rfind('/')));
            if (!engine::WriteFile(file, content)) throw std::runtime_error("cannot write " + file);
            ++written;
        }
        // Runs last, so a failed write throws before anything is deleted. Whatever else lies in
        // this folder is lost.
        for (auto& name : engine::ListFiles(folder, true))
            if (!plain.contains(name)) engine::DeleteFile(folder + "/" + name);
        std::printf("%zu files, %d of them new\n", plain.size(), written);
    }

  private:
    // Which bundles the documents of each bundle refer to.
    std::string Dependencies() const {
        Json all = Json::Object();
        for (auto& [name, files] : bundles) {
            std::set<std::string> needed;
            for (auto& [file, content] : files)
                if (file.ends_with(".json")) Collect(Json::Parse(content), needed);
            // A bundle's references to itself are no dependency, and a bundle that needs no other
            // gets no entry.
            needed.erase(name);
            if (!needed.empty()) all.Set(name, Json::Array({needed.begin(), needed.end()}));
        }
        return all.Write();
    }
    // Walks the whole document and tests every text value; member names are not tested.
    void Collect(const Json& json, std::set<std::string>& needed) const {
        // The keys of known have no extension. "Images/a.png" is found only once shortened, while
        // "Images/a.b", meaning a.b.png, is found only as it stands.
        if (json.Is() == Json::Type::Text)
            for (auto& path : {json.Text(), WithoutExtension(json.Text())})
                if (const auto found = known.find(path); found != known.end()) needed.insert(found->second);
        for (auto& item : json.Items()) Collect(item, needed);
        for (auto& [name, value] : json.Members()) Collect(value, needed);
    }

    // The sorted maps give the same order on every run, which helps Write recognise unchanged
    // content.
    std::map<std::string, Files> bundles;
    Files plain;
    std::map<std::string, std::string> known;  // the bundle of each path without its extension
    int written = 0;
};

}  // namespace

int main(int count, char** words) try {
    // A leading dash is refused, so that an option such as --help doesn't become a folder name.
    if (count != 2 || words[1][0] == '-') throw std::runtime_error("usage: store FOLDER");
    engine::App app;
    MasterDataManage::InitAllCSV(true);
    auto& folders = engine::The<engine::Folders>();
    Store store;
    store.AddFolder(folders.resources, {"Prefabs", "Images", "Json", "configs", "Models", "furnitures"});
    store.AddFolder(folders.made, {"Images", "CharacterFaces", "Character3D", "furnitures"});
    store.AddSounds(folders.made);
    store.AddTables("MasterData/ZQMasterbase", ZQ::ZQMasterDataPaths());
    store.AddTables("LanguageData/ZQLanguagebase", ZQ::ZQLanguagePaths());
    // Has to follow every Add call: the manifest covers only what was added, and files not added
    // are deleted. Only the platform's subfolder is touched.
    store.Write(std::string(words[1]) + "/" + AssetBundleConfig::Platform);
} catch (const std::exception& e) {
    std::fprintf(stderr, "%s\n", e.what());
    return 1;
}
