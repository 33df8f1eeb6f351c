/*
 * Takes a recipe's text apart into a tree of lines. ReadLines cuts each row at its comment and
 * gives it to ReadLine, which sorts the words. `open` is the stack of blocks not yet closed, with
 * a nameless line at the bottom that collects the outermost ones. Mistakes in the blocks are
 * reported, and reading goes on.
 */
#include "engine/world/recipe/Line.h"

#include <algorithm>
#include <sstream>

#include "engine/core/Log.h"

namespace engine::recipe {

static constexpr std::size_t DeepestBlock = 32;

static bool IsAmong(std::string_view word, std::initializer_list<std::string_view> words) {
    return std::find(words.begin(), words.end(), word) != words.end();
}

// The first of that name counts. An option without words gives a pointer to an empty list, so only
// null means that it is absent.
const Words* Line::Option(std::string_view name) const {
    for (auto& [option, with] : options)
        if (option == name) return &with;
    return nullptr;
}

static Line ReadLine(std::string where, const std::string& text) {
    Line line{std::move(where)};
    std::istringstream in(text);
    in >> line.verb;
    if (line.verb == "add") {  // a class, and the rest as it stands
        line.words.resize(2);
        std::getline(in >> line.words[0] >> std::ws, line.words[1]);
        return line;
    }
    // A name may be any word, also that of an option.
    bool isName = IsAmong(line.verb, {"let", "shape", "use", "node", "put", "include", "tag", "for", "each"});
    // In `node star at 0 1 0` a name is due first, so `star` is a plain word; `at` then opens an
    // option, and the plain words after it belong to that.
    for (std::string word; in >> word;) {
        const bool isOption =
            !isName && IsAmong(word, {"at",   "turn",   "scale",  "round",     "steps",   "lit",    "fine",
                                      "glow", "window", "veil",   "lamplight", "picture", "repeat", "join",
                                      "name", "apart",  "smooth", "closed",    "oval",    "star",   "arch"});
        const auto equals = isName ? word.npos : word.find('=');
        isName = isOption && IsAmong(word, {"picture", "name"});
        if (isOption)
            line.options.emplace_back(word, Words{});
        else if (equals != word.npos)
            line.named.emplace_back(word.substr(0, equals), word.substr(equals + 1));
        else
            (line.options.empty() ? line.words : line.options.back().second).push_back(word);
    }
    return line;
}

std::vector<Line> ReadLines(const std::string& file, std::string_view text) {
    std::vector<Line> open(1);
    auto close = [&] {
        Line block = std::move(open.back());
        open.pop_back();
        open.back().body.push_back(std::move(block));
    };
    std::istringstream in{std::string(text)};
    int number = 0;
    for (std::string row; std::getline(in, row);) {
        Line line = ReadLine(file + ":" + std::to_string(++number), row.substr(0, row.find("//")));
        // The bottom line counts in open.size(), so 32 blocks can be open at once.
        const bool isBlock = IsAmong(line.verb, {"group", "for", "each", "if", "shape", "node"});
        if (line.verb == "end" && open.size() == 1)
            Report(Severity::Error, line.where + ": no block is open");
        else if (line.verb == "end")
            close();
        else if (isBlock && open.size() > DeepestBlock)
            Report(Severity::Error, line.where + ": too many blocks are open");
        else if (isBlock)
            open.push_back(std::move(line));
        else if (!line.verb.empty())
            open.back().body.push_back(std::move(line));
    }
    // Blocks without an end are kept with the lines they have, the innermost closed first so that
    // it lands in the one around it.
    while (open.size() > 1) {
        Report(Severity::Error, open.back().where + ": this block has no end");
        close();
    }
    return std::move(open[0].body);
}

}  // namespace engine::recipe
