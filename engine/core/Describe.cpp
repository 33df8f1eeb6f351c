/*
 * Finds members and actions by name, and turns text into values and back, over the tables of
 * described classes. FieldIndex flattens a class and its bases into one hash table, which
 * FindField asks; FindAction walks the bases itself. Both move the caller's pointer to the part
 * that declares what was found, because offsets and calls count from there. ReadText and WriteText
 * switch on the kind of a value.
 */
#include "engine/core/Describe.h"

#include <charconv>
#include <cstring>

namespace engine {

FieldIndex::FieldIndex(const Description& description) {
    // Where a base lies does not depend on the object; any address tells it.
    char* const whole = reinterpret_cast<char*>(std::uintptr_t(1) << 20);
    void* part = whole;
    // `part` has to step with toBase before `d` moves on, as the step belongs to the class just
    // listed.
    for (auto* d = &description; d; part = d->toBase ? d->toBase(part) : part, d = d->base)
        for (auto& field : d->fields)
            entries.push_back({&field, field.name, std::uint32_t(static_cast<char*>(part) - whole)});

    // At most half of the slots get filled, so a search always meets a free one and ends. The
    // power of two lets a mask wrap the index: 5 entries give 16 slots.
    std::size_t size = 4;
    while (size < entries.size() * 2) size *= 2;
    slots.resize(size);
    for (std::size_t i = 0; i < entries.size(); ++i) {
        std::size_t slot = Hash(entries[i].name) & (size - 1);
        while (slots[slot]) slot = (slot + 1) & (size - 1);
        // Zero means a free slot, hence the + 1. Of two equal names Find meets the earlier entry
        // first, so a derived class hides its base's.
        slots[slot] = std::uint16_t(i + 1);
    }
}

const Field* FindField(const Description& description, void*& object, std::string_view name) {
    const auto* found = description.index->Find(name);
    if (!found) return nullptr;
    if (object) object = found->Owner(object);
    return found->field;
}

const Action* FindAction(const Description& description, void*& object, std::string_view name) {
    // `object` changes only on a match; a null one stays null and the action is still found.
    void* self = object;
    for (auto* d = &description; d; self = d->toBase && self ? d->toBase(self) : self, d = d->base)
        for (auto& action : d->actions)
            if (name == action.name) {
                object = self;
                return &action;
            }
    return nullptr;
}

template <class N>
static bool ReadNumber(void* place, std::string_view text) {
    if (!text.empty() && text.front() == '+') text.remove_prefix(1);
    N n{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), n);
    // The whole text must be one number in range: "12px" stops at the p and fails, with `place`
    // still untouched.
    if (error != std::errc() || end != text.data() + text.size()) return false;
    std::memcpy(place, &n, sizeof n);
    return true;
}

static bool ReadBool(void* place, std::string_view text) {
    for (std::string_view yes : {"1", "true", "True", "TRUE"})
        if (text == yes) return *static_cast<bool*>(place) = true;
    // The comma stores false but returns true, since the result tells whether the text was
    // understood.
    for (std::string_view no : {"0", "false", "False", "FALSE", ""})
        if (text == no) return *static_cast<bool*>(place) = false, true;
    return false;
}

bool ReadText(const ValueType& type, void* place, std::string_view text) {
    switch (type.kind) {
        case Kind::Bool:
            return ReadBool(place, text);
        case Kind::Int:
            return ReadNumber<int>(place, text);
        case Kind::Long:
            return ReadNumber<std::int64_t>(place, text);
        case Kind::Float:
            return ReadNumber<float>(place, text);
        case Kind::Double:
            return ReadNumber<double>(place, text);
        case Kind::Text:
            static_cast<std::string*>(place)->assign(text);
            return true;
        case Kind::Enum:
            for (auto& name : type.names())
                if (text.starts_with(*name.name) && text == name.name) {
                    std::memcpy(place, &name.value, sizeof name.value);
                    return true;
                }
            return ReadNumber<int>(place, text);
        case Kind::Record:
            return type.read && type.read(place, text);
        default:
            return false;
    }
}

bool ReadArgument(const ValueType& type, void* place, const Argument& argument) {
    if (type.kind == Kind::Reference) return type.bind(place, argument.object.Get());
    return ReadText(type, place, argument.text);
}

template <class N>
static std::string WriteNumber(const void* place) {
    char text[64];
    // Floating-point values get the shortest digits that read back as the same value.
    return {text, std::to_chars(text, text + sizeof text, *static_cast<const N*>(place)).ptr};
}

std::string WriteText(const ValueType& type, const void* place) {
    switch (type.kind) {
        case Kind::Bool:
            return *static_cast<const bool*>(place) ? "true" : "false";
        case Kind::Int:
        case Kind::Enum:
            return WriteNumber<int>(place);
        case Kind::Long:
            return WriteNumber<std::int64_t>(place);
        case Kind::Float:
            return WriteNumber<float>(place);
        case Kind::Double:
            return WriteNumber<double>(place);
        case Kind::Text:
            return *static_cast<const std::string*>(place);
        default:
            return {};
    }
}

}  // namespace engine
