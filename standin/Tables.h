// The game's tables, read from the same files as the client reads them.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace standin {

class Table;

// One row of a table. A row that was not found tests false. Asking for a column that the table lacks throws: it is a
// mistake in the server.
class Row {
  public:
    Row() = default;
    Row(const Table& table, std::size_t index) : table(&table), index(index) {}
    explicit operator bool() const { return table; }

    int Id() const { return Int("id"); }
    // An enumeration gives its number, a truth value 0 or 1, an empty cell 0.
    int Int(std::string_view column) const;
    const std::string& Text(std::string_view column) const;
    // A date in UTC as Unix seconds; none for an empty cell.
    std::optional<std::int64_t> Date(std::string_view column) const;

  private:
    const Table* table = nullptr;
    std::size_t index = 0;
};

class Table {
  public:
    Table(std::string name, std::string_view csv);

    Row Find(int id) const;
    Row Find(std::string_view column, int value) const;
    std::vector<Row> Where(std::string_view column, int value) const;
    std::vector<Row> All() const;

  private:
    friend class Row;
    struct Cell {
        std::string text;
        std::optional<std::int64_t> number;
    };
    const Cell& At(std::size_t row, std::string_view column) const;
    std::size_t Column(std::string_view name) const;

    std::string name;
    std::unordered_map<std::string, std::size_t> columns;
    std::vector<std::vector<Cell>> rows;
    std::unordered_map<std::int64_t, std::size_t> ids;
};

class Tables {
  public:
    Tables() = default;
    // Reads every m_zq_*.csv of the folder.
    explicit Tables(const std::string& folder);
    void Add(const std::string& name, std::string_view csv) { tables.insert_or_assign(name, Table(name, csv)); }

    // By its short name, such as "goods_recipe". A table without a file is empty.
    const Table& operator[](std::string_view name) const;

  private:
    std::unordered_map<std::string, Table> tables;
};

// "2024-05-10 19:00:00", with "/" as well, with the time or without.
std::optional<std::int64_t> ParseDate(std::string_view text);

}  // namespace standin
