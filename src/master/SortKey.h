// Where a text stands among others in the player's language: texts in order have keys in order.
#pragma once
#include <string>
#include <string_view>

namespace ZQ {

std::string SortKey(std::string_view text);

}  // namespace ZQ
