// Copying from the field that is being edited. What is pasted arrives as typed text.
#pragma once
#include <functional>
#include <string>

#include "engine/core/Signal.h"

namespace engine {

struct Clipboard {
    Signal<> copyWanted;
    // Filled by the window.
    std::function<void(const std::string&)> put = [](const std::string&) {};
};

}  // namespace engine
