// Shortens names for narrow places.
#pragma once
#include <string>
#include <string_view>

namespace ZQ::StringUtility {

// The first letters and the tail, when the text is longer than that. Lengths count in units of UTF-16.
std::string ToEllipsis(std::string_view origin, int maxLength, std::string_view tail = "…");

}  // namespace ZQ::StringUtility
