/*
 * Turns a CSV text into rows of one class and a hash index over their keys. The header is resolved
 * once into columns, and each later line is then written through them into a row in a block that
 * never grows, so pointers to rows stay valid. Cells that do not fit are gathered and thrown
 * together, while a row with a taken key is only noted as refused.
 */
#include "master/MasterTable.h"

#include <bit>

#include "engine/core/Csv.h"
#include "engine/core/Format.h"
#include "frame/texts/StringUtility.h"

namespace Lumeria::IMaster {

namespace {

// Where a column's cells go, seen from the beginning of a row.
struct Column {
    const engine::Field* field;
    // Bytes from the row's start to the object that holds the field, measured once and valid for
    // every row of the class.
    std::ptrdiff_t owner;

    bool Read(void* row, std::string_view cell) const {
        void* object = static_cast<char*>(row) + owner;
        if (!field->set) return engine::ReadText(*field->type, static_cast<char*>(object) + field->offset, cell);
        struct Call {
            const Column& column;
            std::string_view cell;
            bool read = false;
        } call{*this, cell};
        // A field with a setter is not written by offset: set calls back with a value to fill, and
        // the context carries the cell in and the outcome out. Without a call back, the cell
        // counts as unread.
        field->set(object, {[](void* value, void* context) {
                                auto& c = *static_cast<Call*>(context);
                                c.read = engine::ReadText(*c.column.field->type, value, c.cell);
                            },
                            &call});
        return call.read;
    }
};

// Gathers what is wrong with a table, and throws it at the end.
class Faults {
  public:
    explicit Faults(const engine::CsvReader& r) : reader(r) {}
    void Add(std::string_view what) {
        if (++count > 100) return;
        text += engine::Format("{0}line {1}: {2}", count > 1 ? "\n" : "", reader.Line(), what);
        // The hundredth fault throws at once; fewer wait for the call at the end.
        if (count == 100) Throw();
    }
    void Throw() const {
        if (count) throw std::runtime_error(text);
    }

  private:
    const engine::CsvReader& reader;
    std::string text;
    int count = 0;
};

}  // namespace

static std::vector<Column> ReadHeader(const RowClass& row, const std::vector<std::string_view>& names, Faults& faults) {
    // A throwaway row that gives FindField a real object to start from, so that the owner's
    // distance can be measured.
    RowBlock block(row, 1);
    void* const example = &block.Add();
    std::vector<Column> columns;
    for (auto name : names) {
        void* owner = example;
        const auto* field = engine::FindField(row.description, owner, name);
        if (!field) faults.Add(engine::Format("{0} has no column \"{1}\"", row.description.name, name));
        columns.push_back({field, static_cast<char*>(owner) - static_cast<char*>(example)});
    }
    // Has to come before any cell is read, because an unknown name has left a column with a null
    // field.
    faults.Throw();
    return columns;
}

RowBlock::~RowBlock() {
    // The memory is raw, so rows are destroyed by hand, and only as many as were made.
    for (std::size_t i = 0; i < count; ++i) static_cast<IMData*>(Place(i))->~IMData();
}

IMData& RowBlock::Add() {
    IMData& made = *row.make(Place(count));
    // Counted after construction, so that a row whose constructor throws is not destroyed later.
    ++count;
    return made;
}

MasterTable::MasterTable(const RowClass& row, std::string_view csv) {
    const auto lines = std::size_t(std::count(csv.begin(), csv.end(), '\n')) + 1;  // at least as many as rows
    block = std::make_shared<RowBlock>(row, lines);
    rows.reserve(lines);
    // With 5 lines, 10 is rounded up to 16 slots. The free half guarantees that a search for an
    // unknown key ends.
    slots.resize(std::bit_ceil(lines * 2));
    Read(row, csv);
}

void MasterTable::Read(const RowClass& row, std::string_view csv) {
    engine::CsvReader reader(csv);
    Faults faults(reader);
    std::vector<std::string_view> cells;
    // A text without even a header gives an empty table, not a fault.
    if (!reader.Next(cells)) return;
    const auto columns = ReadHeader(row, cells, faults);
    while (reader.Next(cells)) {
        if (cells.size() != columns.size()) {
            faults.Add(engine::Format("{0} cells for {1} columns", cells.size(), columns.size()));
            continue;
        }
        IMData& data = block->Add();
        for (std::size_t c = 0; c < columns.size(); ++c)
            if (!columns[c].Read(&data, cells[c]))
                faults.Add(engine::Format("\"{0}\" is no {1}", cells[c], columns[c].field->name));
        // A disabled row stays in the block but is in neither list nor index; its cells must fit
        // all the same.
        if (!data.is_disable) Index(data);
    }
    faults.Throw();
}

static std::uint32_t Hash(std::string_view key) {
    const std::size_t hash = std::hash<std::string_view>()(key);
    // Folds the upper half into the lower, as only the low bits choose the slot.
    return std::uint32_t(hash ^ hash >> 32);
}

void MasterTable::Index(const IMData& row) try {
    const std::string key = row.keyString();
    // A blank key leaves the row out of the list too, without a note in refused.
    if (Nuvo::StringUtility::IsBlank(key)) return;
    const std::uint32_t hash = Hash(key);
    Slot& slot = slots[SlotOf(key, hash)];
    if (slot.row) throw std::runtime_error("the key \"" + key + "\" is taken");
    rows.push_back(&row);
    // Taken after the push, so the first row is 1 and 0 is left to mark a free slot.
    slot = {hash, std::uint32_t(rows.size())};
} catch (const std::exception& e) {
    refused.push_back(e.what());
}

// The key's slot, or the free one where it would stand.
std::size_t MasterTable::SlotOf(std::string_view key, std::uint32_t hash) const {
    const std::size_t last = slots.size() - 1;
    // The mask wraps around: with 8 slots, hash 13 starts at 5 and goes on to 6, 7 and 0.
    for (std::size_t i = hash & last;; i = (i + 1) & last) {
        const Slot& slot = slots[i];
        if (!slot.row || (slot.hash == hash && rows[slot.row - 1]->keyString() == key)) return i;
    }
}

const IMData* MasterTable::Find(std::string_view key) const {
    const Slot& slot = slots[SlotOf(key, Hash(key))];
    return slot.row ? rows[slot.row - 1] : nullptr;
}

}  // namespace Lumeria::IMaster
