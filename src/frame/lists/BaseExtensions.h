// Small rules that many features share: wrapping numbers and indexes, and keeping a server's list by its records' ids.
#pragma once
#include <concepts>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/core/Format.h"
#include "engine/core/List.h"
#include "frame/log/GDebug.h"

// What a record offers to be kept by its id. CompareNew takes over the newer data of the same record; OnApiRemove says
// that the server lists it no longer, OnNewFromApi that it does so for the first time.
template <class T>
concept IAPIListItem = requires(T& record, const T& newItem) {
    { record.GetId() } -> std::convertible_to<int>;
    record.CompareNew(newItem);
    record.OnApiRemove();
    record.OnNewFromApi();
};

namespace BaseExtensions {

// Into from..to, both included: with 0 and 4, -1 becomes 4 and 5 becomes 0.
int Wrap(int value, int from, int to);
// Into a range whose ends are the same point: with 0 and 360, -10 becomes 350.
float Wrap(float value, float from, float to);

template <class Items>
auto& LoopGet(Items& items, int index) {
    if (items.size() == 0) throw std::out_of_range("LoopGet on an empty list");
    return items[std::size_t(Wrap(index, 0, int(items.size()) - 1))];
}

// "hh:mm:ss"; whole days are not shown.
inline std::string HMSString(engine::TimeSpan span) { return engine::Format("{0:hh\\:mm\\:ss}", span); }

// Adds the entries whose keys are not there yet.
template <class Map>
Map& AddFrom(Map& map, const Map& added) {
    for (auto& [key, value] : added)
        if (!map.try_emplace(key, value).second)
            GDebug::Error.LogFormat("Can't AddFrom, key {0} already exists (skipping this entry)", key);
    return map;
}

// The kept records that the server still lists, brought up to date, then those that are new. A record that is kept
// stays the same object.
template <IAPIListItem T>
List<std::shared_ptr<T>> CompareAndUpdate(const List<std::shared_ptr<T>>& kept,
                                          const List<std::shared_ptr<T>>& updated) {
    std::unordered_set<int> listed;
    for (auto& item : updated)
        if (item) listed.insert(item->GetId());

    std::vector<std::shared_ptr<T>> result;
    std::unordered_map<int, T*> byId;
    for (auto& item : kept) {
        if (!item) continue;
        if (listed.contains(item->GetId())) {
            result.push_back(item);
            byId.try_emplace(item->GetId(), item.get());
        } else {
            item->OnApiRemove();
        }
    }
    for (auto& item : updated) {
        if (!item) continue;
        if (auto known = byId.find(item->GetId()); known != byId.end()) {
            known->second->CompareNew(*item);
        } else {
            item->OnNewFromApi();
            byId.emplace(item->GetId(), item.get());
            result.push_back(item);
        }
    }
    return result;
}

}  // namespace BaseExtensions
