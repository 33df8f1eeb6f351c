// The numbers and colours of a recipe, and the small sums that they are written as.
#pragma once
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine::recipe {

// What is wrong with a line.
struct Mistake : std::runtime_error {
    using runtime_error::runtime_error;
};

struct Value {
    float number = 0;
    std::optional<Color> color;

    // They throw when it is the other.
    float Number() const;
    Color Colour() const;
};

// The values that have a name. A later one hides an earlier one until it is dropped.
class Values {
  public:
    void Set(std::string name, Value value) { named.emplace_back(std::move(name), value); }
    const Value* Find(std::string_view name) const;
    std::size_t Count() const { return named.size(); }
    void DropTo(std::size_t count) { named.resize(count); }

    Value Compute(std::string_view text) const;

  private:
    std::vector<std::pair<std::string, Value>> named;
};

}  // namespace engine::recipe
