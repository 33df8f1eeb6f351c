// Letters as keys, for the scenes of developers. They count while no field takes text.
#pragma once
#include "engine/canvas/Input.h"

inline bool IsKeyDown(char letter) {
    const auto& input = engine::The<engine::Input>();
    return !input.wantsText.Value() && input.Now().typed.find(letter) != std::string::npos;
}
