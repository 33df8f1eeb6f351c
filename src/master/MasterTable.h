// One table as it was read: its rows in the order of the file, and an index of their keys.
#pragma once
#include <vector>

#include "master/IMData.h"
#include "master/Row.h"

namespace Lumeria::IMaster {

// What a table needs to know of its row class. It is compiled once for every table, so it stays small.
struct RowClass {
    template <class T>
    static RowClass Of() {
        return {T::Describe(), sizeof(T), [](void* place) -> IMData* { return new (place) T; }};
    }
    const engine::Description& description;
    std::size_t size;
    IMData* (*make)(void* place);
};

// The rows of a table, one behind the other, in room for a given number.
class RowBlock {
  public:
    RowBlock(const RowClass& c, std::size_t most) : row(c), memory(new char[c.size * most]) {}
    RowBlock(const RowBlock&) = delete;
    ~RowBlock();
    IMData& Add();

  private:
    // Where a row begins, and with it the IMData that it inherits from first.
    void* Place(std::size_t i) { return memory.get() + i * row.size; }

    RowClass row;
    std::unique_ptr<char[]> memory;
    std::size_t count = 0;
};

class MasterTable {
  public:
    // Reads a CSV text whose first line names the columns. Throws std::runtime_error when anything in it does not fit,
    // with each of the places (up to 100).
    MasterTable(const RowClass& row, std::string_view csv);

    // Null where there is no such key.
    const IMData* Find(std::string_view key) const;
    template <class T>
    Row<T> Get(std::string_view key) const {
        return Share(static_cast<const T*>(Find(key)));
    }
    // The same list on each call.
    template <class T>
    const Rows<T>& GetList() const {
        if (!list) {
            std::vector<Row<T>> all;
            all.reserve(rows.size());
            for (const IMData* row : rows) all.push_back(Share(static_cast<const T*>(row)));
            list = std::make_shared<Rows<T>>(std::move(all));
        }
        return *static_cast<const Rows<T>*>(list.get());
    }
    // Rows that were left out because an earlier one has their key, or because they have none where they must.
    const std::vector<std::string>& Refused() const { return refused; }

  private:
    template <class T>
    Row<T> Share(const T* row) const {
        return row ? Row<T>(block, row) : nullptr;
    }
    void Read(const RowClass& row, std::string_view csv);
    void Index(const IMData& row);

    struct Slot {
        std::uint32_t hash, row;  // counted from 1
    };
    std::size_t SlotOf(std::string_view key, std::uint32_t hash) const;

    std::shared_ptr<RowBlock> block;
    std::vector<const IMData*> rows;
    std::vector<Slot> slots;  // a power of two, at most half full
    std::vector<std::string> refused;
    mutable std::shared_ptr<void> list;
};

}  // namespace Lumeria::IMaster
