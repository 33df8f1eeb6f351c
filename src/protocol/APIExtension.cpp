/*
 * Reads whole numbers out of the server's texts, one by one or as a list; ParseIds turns "|" into
 * commas and uses the same path.
 */
#include "protocol/APIExtension.h"

#include <algorithm>
#include <charconv>

namespace ZQ::API::Utility {

std::optional<int> APIExtension::ParseInt(std::string_view text) {
    constexpr std::string_view space = " \t\r\n\v\f";
    // A blank text becomes empty here, and from_chars then refuses it.
    text.remove_prefix(std::min(text.size(), text.find_first_not_of(space)));
    text = text.substr(0, text.find_last_not_of(space) + 1);
    // from_chars takes a minus but no plus. "+-5" keeps its plus and fails.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Overflow and trailing characters also give none.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

std::vector<int> APIExtension::ToIntList(std::string_view text) {
    std::vector<int> numbers;
    while (!text.empty()) {
        // "3,,x,7" gives 3, 0, 7.
        const std::size_t comma = std::min(text.size(), text.find(','));
        if (comma) numbers.push_back(ToInt(text.substr(0, comma)));
        text.remove_prefix(std::min(text.size(), comma + 1));
    }
    return numbers;
}

}  // namespace ZQ::API::Utility

std::vector<int> ZQ::APIUtility::ParseIds(std::string text) {
    std::replace(text.begin(), text.end(), '|', ',');
    return API::Utility::APIExtension::ToIntList(text);
}
