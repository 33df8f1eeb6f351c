/*
 * Parses CSV files into tables whose cells keep their text together with a number worked out once,
 * at loading. Tables selects the files by name, and the constructor of Table reads the header,
 * drops disabled rows and indexes the rest by id. Lookups give out Row, a mere pointer and index,
 * so the table must outlive its rows and stay where it is. A row of wrong length or an unreadable
 * file throws at loading, whereas a missing column or a cell without a number throws when it is
 * asked for.
 */
#include "standin/Tables.h"

#include <charconv>
#include <chrono>
#include <cstdio>
#include <stdexcept>

#include "engine/core/Csv.h"
#include "engine/core/Files.h"

namespace standin {

// Columns may hold the name of an enumeration's member in place of its number.
static const std::unordered_map<std::string_view, std::unordered_map<std::string_view, int>> enumerations = {
    {"res_type",
     {{"Error", 0},
      {"IllustCard", 10},
      {"MagicCard", 11},
      {"Goods", 30},
      {"Material", 31},
      {"Recipe", 32},
      {"Effect", 34},
      {"CostumeTicket", 35},
      {"Story", 37},
      {"GachaTicket", 36},
      {"Coin", 61},
      {"Diamond", 60},
      {"TownDecoration", 33},
      {"EventItem", 62}}},
    {"category", {{"None", 0}, {"Cooking", 1}, {"Furniture", 2}, {"Costume", 3}}},
    {"platform_type", {{"None", 0}, {"iOS", 1}, {"Android", 2}}},
    {"production_limit_type", {{"None", 0}, {"Daily", 1}, {"Weekly", 2}}},
    {"gacha_type", {{"Error", 0}, {"Normal", 1}, {"Stepup", 2}, {"Beginner", 3}}},
    {"turn_type", {{"Error", 0}, {"Single", 1}, {"Multi", 2}}},
    {"discount_reset_type", {{"None", 0}, {"OneTimeOnly", 1}, {"OnceDaily", 2}, {"Unlimited", 3}}},
    {"rarity", {{"Error", 0}, {"R", 1}, {"SR", 2}, {"SSR", 3}}},
    {"task_type",
     {{"None", 0}, {"Normal", 1}, {"Story", 2}, {"Card", 3}, {"DayOfTheWeek", 4}, {"Daily", 5}, {"Weekly", 6}}},
    {"type", {{"Daily", 1}, {"Weekly", 2}, {"Infinity", 3}}},
    {"furniture_type", {{"None", 0},          {"Floor", 1},           {"Wallpaper", 2},
                        {"Bed", 3},           {"Cushion", 4},         {"Sofa", 5},
                        {"LowTable", 6},      {"Chair", 7},           {"Desk", 8},
                        {"DiningTable", 9},   {"Chest", 10},          {"LowBoard", 11},
                        {"StationaryTV", 12}, {"WallDecoration", 13}, {"Lamp", 14},
                        {"FloorLights", 15},  {"Bookshelf", 16},      {"WallClock", 17},
                        {"Accessory", 18},    {"PlushDoll", 19},      {"FoliagePlant", 20},
                        {"Rug", 21},          {"Partition", 22},      {"Food", 23},
                        {"SeatChair", 24},    {"Storage", 124},       {"Decor", 125},
                        {"Bedding", 126}}},
    {"effect_type", {{"Error", 0}, {"DeckCoolTime", 1}}},
    {"effect_value_type", {{"Error", 0}, {"Value", 1}, {"Percent", 2}}},
    {"skill_target",
     {{"None", 0},
      {"Exp", 1},
      {"Coin", 2},
      {"CostumeCraftTime", 4},
      {"CookingCraftAmount", 5},
      {"CookingCraftTime", 6},
      {"FurnitureCraftTime", 8},
      {"AllCraftTime", 10},
      {"CookingProductionAmount", 11},
      {"CookingProductionTime", 12},
      {"CostumeProductionAmount", 13},
      {"CostumeProductionTime", 14},
      {"FurnitureProductionAmount", 15},
      {"FurnitureProductionTime", 16},
      {"AllProductionAmount", 17},
      {"AllProductionTime", 18},
      {"Event", 90}}},
};

// Tries the truth words first, then a whole decimal number, then the member names of the column's
// enumeration. No result is not an error here, because columns of plain text pass through as well;
// Row::Int complains if such a cell is read as a number.
static std::optional<std::int64_t> Number(std::string_view column, std::string_view text) {
    if (text.empty() || text == "false" || text == "False" || text == "FALSE") return 0;
    if (text == "true" || text == "True" || text == "TRUE") return 1;
    std::int64_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars stops at the first character that does not fit, so without the test of the end
    // "300,500" would pass as 300. A number too large for 64 bits fails as well.
    if (error == std::errc() && end == text.data() + text.size()) return number;
    // Columns with a prefix share one enumeration: "Coin" below "reward_res_type" is looked up
    // under "res_type" and gives 61.
    if (column.ends_with("_res_type")) column = "res_type";
    if (column.starts_with("need_m_card_rarity")) column = "rarity";
    const auto names = enumerations.find(column);
    if (names == enumerations.end()) return std::nullopt;
    const auto name = names->second.find(text);
    return name == names->second.end() ? std::nullopt : std::optional<std::int64_t>(name->second);
}

Table::Table(std::string name, std::string_view csv) : name(std::move(name)) {
    engine::CsvReader reader(csv);
    std::vector<std::string_view> cells;
    // Without a header the table stays empty, with no columns at all.
    if (!reader.Next(cells)) return;
    // Copied, because the loop below reads each row into the same cells.
    std::vector<std::string> names(cells.begin(), cells.end());
    for (std::size_t i = 0; i < names.size(); ++i) columns.emplace(names[i], i);
    while (reader.Next(cells)) {
        // The parameter hides the member and has been moved from, so the message needs this->name.
        if (cells.size() != names.size()) throw std::runtime_error("a row of " + this->name + " has a wrong length");
        std::vector<Cell> row;
        for (std::size_t i = 0; i < cells.size(); ++i)
            row.push_back({std::string(cells[i]), Number(names[i], cells[i])});
        // The row goes in before it is judged, since At reads from rows. Taking a disabled one out
        // again leaves the indexes in ids right, because it is the last and has not been indexed.
        rows.push_back(std::move(row));
        // An empty cell counts as 0 and keeps the row. A text that gives no number differs from 0
        // and so disables it.
        if (columns.contains("is_disable") && At(rows.size() - 1, "is_disable").number != 0)
            rows.pop_back();
        else if (columns.contains("id"))
            ids.emplace(At(rows.size() - 1, "id").number.value_or(0), rows.size() - 1);
    }
}

std::size_t Table::Column(std::string_view column) const {
    const auto found = columns.find(std::string(column));
    if (found == columns.end()) throw std::logic_error("the table " + name + " has no column " + std::string(column));
    return found->second;
}

// The row index is not checked; it has to come from this table's own lookups.
const Table::Cell& Table::At(std::size_t row, std::string_view column) const { return rows[row][Column(column)]; }

// Of rows with the same id the first one is found, and an id that is no number is filed under 0. A
// table without an id column finds nothing instead of throwing.
Row Table::Find(int id) const {
    const auto found = ids.find(id);
    return found == ids.end() ? Row() : Row(*this, found->second);
}

// Gives the first match in file order. A cell without a number matches no value.
Row Table::Find(std::string_view column, int value) const {
    // A table without a file has no columns either, so Column would throw where the answer should
    // be that nothing was found.
    if (rows.empty()) return {};
    const std::size_t at = Column(column);
    for (std::size_t i = 0; i < rows.size(); ++i)
        if (rows[i][at].number == value) return Row(*this, i);
    return {};
}

// Keeps the order of the file and, like Find, treats an empty table as one without matches.
std::vector<Row> Table::Where(std::string_view column, int value) const {
    std::vector<Row> found;
    if (rows.empty()) return found;
    const std::size_t at = Column(column);
    for (std::size_t i = 0; i < rows.size(); ++i)
        if (rows[i][at].number == value) found.emplace_back(*this, i);
    return found;
}

std::vector<Row> Table::All() const {
    std::vector<Row> all;
    for (std::size_t i = 0; i < rows.size(); ++i) all.emplace_back(*this, i);
    return all;
}

// The row must have been found: one that tests false has no table to read from. The message names
// the place and the text, as in "goods_recipe.id holds 'abc'".
int Row::Int(std::string_view column) const {
    const Table::Cell& cell = table->At(index, column);
    if (!cell.number) throw std::logic_error(table->name + "." + std::string(column) + " holds '" + cell.text + "'");
    return int(*cell.number);
}

const std::string& Row::Text(std::string_view column) const { return table->At(index, column).text; }

// Text that is no valid date gives none too, just like an empty cell.
std::optional<std::int64_t> Row::Date(std::string_view column) const { return ParseDate(Text(column)); }

Tables::Tables(const std::string& folder) {
    for (const std::string& file : engine::ListFiles(folder)) {
        if (!file.starts_with("m_zq_") || !file.ends_with(".csv")) continue;
        const engine::FileContent content = engine::ReadFile(folder + "/" + file);
        if (content.state != engine::FileState::There) throw std::runtime_error("cannot read " + file);
        // Cuts five characters in front and four behind: "m_zq_goods_recipe.csv" has 21, so 12 are
        // taken from position 5, which gives "goods_recipe".
        Add(file.substr(5, file.size() - 9), content.text);
    }
    // Otherwise a wrong folder would go unnoticed, since the lookup below answers unknown names
    // with an empty table.
    if (tables.empty()) throw std::runtime_error("no tables in " + folder);
}

const Table& Tables::operator[](std::string_view name) const {
    // Static, because a reference to it is returned. A misspelt name ends here as well, without an
    // error.
    static const Table none("", "");
    const auto found = tables.find(std::string(name));
    return found == tables.end() ? none : found->second;
}

std::optional<std::int64_t> ParseDate(std::string_view text) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0;
    // The separators are read but not counted, so a date alone gives 3 parts and one with the full
    // time 6. Whatever is not read stays 0, which means midnight.
    const int parts = std::sscanf(std::string(text).c_str(), "%d%*1[-/]%d%*1[-/]%d %d:%d:%d", &year, &month, &day,
                                  &hour, &minute, &second);
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(unsigned(month)),
                                           std::chrono::day(unsigned(day))};
    // ok() refuses days that the calendar lacks, such as 2023-02-29, and also the zeros left by
    // unreadable text. The time is not checked: 24:00:00 gives the start of the next day.
    if (parts < 3 || !date.ok()) return std::nullopt;
    const auto seconds = std::chrono::sys_days(date).time_since_epoch() / std::chrono::seconds(1);
    // For "2024-05-10 19:00:00" the day gives 1715299200 and the time adds 68400, together
    // 1715367600.
    return seconds + hour * 3600 + minute * 60 + second;
}

}  // namespace standin
