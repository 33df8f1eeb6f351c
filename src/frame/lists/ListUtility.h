// What the standard containers lack: taking an item out, and changing the first one that fits.
#pragma once
#include <algorithm>
#include <utility>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Random.h"

namespace Nuvo::ListUtility {

// Calls the action with each item and its index; the action may change the list.
template <class Items, class Action>
void ForEach(Items& list, Action action) {
    for (std::size_t i = 0; i < list.size(); ++i) action(list[i], int(i));
}

// The first item. The list must not be empty.
template <class T>
const T& Peek(const std::vector<T>& list) {
    return list.at(0);
}
// Removes and returns the first item, and the last one. The list must not be empty.
template <class T>
T Pop(std::vector<T>& list) {
    T first = std::move(list.at(0));
    list.erase(list.begin());
    return first;
}
template <class T>
T PopLast(std::vector<T>& list) {
    T last = std::move(list.at(list.size() - 1));
    list.pop_back();
    return last;
}

// The first item that matches: moved to `index`, replaced, or changed. Without a match the list stays as it is.
template <class T, class Match>
std::vector<T>& Move(std::vector<T>& list, std::size_t index, Match match) {
    const auto found = std::find_if(list.begin(), list.end(), match);
    if (found == list.end()) return list;
    T item = std::move(*found);
    list.erase(found);
    list.insert(list.begin() + std::ptrdiff_t(std::min(index, list.size())), std::move(item));
    return list;
}
template <class T, class Match>
std::vector<T>& Replace(std::vector<T>& list, T item, Match match) {
    const auto found = std::find_if(list.begin(), list.end(), match);
    if (found != list.end()) *found = std::move(item);
    return list;
}
template <class T, class Match, class Change>
std::vector<T>& Update(std::vector<T>& list, Match match, Change change) {
    const auto found = std::find_if(list.begin(), list.end(), match);
    if (found != list.end()) *found = change(*found);
    return list;
}

// Swaps each item with one drawn from the whole list.
template <class Items>
void DisorderList(Items& items) {
    auto& random = engine::The<engine::Random>();
    const int count = int(items.size());
    for (int i = 0; i < count; ++i) std::swap(items[std::size_t(i)], items[std::size_t(random.Range(0, count))]);
}

}  // namespace Nuvo::ListUtility
