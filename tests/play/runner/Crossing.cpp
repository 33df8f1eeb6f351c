// What comes by itself meets whatever has begun, at random moments.
#include <cstdio>
#include <nlohmann/json.hpp>

#include "Script.h"
#include "content/PlayerState.h"
#include "content/sound/SoundCueManager.h"
#include "engine/core/Random.h"
#include "standin/server/Server.h"
#include "tests/support/LongRun.h"
#include "ui/hub/Hub.h"

using namespace engine;

namespace {

// An order is a list of words. Cross carries out "tap" and "stray" itself and hands the others to
// Do.
struct Mode {
    const char* name;
    std::vector<std::vector<std::string>> orders;
};

// Taps whose aim does not come are left out: something else has the screen.
const std::vector<Mode>& Modes() {
    static const std::vector<Mode> modes{
        {"town", {{"tap", "Town"}}},
        {"home", {{"tap", "Town"}, {"tap", "MyRoom"}}},
        {"novel", {{"story", "1"}}},
        {"drama", {{"story", "4"}}},
        {"festival", {{"jump", "Event", "1"}}},
        {"festival from town", {{"tap", "Town"}, {"jump", "Event", "1"}}},
        {"draw", {{"tap", "Gacha"}, {"tap", "1回あける"}, {"tap", "あける"}, {"tap", "Touch"}}},
        {"visit", {{"jump", "Friend", "3"}, {"tap", "RecommendButton"}, {"tap", "HungOutButton"}}},
        {"visit from town",
         {{"tap", "Town"}, {"jump", "Friend", "3"}, {"tap", "RecommendButton"}, {"tap", "HungOutButton"}}},
        {"jump", {{"tap", "Town"}, {"jump", "CustomizeMyRoom"}}},
        {"editing", {{"tap", "Remodeling"}, {"tap", "ToTiles"}, {"tap", "Goods235"}, {"tap", "おく"}}},
        {"profile", {{"tap", "NamePlate"}, {"tap", "ChangeNameBtn"}}},
        {"wardrobe", {{"tap", "DressUp"}}},
        {"cards", {{"open", "Divination"}}},
        {"mission", {{"tap", "Held_2"}, {"tap", "getReward"}}},
        {"payment", {{"tap", "Diamond"}, {"tap", "¥120"}, {"tap", "Pay"}}},
        {"restart", {{"restart"}, {"tap", "Start"}}},
        {"walk", {{"stray"}}},
        {"walk in town", {{"tap", "Town"}, {"stray"}}},
    };
    return modes;
}

// Of the hub.
constexpr const char* screens[] = {"Shop",    "Friend", "Gacha", "CollectionMagic", "CollectionStory",   "Mission",
                                   "Trophy",  "Event",  "Deck",  "CharacterChange", "ProductionCooking", "ItemBox",
                                   "Present", "Avatar"};

// The values index the names below, and Cross draws a number up to the count of those names, so
// both lists must keep the same order and length.
enum Comer { Rise, NewDay, NewContent, Refusal, Return };
constexpr const char* comers[] = {"a rise in rank", "a new day", "new content", "a refusal", "a return"};

}  // namespace

// All of it comes with the answer that a window asks for when it is brought back, or with an earlier one.
void Script::Bring(int comer) {
    // The rank goes up by one and wraps at the top: 7 becomes 8, and 50 becomes 1. Return has no
    // branch, as the resume at the end is all there is to it.
    constexpr int highestRank = 50, day = 86'400;
    if (comer == Rise)
        server->Command("set Rank " + std::to_string(ZQ::PlayerProfile().Rank % highestRank + 1));
    else if (comer == NewDay)
        Pass(day);
    else if (comer == NewContent)
        server->Command("next error 10");
    else if (comer == Refusal)
        server->Command("next error 102");
    Do({"resume"});
}

// Stories to read, a ticket for the bottles, a mission to hand in.
void Script::Prepare() {
    server->Command("part PlayerStoryMemory {}");
    server->Command("part PlayerSundriesBox []");  // or the tickets pile up to the limit
    server->Command("give 36 1 1");
    server->Command("part PlayerTask [{\"MTaskId\":2,\"Status\":2,\"Arg1Count\":2}]");
    Do({"resume"});
}

