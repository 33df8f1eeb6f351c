/*
 * Hands out files from below a folder and composes a platform's manifest at the moment it is asked
 * for. Read tells the two apart by the path, Manifest lists the platform's files, and Know
 * supplies their hashes, computing one anew only when the file's time or size has changed. The
 * remembered hashes are shared between calls, so Manifest holds the mutex while it works with
 * them.
 */
#include "standin/server/Content.h"

#include <nlohmann/json.hpp>

#include "engine/core/Files.h"
#include "standin/server/Secret.h"

namespace standin {

namespace fs = std::filesystem;
using Ordered = nlohmann::ordered_json;

static constexpr std::string_view manifest = "Manifest.config";

std::optional<std::string> Content::Read(const std::string& path) {
    // The added slashes let one pattern find "..", "../a" and "a/..", while a name such as "a..b"
    // passes.
    if (path.starts_with('/') || ("/" + path + "/").find("/../") != path.npos) return std::nullopt;
    const std::size_t slash = std::min(path.find('/'), path.size());
    // Only a manifest directly below the first folder is composed; "Android/x/Manifest.config" is
    // read like other files. Without a slash the rest is empty and does not match.
    if (path.substr(std::min(slash + 1, path.size())) == manifest) return Manifest(path.substr(0, slash));
    // Comes after the manifest, which is answered even without a folder.
    if (folder.empty()) return std::nullopt;
    engine::FileContent file = engine::ReadFile(folder + "/" + path);
    if (file.state != engine::FileState::There) return std::nullopt;
    return std::move(file.text);
}

// The caller must hold the mutex. The reference stays valid when more files are added, since a
// std::map does not move its entries.
const Content::Known& Content::Know(const fs::path& file) {
    Known& entry = known[file];
    const Known now{fs::last_write_time(file), fs::file_size(file), {}};
    if (entry.hash.empty() || entry.changed != now.changed || entry.size != now.size)
        entry = {now.changed, now.size, Digest(engine::ReadFile(file).text)};
    return entry;
}

std::string Content::Manifest(const std::string& platform) {
    Ordered entries = Ordered::array();
    const std::lock_guard lock(mutex);
    const std::string store = folder + "/" + platform;
    for (const std::string& name : folder.empty() ? std::vector<std::string>() : engine::ListFiles(store, true)) {
        if (name == manifest || !fs::is_regular_file(store + "/" + name)) continue;
        const Known& file = Know(store + "/" + name);
        entries.push_back({{"Name", name},
                           {"NameKey", ""},
                           {"AppVersion", ""},
                           {"Hash", file.hash},
                           {"LocalHash", ""},
                           {"Size", file.size},
                           {"Index", entries.size()},
                           {"GroupId", 0},
                           {"language", 0}});
    }
    const std::string hash = entries.empty() ? "" : Digest(entries.dump(4));
    return Ordered{{"Hash", hash}, {"ContentDetails", entries}}.dump();
}

}  // namespace standin
