// Small changes to texts.
#pragma once
#include <string>
#include <string_view>

#include "engine/core/Format.h"

namespace Nuvo::StringUtility {

// "Chair(Clone)" becomes "Chair".
std::string RemoveClone(std::string_view text);
// Without line feeds, and without those that tables write as a backslash and an n.
std::string ToSingleLine(std::string_view text);
// "game/production/getGoods" and "ApiLogic" give "GameProductionGetGoodsApiLogic".
std::string GetClassName(std::string_view path, std::string_view suffix);

// Empty, or nothing but white space.
inline bool IsBlank(std::string_view text) { return text.find_first_not_of(" \t\r\n") == text.npos; }

template <class Items>
std::string Join(const Items& items, std::string_view separator) {
    std::string joined;
    bool first = true;
    for (const auto& item : items) {
        if (!first) joined += separator;
        first = false;
        joined += engine::Format("{0}", item);
    }
    return joined;
}

}  // namespace Nuvo::StringUtility

namespace StringUtility {

using Nuvo::StringUtility::GetClassName;
// "goods" and 0 give "Goods".
std::string OneCharToUpper(std::string text, std::size_t index);
// "ZQ.Town" becomes "ZQ/Town".
std::string NameSpaceToPathFormat(std::string name);

}  // namespace StringUtility
