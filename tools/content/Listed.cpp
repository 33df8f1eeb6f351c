/*
 * Turns the lines of the picture lists into plans, keyed by path. Each line is cut into words and
 * handed to AddLine, which repeats it for the rows of a table if asked, fills the braces from the
 * row with Filled, and lets Set apply the words to a plan one after another. A problem anywhere
 * below is thrown as an exception, to which ListedPictures adds the file and line before passing
 * it on.
 */
#include "tools/content/Listed.h"

#include <sstream>

#include "engine/core/Csv.h"
#include "master/Localized.h"
#include "master/TableFile.h"

namespace art {

namespace {

using Words = std::vector<std::string>;
using Cells = std::map<std::string, std::string>;  // by column

std::vector<Cells> RowsOf(const std::string& table) {
    const auto file = ZQ::ReadTableFile("MasterCsvs/m_zq_" + table + ".csv");
    engine::CsvReader reader(file.text);
    std::vector<std::string_view> columns, cells;
    if (!reader.Next(columns)) throw std::runtime_error("no table " + table);
    const Words names(columns.begin(), columns.end());
    std::vector<Cells> rows;
    while (reader.Next(cells)) {
        Cells& row = rows.emplace_back();
        // A short row gets empty cells for its missing columns, so that Filled can tell an empty
        // cell from a column that does not exist.
        for (std::size_t i = 0; i < names.size(); ++i) row[names[i]] = i < cells.size() ? cells[i] : "";
    }
    return rows;
}

// With id 42, `{id:D5}` becomes the format `{0:D5}` and then 00042. A format turns the cell into a
// whole number first, so it throws on other text; without one the cell goes in as it is.
std::string Filled(std::string word, const Cells& row) {
    for (auto open = word.find('{'); open != word.npos; open = word.find('{', open)) {
        // A colon beyond the closing brace belongs to later text and is cut back to the brace,
        // which then means "no format".
        const auto close = word.find('}', open), colon = std::min(word.find(':', open), close);
        const auto cell = row.find(word.substr(open + 1, colon - open - 1));
        if (close == word.npos || cell == row.end()) throw std::runtime_error("no such column: " + word);
        const std::string value =
            colon == close ? cell->second
                           : engine::Format("{0" + word.substr(colon, close - colon) + "}", std::stoi(cell->second));
        word.replace(open, close - open + 1, value);
        // Goes on behind the inserted value, so braces inside a cell are not filled in turn.
        open += value.size();
    }
    return word;
}

// Of "a,b" both halves; of "a" twice the whole.
std::pair<std::string, std::string> Halves(const std::string& value, char between) {
    // When nothing is found, npos + 1 wraps to 0, and the second half is the whole value too.
    // Hence size=96 is a square and a single tile colour serves for top and bottom.
    const auto at = value.find(between);
    return {value.substr(0, at), value.substr(at + 1)};
}

void Set(Plan& plan, const std::string& word) {
    static const std::map<std::string, std::string Plan::*> texts{{"scene", &Plan::scene},
                                                                  {"thing", &Plan::thing},
                                                                  {"tint", &Plan::tint},
                                                                  {"textColor", &Plan::textColor},
                                                                  {"textEdge", &Plan::textEdge}};
    static const std::map<std::string, float Plan::*> numbers{{"scale", &Plan::scale},
                                                              {"x", &Plan::x},
                                                              {"y", &Plan::y},
                                                              {"textSize", &Plan::textSize},
                                                              {"textY", &Plan::textY}};
    const auto [name, value] = Halves(word, '=');
    if (word == "round") {
        plan.isRound = true;
    } else if (word == "plain") {
        plan.isSticker = false;
        // Words apply from left to right: a scale after `plain` counts, one before it is
        // overwritten.
        plan.scale = 1;
    } else if (word.find('=') == word.npos) {
        throw std::runtime_error("expected name=value: " + word);
    } else if (name == "size") {
        const auto [width, height] = Halves(value, 'x');
        plan.width = std::stoi(width);
        plan.height = std::stoi(height);
    } else if (name == "tile") {
        std::tie(plan.tileTop, plan.tileBottom) = Halves(value, ',');
    } else if (name == "text") {
        plan.text = value.starts_with('@') ? Localized(value.substr(1)) : value;
    } else if (texts.contains(name)) {
        plan.*texts.at(name) = value;
    } else if (numbers.contains(name)) {
        plan.*numbers.at(name) = std::stof(value);
    } else {
        plan.settings[name] = value;
    }
}

void AddLine(std::map<std::string, Plan>& plans, Words words, const Drawings& drawings) {
    // A line without `each` runs once with an empty row, so any brace in it is an unknown column
    // and throws.
    std::vector<Cells> rows(1);
    if (words[0] == "each" && words.size() > 2) {
        rows = RowsOf(words[1]);
        words.erase(words.begin(), words.begin() + 2);
    }
    for (auto& row : rows) {
        const std::string path = Filled(words[0], row);
        if (!path.ends_with(".png")) {
            // The single empty row marks an ordinary line, where a wrong path is a mistake; a
            // table row may leave its picture out.
            if (row.empty()) throw std::runtime_error("not the path of a picture: " + path);
            continue;  // this row names none
        }
        Plan plan;
        for (auto& word : std::span(words).subspan(1)) Set(plan, Filled(word, row));
        if (plan.thing.empty() && plan.scene.empty() && plan.text.empty()) plan.ShowNamesake(path, drawings);
        plan.Summary(drawings);  // finds what is not drawn, while the line is known
        // The first plan for a path stays; a later line for the same path changes nothing.
        plans.emplace(path, std::move(plan));
    }
}

}  // namespace

std::map<std::string, Plan> ListedPictures(const std::string& folder, const Drawings& drawings) {
    std::map<std::string, Plan> plans;
    for (auto& file : engine::ListFiles(folder)) {
        std::istringstream lines(engine::ReadFile(folder + "/" + file).text);
        int number = 0;
        for (std::string line; std::getline(lines, line);) try {
                // Counted before anything can throw, and for blank and comment lines too, so the
                // number matches the file.
                ++number;
                std::istringstream split(line.substr(0, line.find("//")));
                Words words;
                for (std::string word; split >> word;) words.push_back(word);
                if (!words.empty()) AddLine(plans, std::move(words), drawings);
            } catch (const std::exception& e) {
                throw std::runtime_error(engine::Format("pictures/{0}:{1}: {2}", file, number, e.what()));
            }
    }
    return plans;
}

}  // namespace art
