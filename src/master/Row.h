// How the rest of the game holds master rows.
#pragma once
#include <memory>

#include "engine/core/List.h"

namespace Lumeria::IMaster {

// A row that stays as it is for as long as somebody holds it, also after the tables were loaded anew. None where there
// is no such row.
template <class T>
using Row = std::shared_ptr<const T>;
template <class T>
using Rows = List<Row<T>>;

}  // namespace Lumeria::IMaster

namespace ZQ {
using Lumeria::IMaster::Row;
using Lumeria::IMaster::Rows;
}  // namespace ZQ
