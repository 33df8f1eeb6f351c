// The tuning values that the server sends with every answer. The table sys_parameter overrides what is built in.
#pragma once
#include <string>
#include <string_view>

#include "standin/Records.h"
#include "standin/Tables.h"

namespace standin {

class Parameters {
  public:
    Parameters();
    explicit Parameters(const Table& table);

    // False when there is no such parameter or the text does not suit it.
    bool Set(const std::string& key, const std::string& text);
    int Int(std::string_view key) const;
    std::string String(const std::string& key) const { return values.at(key); }
    std::vector<int> List(std::string_view key) const;
    // The n-th price of a list, counted from 0; beyond its end the last one. -1 when the list is empty.
    int Price(std::string_view key, int n) const;
    // All of them as one JSON object.
    const std::string& Text() const { return text; }

  private:
    Json values;
    std::string text;
};

}  // namespace standin