// But for what hides all other buttons.
static void TapAnything(Client& client, engine::Random& random) {
    const auto all = Seen::Tappable();
    if (all.empty()) return;
    // The pick may lie under something else; then there is no node and the turn passes without a
    // tap.
    const auto target = Seen::Reach(all[std::size_t(random.Range(0, int(all.size())))]);
    if (target.node && target.node->name != "UIToggle" && target.node->name != "HideText") client.Tap(target.pixel);
}

// Each round draws a mode and one or two comers, plays the mode's orders while the comers arrive
// at their frames, lets the rest arrive, and then demands that the game finds its way home without
// a fault.
void Script::Cross(const Words& words) {
    // A long run takes its count from the sixth word, others from the second.
    const int count = std::stoi(words[IsLongRun() ? 5 : 1]);
    engine::Random random;
    // All draws come from this seed, so the same script meets the same crossings again.
    random.Seed(SeedOf(words[3]));
    for (int i = 0; i < count; ++i) {
        const Mode& mode = Modes()[std::size_t(random.Range(0, int(Modes().size())))];
        // A multimap, since two comers may fall on the same frame.
        std::multimap<int, int> coming;  // by the frame
        for (int n = random.Range(1, 3); n > 0; --n)
            coming.emplace(random.Range(0, 400), random.Range(0, int(std::size(comers))));
        // Put together before the run, because the comers are erased as they arrive. It leads the
        // error message, as in "town, after 120 a new day".
        std::string what = mode.name;
        for (auto& [moment, comer] : coming)
            what += std::string(", after ") + std::to_string(moment) + " " + comers[comer];
        Prepare();
        // The upper bound of Range is left out, so the limit is 0, 90 or 180. The round's number
        // as seed gives each round its own delays.
        Do({"delay", "0", "to", std::to_string(random.Range(0, 3) * 90), "seed", std::to_string(i)});
        int frame = 0;
        // Brings whatever is due before it runs each frame. Frames that Do or a tap run on their
        // own are not counted, so a comer can arrive later than its number says, but not earlier.
        const auto pass = [&](int frames) {
            for (; frames > 0; --frames, ++frame, client->Frames(1))
                while (!coming.empty() && coming.begin()->first <= frame) {
                    // Copied out first, since erasing the entry ends the life of what the iterator
                    // points to.
                    const int comer = coming.begin()->second;
                    coming.erase(coming.begin());
                    Bring(comer);
                }
        };
        try {
            for (auto& order : mode.orders) {
                if (order[0] == "tap") {
                    // Waits up to 180 frames, three seconds, and does so through pass, so that
                    // comers can arrive during the wait as well.
                    for (int wait = 0; wait < 180 && !Seen::Reach(order[1]).node; ++wait) pass(1);
                    // Looked up again, as the last frame or a comer may have covered the target.
                    if (const auto target = Seen::Reach(order[1]); target.node) client->Tap(target.pixel);
                } else if (order[0] == "stray") {
                    Do({"open", screens[random.Range(0, int(std::size(screens)))]});
                    for (int taps = random.Range(1, 12); taps > 0; --taps) {
                        pass(random.Range(0, 50));
                        TapAnything(*client, random);
                    }
                } else {
                    Do(order);
                }
                pass(random.Range(0, 60));
            }
            while (!coming.empty()) pass(1);
            // The delays end before home is checked, so that the way back does not have to wait
            // for slow answers.
            Do({"delay", "0"});
            server->Command("calm");
            CheckHome();
            // Asked only after the way home, so that faults raised there count for this crossing
            // too.
            if (const auto fault = client->TakeFault(); !fault.empty()) throw ScriptError("a fault: " + fault);
        } catch (const ScriptError& e) {
            throw ScriptError(what + ": " + e.what());
        }
    }
    std::printf("%s: %d crossings\n", path.c_str(), count);
}

void Script::CheckHome() {
    Settle();
    // The resume may bring something new onto the screen, so the hub is given a second to show it
    // and is then settled once more.
    Do({"resume"});
    client->Frames(60);
    Settle();
    if (!The<ZQ::HubHooks>().isPanelActive() || !Seen::Reach("Remodeling").node) throw ScriptError("home has no hub");
    const auto& music = SoundCueManager::Instance().BgmDataNow;
    if (!music || music->SoundName != "bgm_home")
        throw ScriptError("home has " + (music ? music->SoundName : "no music"));
    CompareBooks();
}
