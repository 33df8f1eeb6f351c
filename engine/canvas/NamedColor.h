#pragma once
#include <string_view>

#include "engine/core/Math.h"

namespace engine {

// The colour that a text's tag or a table calls so; negative when there is none of that name.
Color NamedColor(std::string_view name);

}  // namespace engine
