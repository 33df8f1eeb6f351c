// Whether `./test --long` runs the tests, which then try random things for an hour where they otherwise take a minute.
#pragma once
#include <cstdlib>

inline bool IsLongRun() {
    const char* isLong = std::getenv("SALTMEADOW_LONG");
    return isLong && *isLong;
}
