// What is heard of a change behind the curtain, in step with the booth's animation.
#pragma once
#include "engine/core/Task.h"

namespace ZQ::Room {

Task<> PlayDressupSounds();

}  // namespace ZQ::Room
