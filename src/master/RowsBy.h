// The rows of a table that belong together, in the table's order.
//
//     for (auto& row : RowsBy<MCardBase>(card.m_card_base_group_id)) ...              // by group_id
//     for (auto& row : RowsBy<MTipsDetail, &MTipsDetail::m_tips_id>(tips.id)) ...
//
// The first question makes an index of the table, so that a look-up costs the same in a large one.
#pragma once
#include <unordered_map>

#include "engine/core/App.h"
#include "master/IMasterDataManager.h"

namespace ZQ {

template <class T, auto Column>
class ColumnIndex {
  public:
    Rows<T> Find(int value) {
        auto now = Lumeria::IMaster::IMasterDataManager::GetList<T>();
        if (!(now == table)) Build(now);
        auto found = rows.find(value);
        return found == rows.end() ? Rows<T>() : found->second;
    }

  private:
    void Build(const Rows<T>& now) {
        std::unordered_map<int, std::vector<Row<T>>> byValue;
        for (auto& row : now) byValue[int((*row).*Column)].push_back(row);
        rows.clear();
        for (auto& [value, list] : byValue) rows.emplace(value, std::move(list));
        table = now;
    }

    Rows<T> table;  // that the index was made of: newer tables make a new one
    std::unordered_map<int, Rows<T>> rows;
};

template <class T, auto Column = &T::group_id>
Rows<T> RowsBy(int value) {
    return engine::The<ColumnIndex<T, Column>>().Find(value);
}

// The same rows sorted by a column; equal ones keep their order.
template <class T, class Column>
std::vector<Row<T>> Sorted(const Rows<T>& rows, Column column) {
    std::vector<Row<T>> sorted(rows.begin(), rows.end());
    std::ranges::stable_sort(sorted, {}, [&](const Row<T>& row) { return (*row).*column; });
    return sorted;
}

}  // namespace ZQ
