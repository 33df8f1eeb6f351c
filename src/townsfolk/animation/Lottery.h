// The draw of motions and faces. Unlike DrawByWeight it favours the first row by one, so that it has an answer even
// where all weights are 0.
#pragma once
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Random.h"

namespace ZQ {

// The end of the rows when there are none.
template <class Rows>
auto DrawLot(const Rows& rows) {
    int total = 0;
    for (auto& row : rows) total += row->weight;
    int draw = engine::The<engine::Random>().Range(0, total);
    return std::find_if(rows.begin(), rows.end(), [&draw](auto& row) { return (draw -= row->weight) <= 0; });
}

}  // namespace ZQ
