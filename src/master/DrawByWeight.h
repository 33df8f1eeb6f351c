// Chance as the tables set it: each row is drawn as often as its weight says.
#pragma once
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Random.h"
#include "master/Row.h"

namespace ZQ {

// No row when none has a weight.
template <class T>
Row<T> DrawByWeight(const std::vector<Row<T>>& rows) {
    int total = 0;
    for (auto& row : rows) total += row->weight;
    int draw = engine::The<engine::Random>().Range(0, total);
    for (auto& row : rows)
        if ((draw -= row->weight) < 0) return row;
    return {};
}

}  // namespace ZQ
