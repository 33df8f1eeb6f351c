/*
 * Holds one list of bundles as an object that is not altered after it is built. Text enters
 * through Create, whose constructor call checks the entries and builds two indexes: places, from
 * stored name to position, and cipherNames, from plain name to stored one. Both With overloads
 * copy the list and pass through the same constructor, so a changed list is checked and indexed
 * anew. A bad entry throws there; Create catches that, With lets it through.
 */
#include "content/assets/AssetBundleManifestConfig.h"

#include <algorithm>
#include <stdexcept>

#include "content/assets/AssetBundleConfig.h"
#include "content/io/Cipher.h"
#include "frame/json/Json.h"
#include "frame/log/GDebug.h"

using GameEngine::GameJson::Json;

namespace Nuvo {

DESCRIBE(AssetBundleContentDetail, Name, NameKey, AppVersion, Hash, LocalHash, Size, Index, GroupId, language)
DESCRIBE(AssetBundleContent, Hash, ContentDetails)

// Whether a file of that name lies in the store, and is none that the store itself writes.
static bool IsSafe(const std::string& name) {
    if (name.empty() || name.size() > 1000 || name == AssetBundleConfig::ManifestName || name.ends_with(".new"))
        return false;
    // The bytes are compared unsigned; as signed chars, the bytes of UTF-8 letters would be
    // negative and count as control characters.
    if (std::ranges::any_of(name, [](unsigned char c) { return c < ' ' || c == '\\' || c == 127; })) return false;
    // With <= the loop also sees the empty part behind a last slash: "a/" gives "a", then "" at
    // position 2, and is refused.
    for (std::size_t at = 0; at <= name.size();) {
        const std::size_t end = std::min(name.find('/', at), name.size());
        const auto part = std::string_view(name).substr(at, end - at);
        if (part.empty() || part == "." || part == "..") return false;
        at = end + 1;
    }
    return true;
}

AssetBundleManifestConfig::AssetBundleManifestConfig(AssetBundleContent c) : content(std::move(c)) {
    for (auto& entry : content.ContentDetails) {
        if (!IsSafe(entry.Name)) throw std::runtime_error("not a name for a file: " + entry.Name);
        if (entry.Size < 0) throw std::runtime_error("not a size: " + std::to_string(entry.Size));
        // The size before insertion is the entry's index, because each entry before it was
        // inserted or ended the construction.
        if (!places.emplace(entry.Name, places.size()).second) throw std::runtime_error("listed twice: " + entry.Name);
        if (entry.NameKey.empty()) continue;
        // A name that does not decipher gets no entry here; it is still found by its stored name.
        if (auto plain = IO::Cipher::AES::Decrypt(entry.Name, entry.NameKey)) cipherNames[*plain] = entry.Name;
    }
}

ManifestPtr AssetBundleManifestConfig::Create(std::string_view bytes) try {
    auto content = Json::ToObject<AssetBundleContent>(bytes);
    if (!content) throw std::runtime_error("it is empty");
    // The constructor is private, so std::make_shared could not call it.
    return ManifestPtr(new AssetBundleManifestConfig(std::move(*content)));
} catch (const std::exception& e) {
    GDebug::Error.LogFormat("A list of bundles cannot be used: {0}", e.what());
    return nullptr;
}

std::string AssetBundleManifestConfig::Write() const { return Json::ToJson(content); }

const AssetBundleContentDetail* AssetBundleManifestConfig::Find(const std::string& name) const {
    const auto found = places.find(name);
    // Points into this manifest's list, so the manifest must be kept while the result is used.
    return found == places.end() ? nullptr : &content.ContentDetails[found->second];
}

// May return the argument itself, so the result lasts no longer than the string passed in.
const std::string& AssetBundleManifestConfig::ToAssetBundleFilePath(const std::string& bundleName) const {
    const auto found = cipherNames.find(bundleName);
    return found == cipherNames.end() ? bundleName : found->second;
}

ManifestPtr AssetBundleManifestConfig::With(AssetBundleContentDetail installed) const {
    // The hash of the whole stays the old one, so a half-finished update still differs from the
    // server's version.
    installed.LocalHash = installed.Hash;
    auto entries = *content.ContentDetails;
    if (const auto found = places.find(installed.Name); found != places.end())
        entries[found->second] = std::move(installed);
    else
        entries.push_back(std::move(installed));
    return ManifestPtr(new AssetBundleManifestConfig({content.Hash, std::move(entries)}));
}

ManifestPtr AssetBundleManifestConfig::With(const std::string& hash) const {
    return ManifestPtr(new AssetBundleManifestConfig({hash, content.ContentDetails}));
}

}  // namespace Nuvo
