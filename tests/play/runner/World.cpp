// The orders for scenes in three dimensions.
#include "Room.h"
#include "Script.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Screen.h"
#include "engine/world/Camera.h"
#include "standin/server/Server.h"
#include "tests/support/LongRun.h"

using namespace engine;

// Projects three words as x, y and z through the main camera as it stands at the moment of the
// call. TouchWorld therefore asks for a place just before it heads there, since the view may have
// moved during a drag.
static Vec2 PixelAt(const std::vector<std::string>& words, std::size_t first) {
    if (words.size() < first + 3) throw ScriptError("a place has three numbers");
    return Camera::Main()->ToScreen(
        {std::stof(words[first]), std::stof(words[first + 1]), std::stof(words[first + 2])});
}

// Words 1 to 3 are the first place and later places begin at 5, 9 and so on; the words at 4 and 8
// are skipped unread. Eight words thus mean one press and one drag.
void Script::TouchWorld(const Words& words) {
    constexpr int steps = 8, longPress = 70, settling = 30;
    client->Frames(words[0] == "hold" ? longPress : settling);  // the last button must have been some time ago
    auto& input = The<Input>();
    Vec2 at = PixelAt(words, 1);
    input.Press(at);
    client->Frames(words[0] == "hold" ? longPress : 1);
    for (std::size_t next = 5; next < words.size(); next += 4) {
        const Vec2 from = at, to = PixelAt(words, next);
        // Mixes from the fixed start, not from the last point, so the steps are even: 1/8, 2/8, up
        // to 8/8. Without the cast to float the division would give 0 until the last step.
        for (int i = 1; i <= steps; ++i) input.Move(at = Mix(from, to, float(i) / steps)), client->Frames(1);
    }
    input.Release(at);
    client->Frames(2);
}

void Script::Fingers(const Words& words) {
    engine::Random random;
    random.Seed(std::stoul(words[3]));
    auto& input = The<Input>();
    const Vec2 screen = The<Screen>().Size();
    const auto anywhere = [&] { return Vec2{random.Range(0.f, screen.x), random.Range(0.f, screen.y)}; };
    Vec2 at[2];
    for (int i = std::stoi(words[1]); i > 0; --i) {
        const int finger = random.Range(0, 2), what = random.Range(0, 12);
        // A finger that is up gets pressed. One that is down moves for 0 to 5, lifts for 6 to 8,
        // is cancelled for 9 and rests for higher values.
        if (!input.Find(finger))
            input.Press(at[finger] = random.Range(0, 2) ? anywhere() : Mix(anywhere(), screen * 0.5f, 0.7f), finger);
        else if (what < 6)
            input.Move(at[finger] = Mix(at[finger], anywhere(), random.Range(0.f, 0.5f)), finger);
        else if (what < 9)
            input.Release(at[finger], finger);
        else if (what < 10)
            input.Cancel(finger);
        client->Frames(random.Range(0, 10) ? random.Range(1, 4) : 70);
    }
    for (const int finger : {0, 1}) input.Release(at[finger], finger);
    client->Frames(60);
}

void Script::ExpectRoom(const Words& words) {
    // The one-word form waits up to 600 frames for the room to settle; the forms that count look
    // at once. The loop may also end by its limit, so IsSettled is asked again below.
    for (int waited = 0; waited < 600 && words.size() == 1 && !SeenRoom::IsSettled(); ++waited) client->Frames(1);
    if (words.size() == 1) {
        const std::string difference = SeenRoom::IsSettled() ? SeenRoom::Difference(*server) : "it never settles";
        if (!difference.empty()) throw ScriptError("the room is not what the server holds: " + difference);
        return;
    }
    if (words.size() != 4 && (words.size() != 6 || (words[4] != "on" && words[4] != "turned")))
        throw ScriptError("expected: room has COUNT GOODS [on GOODS or turned QUARTERS]");
    const int goods = std::stoi(words[3]), what = words.size() == 6 ? std::stoi(words[5]) : 0;
    const int seen = words.size() == 4      ? SeenRoom::Count(goods) + SeenRoom::CountTiles(goods)
                     : words[4] == "turned" ? SeenRoom::CountTurned(goods, what)
                                            : SeenRoom::Count(goods, what);
    if (seen != std::stoi(words[2])) throw ScriptError("the room has " + std::to_string(seen));
}

void Script::Furnish(const Words& words) {
    const double seconds = std::stod(words.size() == 6 && IsLongRun() ? words[5] : words[1]);
    engine::Random random;
    random.Seed(std::stoul(words[3]));
    int steps = 0, compared = 0, idle = 0;
    // Reading the book also empties it, so the reading at the end holds just the requests of this
    // run.
    server->Command("book");
    for (const double end = The<Clock>().Unscaled() + seconds; The<Clock>().Unscaled() < end;) {
        // An edit that succeeds sets idle back to 0. A failed one lets 5 frames pass, and the
        // 601st failure in a row ends the run.
        if (SeenRoom::EditAtRandom(*client, random))
            ++steps, idle = 0;
        else if (client->Frames(5); ++idle > 600)
            throw ScriptError("for a minute nothing could be done");
        if (const auto fault = client->TakeFault(); !fault.empty())
            throw ScriptError("a fault after " + std::to_string(steps) + " steps: " + fault);
        if (SeenRoom::IsSettled()) ExpectRoom({"room"}), ++compared;
    }
    std::printf("%s: %d steps of editing, %d comparisons with the server\n", path.c_str(), steps, compared);
    const std::string requests = server->Command("book");
    // Shorter runs are not held to this, because chance may not have brought both deeds.
    for (const char* deed : {"setBuilding", "move"})
        if (seconds >= 600 && requests.find(std::string("game/room/") + deed + " 0") == requests.npos)
            throw ScriptError(std::string("so many steps, and not one ") + deed);
}
