// The tables of the client configuration: named values, found by their names.
#pragma once
#include "master/IMData.h"

namespace Lumeria::IMaster::IConfig {

// A value that tunes the client.
struct MGameClientConfig : IMData {
    std::string key, value;
    std::string keyString() const override;
    DESCRIBED
};

// A value that client and server share. It wins over a client value of the same name.
struct MGameConfig : IMData {
    std::string key, value;
    std::string keyString() const override;
    DESCRIBED
};

}  // namespace Lumeria::IMaster::IConfig
