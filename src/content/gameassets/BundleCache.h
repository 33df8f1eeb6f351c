// Bundles that were fetched, kept on the device by their name and version.
#pragma once
#include "content/assets/AssetBundle.h"
#include "engine/core/Task.h"

namespace GameEngine::Res::BundleCache {

using BundlePtr = std::shared_ptr<Nuvo::AssetBundle>;

// Forgets all of them, as every start of the game does.
void Clear();
// None when that version is not kept.
BundlePtr Open(const std::string& name, const std::string& hash);
// In place of all other versions. The hash only names one, however it is made. Throws std::runtime_error when the bytes
// are no bundle.
BundlePtr Keep(const std::string& name, const std::string& hash, std::string bytes);
// From the cache, or else from the address. Throws std::runtime_error, which says why not.
Task<BundlePtr> Load(std::string name, std::string hash, std::string url);

}  // namespace GameEngine::Res::BundleCache
