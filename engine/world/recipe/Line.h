// A line of a recipe, taken apart: `box wood 1 2 3 at 0 1 0 veil` is a verb, its plain words and its options.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace engine::recipe {

using Words = std::vector<std::string>;

struct Line {
    std::string where;  // file and number, for reports
    std::string verb;
    Words words;
    std::vector<std::pair<std::string, Words>> options;
    std::vector<std::pair<std::string, std::string>> named;  // name=value
    std::vector<Line> body;                                  // of a block

    const Words* Option(std::string_view name) const;
};

// Blocks that are not closed, and ends too many, are reported.
std::vector<Line> ReadLines(const std::string& file, std::string_view text);

}  // namespace engine::recipe
