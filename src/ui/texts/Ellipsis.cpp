/*
 * Cuts text between whole code points, so that no character is split.
 */
#include "ui/texts/Ellipsis.h"

#include "engine/core/Utf8.h"

namespace ZQ::StringUtility {

std::string ToEllipsis(std::string_view origin, int maxLength, std::string_view tail) {
    if (maxLength < 1) return {};
    int units = 0;
    for (std::string_view rest = origin; !rest.empty();) {
        const std::size_t at = origin.size() - rest.size();
        // Beyond 0xffff a character takes two units: at maxLength 3, two emoji become one and the
        // tail.
        units += engine::TakeUtf8(rest) > 0xffff ? 2 : 1;
        if (units > maxLength) return std::string(origin.substr(0, at)).append(tail);
    }
    return std::string(origin);
}

}  // namespace ZQ::StringUtility
