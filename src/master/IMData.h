// A row of a game table. Its described members are the table's columns; whoever holds a row holds it unchanged, also
// after newer tables have taken the place of its own.
#pragma once
#include "engine/core/Describe.h"

namespace Lumeria::IMaster {

struct IMData {
    int id = 0;
    bool is_disable = false;  // such a row is left out of its table

    virtual ~IMData() = default;
    virtual std::string keyString() const;  // the text that finds the row
    DESCRIBED
};

}  // namespace Lumeria::IMaster

namespace ZQ {
using Lumeria::IMaster::IMData;
}
