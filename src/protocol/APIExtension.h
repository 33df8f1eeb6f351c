// Lists that the server sends as one text, with commas between whole numbers.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace ZQ::API::Utility {

struct APIExtension {
    // None where the text is no whole number. Space around it and a sign are allowed.
    static std::optional<int> ParseInt(std::string_view text);
    static int ToInt(std::string_view text) { return ParseInt(text).value_or(0); }
    // Empty pieces are skipped.
    static std::vector<int> ToIntList(std::string_view text);
    static std::vector<int> ToIntArray(std::string_view text) { return ToIntList(text); }
};

}  // namespace ZQ::API::Utility

namespace ZQ {

struct APIUtility {
    // Of a text with "|" between the numbers.
    static std::vector<int> ParseIds(std::string text);
};

}  // namespace ZQ
