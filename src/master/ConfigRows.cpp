/*
 * Lists the fields of both config tables and makes a row's key column its lookup key.
 */
#include "master/ConfigRows.h"

namespace Lumeria::IMaster::IConfig {

DESCRIBE_MORE(MGameClientConfig, IMData, key, value)
DESCRIBE_MORE(MGameConfig, IMData, key, value)

std::string MGameClientConfig::keyString() const { return key; }
std::string MGameConfig::keyString() const { return key; }

}  // namespace Lumeria::IMaster::IConfig
