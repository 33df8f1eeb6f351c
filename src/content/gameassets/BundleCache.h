// Bundles that were fetched, kept on the device by their name and version.
#pragma once
#include "content/assets/AssetBundle.h"
#include "engine/core/Task.h"

namespace GameEngine::Res::BundleCache {

using BundlePtr = std::shared_ptr<Nuvo::AssetBundle>;

// None when that version is not kept.
BundlePtr Open(const std::string& name, const std::string& hash);
// In place of all other versions. A hash of 32 digits must be the MD5 of the bytes, one of 40 their SHA-1. Throws
// std::runtime_error when they are not what it promises, or no bundle.
BundlePtr Keep(const std::string& name, const std::string& hash, std::string bytes);
// From the cache, or else from the address. Throws std::runtime_error, which says why not.
Task<BundlePtr> Load(std::string name, std::string hash, std::string url);

// Whether the bytes have that digest; a text that is none promises nothing.
bool Matches(std::string_view bytes, std::string hash);

}  // namespace GameEngine::Res::BundleCache
