// The order that watches the characters.
#include "Script.h"
#include "tests/support/Life.h"

void Script::Watch(int minutes) {
    // The watch is over once Life is constructed, so its fault and counts can be read directly.
    const Life life(minutes, [this] { client->Frames(1); });
    if (!life.fault.empty()) throw ScriptError(life.fault);
    if (life.meetings + life.sittings + life.sleeps == 0) throw ScriptError("nobody has met, sat or slept");
}
