// The client configuration: named texts from two tables, which tune the client without a new build.
#pragma once
#include <string>

namespace Lumeria::IMaster::Config {

class IConfigManager {
  public:
    // Takes the values of the master tables in force.
    static void Init();
    // Empty, and a line in the log, when there is no such key.
    static std::string Get(const std::string& key);
};

}  // namespace Lumeria::IMaster::Config
