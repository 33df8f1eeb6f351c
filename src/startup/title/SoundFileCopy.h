// Brings the built-in sounds into the player's folder, where the game plays them from. A packaged list names them all
// with their digests, a line each: "digest|Aural/Sound/Se/name.wav". Only what is missing or has changed is copied.
#pragma once
#include "engine/core/Task.h"

namespace ZQ::StartUp {

// Only the few files that the logos and the title need, or only all others. Ends when they were looked at; what cannot
// be copied is logged, and the next start tries again.
Task<> syncSoundResourceFiles(bool loadRequireFileFlag);

}  // namespace ZQ::StartUp
