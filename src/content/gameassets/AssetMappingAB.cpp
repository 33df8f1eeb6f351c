/*
 * Translates the mapping between its stored form, a JSON string of paths and indices, and a map
 * that is parsed at the first use and then kept. Lookups go through that map into abPaths. Save
 * writes the map back and drops it, so the next call parses `data` afresh.
 */
#include "content/gameassets/AssetMappingAB.h"

#include "frame/json/Json.h"
#include "frame/log/Debuger.h"

namespace GameEngine::Res {

using GameJson::Json;

DESCRIBE(AssetMappingAB, abPaths, data)
DESCRIBE(AssetBundleManifest::Bundle, hash, dependencies)
DESCRIBE(AssetBundleManifest, bundles)

std::map<std::string, int>& AssetMappingAB::Mappings() {
    if (mappings) return *mappings;
    // Set to an empty map before parsing, so that text which cannot be read is logged once and
    // then counts as no mappings, instead of being parsed again at each lookup.
    mappings.emplace();
    try {
        if (const auto read = data.empty() ? nullptr : Json::ToObject<std::map<std::string, int>>(data))
            mappings = std::move(*read);
    } catch (const std::exception& e) {
        Debuger::LogErrorFormat("AssetMappingAB: {0}", e.what());
    }
    return *mappings;
}

std::string AssetMappingAB::GetABPath(const std::string& assetPath) {
    const auto found = Mappings().find(assetPath);
    // The cast turns a negative index into a huge one, so the one comparison rejects it along with
    // an index past the end.
    const bool isMapped = found != Mappings().end() && std::size_t(found->second) < abPaths.size();
    return isMapped ? abPaths[std::size_t(found->second)] : "";
}

void AssetMappingAB::Add(const std::string& assetPath, const std::string& abPath) {
    // A listed bundle keeps its index. For a new one the search ends at the old size, which is its
    // place once it is pushed: with two bundles listed, the third gets 2.
    const auto index = std::ranges::find(abPaths, abPath) - abPaths.begin();
    if (index == std::ssize(abPaths)) abPaths.push_back(abPath);
    Mappings().try_emplace(assetPath, int(index));
}

void AssetMappingAB::Save() {
    data = Json::ToJson(Mappings());
    mappings.reset();
}

}  // namespace GameEngine::Res
