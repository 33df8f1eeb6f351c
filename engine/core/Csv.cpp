/*
 * Goes through the text once and hands out cells as views into it. Only cells with doubled quotes
 * are copied, into unquoted. Next calls Cell until one reports the end of its row; rest is what
 * has not been read yet.
 */
#include "engine/core/Csv.h"

namespace engine {

CsvReader::CsvReader(std::string_view text) : text(text), row(text), rest(text) {
    // The UTF-8 byte order mark would otherwise become part of the first cell.
    if (rest.starts_with("\xEF\xBB\xBF")) rest.remove_prefix(3);
}

bool CsvReader::Next(std::vector<std::string_view>& cells) {
    unquoted.clear();
    while (!rest.empty()) {
        cells.clear();
        row = rest;
        for (bool last = false; !last;) cells.push_back(Cell(last));
        // A blank line gives one empty cell and is skipped, while a lone comma gives two and
        // counts as a row.
        if (cells.size() > 1 || !cells.front().empty()) return true;
    }
    return false;
}

int CsvReader::Line() const { return 1 + int(std::count(text.data(), row.data(), '\n')); }

// How far it is to the end of a cell.
static std::size_t CellEnd(std::string_view text) {
    std::size_t i = 0;
    while (i < text.size() && text[i] != ',' && text[i] != '\n') ++i;
    return i;
}

// Takes one cell and what ends it; `last` when that was the row's end.
std::string_view CsvReader::Cell(bool& last) {
    std::string_view cell;
    if (rest.starts_with('"')) {
        std::size_t close = 1;
        bool doubled = false;
        // Steps over doubled quotes in pairs: in "a""b",c it passes 2 and 3 and stops at 5, which
        // a comma follows. The cell is then a""b, and becomes a"b below.
        for (; (close = rest.find('"', close)) != rest.npos; close += 2) {
            if (close + 1 >= rest.size() || rest[close + 1] != '"') break;
            doubled = true;
        }
        if (close == rest.npos) close = rest.size();
        cell = rest.substr(1, close - 1);
        if (doubled) {
            // A deque does not move its strings when it grows, so views of earlier cells in the
            // row stay valid.
            std::string& text = unquoted.emplace_back();
            for (std::size_t i = 0; i < cell.size(); ++i) {
                text += cell[i];
                if (cell[i] == '"') ++i;
            }
            cell = text;
        }
        rest.remove_prefix(std::min(rest.size(), close + 1));
        // Drops what stands between the closing quote and the comma or line end, such as a
        // carriage return.
        rest.remove_prefix(CellEnd(rest));
    } else {
        const std::size_t end = CellEnd(rest);
        cell = rest.substr(0, end);
        rest.remove_prefix(end);
        if (cell.ends_with('\r')) cell.remove_suffix(1);
    }
    last = !rest.starts_with(',');
    if (!rest.empty()) rest.remove_prefix(1);
    return cell;
}

}  // namespace engine
