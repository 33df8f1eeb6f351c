// What all records of the server have in common. Their members are the keys of its JSON, misspellings included; times
// are seconds since 1970, UTC. A key that an answer lacks leaves 0, false, an empty text or none.
#pragma once
#include <memory>

#include "engine/core/Describe.h"

// Records as an answer lists them: none until one does. Whoever copies the list keeps what it holds now.
template <class T>
using Records = List<std::shared_ptr<T>>;

// For lists that are empty, not none, before any answer names them.
inline constexpr struct EmptyList {
    template <class T>
    operator List<T>() const {
        return List<T>(std::vector<T>());
    }
} NoItems{};
