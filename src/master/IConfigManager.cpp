/*
 * Merges two configuration tables into one map of texts and answers lookups from it. Init must run
 * after the master tables are loaded, and again whenever newer ones should count; Get reads the
 * same shared Values and hands out copies.
 */
#include "master/IConfigManager.h"

#include "frame/log/GDebug.h"
#include "master/ConfigRows.h"
#include "master/IMasterDataManager.h"

namespace Lumeria::IMaster::Config {

namespace {
struct Values {
    bool initialized = false;
    std::unordered_map<std::string, std::string> m_Config;
};
}  // namespace

template <class T>
static void Add(Values& values) {
    for (auto& row : IMasterDataManager::GetList<T>()) {
        // `try_emplace` leaves an existing entry alone, so the old value can still be logged
        // before the row replaces it.
        const auto [place, isNew] = values.m_Config.try_emplace(row->key, row->value);
        if (isNew) continue;
        GDebug::Error.LogFormat("Update Config Value : {0},   {1} -> {2}", row->key, place->second, row->value);
        place->second = row->value;
    }
}

void IConfigManager::Init() {
    auto& values = engine::The<Values>();
    // Starts from an empty map, so keys that newer tables dropped do not linger.
    values = {.initialized = true};
    Add<IMaster::IConfig::MGameClientConfig>(values);
    // Comes second so that MGameConfig wins: a key with "10" in the first table and "20" here ends
    // as "20".
    Add<IMaster::IConfig::MGameConfig>(values);
}

std::string IConfigManager::Get(const std::string& key) {
    const auto& values = engine::The<Values>();
    if (!values.initialized) {
        GDebug::Error.Log("Plz Initialize IConfig System.");
        return {};
    }
    const auto found = values.m_Config.find(key);
    if (found != values.m_Config.end()) return found->second;
    GDebug::Log("Not Find Client Config Key. : " + key);
    return {};
}

}  // namespace Lumeria::IMaster::Config
