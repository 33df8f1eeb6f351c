// Where the game server is.
#pragma once
#include <string>

namespace ZQ::PathConfig {

struct API {
    // The address that all paths are added to; it ends in "/api/".
    static std::string PATH();
    // A server that reviews new versions. Once the game's server has sent the client there, all goes there, until the
    // process ends. False for an address that is neither https nor on this machine: then nothing changes.
    static bool SetReviewUrl(const std::string& url);
};

}  // namespace ZQ::PathConfig
