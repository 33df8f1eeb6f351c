// A std::map from texts to values, as a JSON object whose names are the keys. Records can hold one, and so can a whole
// file.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/core/Describe.h"

namespace GameEngine::GameJson {

struct Dictionary : engine::Description {
    static constexpr char Name[] = "Dictionary";
    // Of the description of a dictionary; none for any other record.
    static const Dictionary* Of(const engine::Description& description) {
        return description.name == Name ? static_cast<const Dictionary*>(&description) : nullptr;
    }

    const engine::ValueType* item = nullptr;
    std::shared_ptr<void> (*make)() = nullptr;
    void* (*add)(void* dictionary, const std::string& key) = nullptr;  // null when the key is there already
    void (*merge)(void* into, const void* from) = nullptr;             // new values take the place of old ones
    using Visit = std::function<void(const std::string& key, const void* value)>;
    void (*each)(const void* dictionary, const Visit& visit) = nullptr;
};

template <class T>
const engine::Description& DescribeDictionary() {
    using Map = std::map<std::string, T>;
    static const Dictionary description = [] {
        Dictionary d;
        d.name = Dictionary::Name;
        d.item = &engine::typeOf<T>;
        d.make = []() -> std::shared_ptr<void> { return std::make_shared<Map>(); };
        d.add = [](void* map, const std::string& key) -> void* {
            auto [entry, isNew] = static_cast<Map*>(map)->try_emplace(key);
            return isNew ? &entry->second : nullptr;
        };
        d.merge = [](void* into, const void* from) {
            for (auto& [key, value] : *static_cast<const Map*>(from)) (*static_cast<Map*>(into))[key] = value;
        };
        d.each = [](const void* map, const Dictionary::Visit& visit) {
            for (auto& [key, value] : *static_cast<const Map*>(map)) visit(key, &value);
        };
        d.index = std::make_shared<engine::FieldIndex>(d);
        return d;
    }();
    return description;
}

}  // namespace GameEngine::GameJson

template <class T>
struct engine::Typing<std::map<std::string, T>> {
    using Map = std::map<std::string, T>;
    static constexpr ValueType value{.kind = Kind::Record,
                                     .record = &GameEngine::GameJson::DescribeDictionary<T>,
                                     .clear = ClearValue<Map>,
                                     .copy = CopyValue<Map>};
};
