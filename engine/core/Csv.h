// Splits CSV text into cells. A cell in quotes may hold commas, line ends and doubled quotes.
#pragma once
#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class CsvReader {
  public:
    // The text must outlive the reader and the cells.
    explicit CsvReader(std::string_view text);
    // The next row that is not empty. The cells stay valid until the next call.
    bool Next(std::vector<std::string_view>& cells);
    // Where that row began, from 1.
    int Line() const;

  private:
    std::string_view Cell(bool& last);
    std::string_view text, row, rest;  // row: from the current row on
    std::deque<std::string> unquoted;
};

}  // namespace engine
