/*
 * Turns a row's condition_type cell into a number, looking a listed name up in a map built from
 * the same lists as the enums and reading anything else as a number.
 */
#include "standin/progression/ConditionTypes.h"

namespace standin {

using Names = std::unordered_map<std::string_view, int>;

static int Read(const Row& row, const Names& names) {
    const auto named = names.find(row.Text("condition_type"));
    return named != names.end() ? named->second : row.Int("condition_type");
}

#define ENTRY(name, number) {#name, number},

int task::TypeOf(const Row& condition) {
    static const Names names{TASK_CONDITIONS(ENTRY)};
    return Read(condition, names);
}

int achievement::TypeOf(const Row& row) {
    static const Names names{ACHIEVEMENT_CONDITIONS(ENTRY)};
    return Read(row, names);
}

}  // namespace standin
