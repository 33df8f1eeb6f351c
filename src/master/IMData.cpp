/*
 * Names the columns that table rows share and makes the id their default key.
 */
#include "master/IMData.h"

namespace Lumeria::IMaster {

DESCRIBE(IMData, id, is_disable)

std::string IMData::keyString() const { return std::to_string(id); }

}  // namespace Lumeria::IMaster
