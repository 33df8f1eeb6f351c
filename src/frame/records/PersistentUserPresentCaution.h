// Whether the present box warns that it is full. The player can turn that off for the rest of the game day.
#pragma once
#include "frame/records/SJson.h"

namespace ZQ {

struct PersistentUserPresentCaution : SJson<PersistentUserPresentCaution> {
    bool IsRedisplay = false;
    std::string LastDispDate;  // when it was turned off: UTC, as GameTime::Utc::ToDateTime reads it
    DESCRIBED
};

}  // namespace ZQ
