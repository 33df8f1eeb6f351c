// A new player, who does what the overlay asks and nothing else, with whatever mishaps the script wishes on them.
#include <map>

#include "Script.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Screen.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "protocol/GameModel.h"
#include "standin/server/Server.h"
#include "tutorial/TutorialFlow.h"
#include "tutorial/overlay/Screens.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"
#include "ui/panels/PanelController.h"

using namespace engine;
using namespace ZQ::Tutorial;

namespace {

constexpr int LastStep = int(ETutorialStep::TS_End) - 1;

int Step() { return int(TutorialManager::Instance().CurrentStep()); }
Ref<TutorialTargetReceiver> Overlay() { return TutorialFlow::Instance().TargetReceiver; }
Vec2 Middle() { return The<Screen>().Size() * 0.5f; }

// The order of the names is their precedence, and a name that no finger can reach is passed over.
// The result tells whether anything was tapped.
bool TapFirst(Client& client, std::initializer_list<const char*> names) {
    for (const char* name : names)
        if (const auto target = Seen::Reach(name); target.node) {
            client.Tap(target.pixel);
            return true;
        }
    return false;
}

// Of all that takes taps, a finger must reach the target alone.
void ExpectNothingBut(const Ref<Node>& target) {
    for (auto& node : Seen::Tappable()) {
        // A child or a parent of the target counts as the target. With no target, anything within
        // reach is an error.
        const bool isTarget = target && (node == target || node->IsBelow(*target) || target->IsBelow(*node));
        if (!isTarget && Seen::Reach(node).node) throw ScriptError("the overlay lets a finger reach " + node->name);
    }
}

void FollowOverlay(Client& client, const TutorialTargetSender& sender) {
    if (Seen::HasText("NotFound:")) throw ScriptError("a message is missing");
    const bool isMessageOnly = sender.sendData.IsMessageOnly();
    ExpectNothingBut(isMessageOnly ? nullptr : sender.node);
    const auto target = isMessageOnly ? Seen::Target() : Seen::Reach(Ref<Node>(sender.node));
    // A message alone has no target, so a tap in the middle carries it on. A target that is out of
    // reach gets the same tap.
    client.Tap(target.node ? target.pixel : Middle());
}

// The town's rules have to be read before they can be accepted.
void LeaveTitle(Client& client) {
    // The closing button shows that the rules are open; they are closed first, and a second later
    // the acceptance can be tapped. Otherwise this call only opens the rules or starts, and the
    // next pass of the loop goes on from there.
    if (TapFirst(client, {"とじる"})) {
        client.Frames(60);
        TapFirst(client, {"まもります"});
    } else if (!TapFirst(client, {"やくそくを読む", "Start"})) {
        client.Tap(Middle());
    }
    client.Frames(30);
}

void Register(Client& client) {
    if (TapFirst(client, {"bitMonthScroll/Face", "bitDayScroll/Face"})) return;  // a stray finger has opened a list
    // One call does one thing: it types the name while the hint is there, and otherwise closes
    // what is open or registers.
    if (!Seen::Find("nameHint").empty() && TapFirst(client, {"changeNameBtn"})) {
        client.Frames(5);
        The<Input>().Type("ミア");
        client.Frames(2);
        The<Input>().Strike(Key::Enter);
    } else {
        TapFirst(client, {"とじる", "registBtn"});
    }
}

// Taps, long presses and drags; every third on the target, where more can go wrong.
void Stray(Client& client, engine::Random& random) {
    const auto target = Overlay() ? Overlay()->TargetObject() : nullptr;
    Vec2 at = The<Screen>().Size() * Vec2{random.Range(0.0f, 1.0f), random.Range(0.0f, 1.0f)};
    if (target && random.Range(0, 3) == 0) {
        const Box box = target->GetRect()->Local();
        // The point is drawn within the target's own box and then turned into a pixel of the
        // screen.
        at = Canvas::Where(*target)(box.min + box.size * Vec2{random.Range(0.0f, 1.0f), random.Range(0.0f, 1.0f)});
    }
    switch (random.Range(0, 8)) {
        case 0:
            // A drag by nothing over 70 frames is a long press.
            return client.Drag(at, {}, 70, false);
        case 1:
            return client.Drag(at, {random.Range(-400.0f, 400.0f), random.Range(-400.0f, 400.0f)}, 4, false);
        case 2:
            // Back is struck and the tap follows with no frame between them, so the game meets
            // both at once.
            The<Input>().Strike(Key::Back);
            [[fallthrough]];
        default:
            client.Tap(at);
    }
}

}  // namespace

void Script::Newcomer() {
    // Read before the old client goes, so that the new server and the new game carry on from the
    // same time.
    const double utc = The<Clock>().Utc();
    hasTips = true;
    std::erase_if(mishaps, [](auto& mishap) { return !mishap.starts_with("killed"); });  // those take several players
    device = "/newcomer" + std::to_string(++newcomers);
    // The client holds a reference to the server, so it has to go before the server is started
    // anew.
    client.reset();
    StartServer(false, std::int64_t(utc));
    StartClient(utc);
    client->Frames(2);
}

// Each pass of the loop looks at the screen afresh and does one thing: a mishap if one is due, or
// else the next step of the lesson. After a mishap it starts over, since the sender it looked up
// may be gone.
void Script::Lessons(const Words& words) {
    std::map<std::string, std::string> wishes;
    // The words come in pairs, a wish and its value, as in "lost 30 at 5,12".
    for (std::size_t i = 1; i + 1 < words.size(); i += 2) wishes[words[i]] = words[i + 1];
    // Without a goal the lessons run to their end.
    const int goal = wishes.contains("to") ? std::stoi(wishes["to"]) : 0;
    const std::string chosen = IsLongRun() ? "" : wishes["at"];
    const auto isNew = [&](const std::string& what) {
        // Both sides are wrapped in commas, so that step 2 is not found in "12,20".
        const bool isChosen = chosen.empty() || ("," + chosen + ",").find(Format(",{0},", Step())) != chosen.npos;
        // The insert comes last because it marks the mishap as used: each happens once for a step,
        // and one that cannot happen yet is not spent.
        return wishes.contains(what) && isChosen && TutorialManager::CanGetTutorialStep() &&
               mishaps.insert(what + wishes[what] + "@" + std::to_string(Step())).second;
    };
    const auto isThrough = [] {
        return TutorialManager::TutorialStep() > LastStep && !Overlay() && Screens::IsIn(ZQ::ESceneName::NELIA_ROOM);
    };
    engine::Random random;
    // Each newcomer strays in a different way, yet the same way in each run.
    random.Seed(std::uint64_t(newcomers));
    const bool areQuestionsWanted = troubled || wishes.contains("failed") || wishes.contains("lost");
    const std::size_t mishapsBefore = mishaps.size();
    const double begin = The<Clock>().Utc();
    int restarts = 0, furthest = -1, strays = 0;

    for (double since = begin; goal ? Step() < goal : !isThrough();) {
        if (const auto fault = client->TakeFault(); !fault.empty() && !troubled) throw ScriptError("a fault: " + fault);
        // Only a step further than all before resets the timer. Falling back after a restart does
        // not, so going round in circles still ends as stuck.
        if (Step() > furthest) furthest = Step(), since = The<Clock>().Utc();
        if (The<Clock>().Utc() > since + (troubled ? 900 : 180))
            throw ScriptError("stuck at step " + std::to_string(Step()));

        const auto sender = Overlay() ? Overlay()->CurrentTargetSender() : nullptr;
        if (isNew("killed")) {
            client->Frames(std::stoi(wishes["killed"]));
            Restart();
            continue;
        }
        // Without a sender there is no panel, and isNew is not asked, so the mishap stays
        // available for a later pass.
        if (const auto panel = sender ? sender->node->GetInParents<Nuvo::UI::BaseViewPanel>() : nullptr;
            panel && isNew("lost")) {
            panel->node->Destroy();
            client->Frames(std::stoi(wishes["lost"]));
            if (Seen::HasText("はじめにもどる") && !Seen::Reach("はじめにもどる").node)
                throw ScriptError("the restart is offered under the overlay");
            continue;
        }
        // The value is a number of stray moves, made one per pass; the title and open questions
        // put them off without using them up.
        if (isNew("strayed")) strays = std::stoi(wishes["strayed"]);
        if (strays > 0 && !Screens::IsIn(ZQ::ESceneName::START) && !PanelController::HasQuestion()) {
            --strays;
            Stray(*client, random);
            client->Frames(random.Range(0, 20));
            continue;
        }
        if (PanelController::HasQuestion()) {
            if (!areQuestionsWanted && PanelController::IsQuestionStanding())
                throw ScriptError("a question at step " + std::to_string(Step()));
            // Restarting is the last resort, taken only when neither of the other answers can be
            // reached, and it is counted.
            if (!TapFirst(*client, {"もういちど", "OK"})) restarts += TapFirst(*client, {"はじめにもどる"});
        } else if (sender) {
            // Ordered before the tap below, so that the answer to what the tap sends is the one
            // that fails.
            if (isNew("failed")) server->Command("next " + wishes["failed"]);
            if (isNew("shots")) {
                client->Frames(30);
                // Adding 100 and dropping the first digit pads the number: step 7 gives 07.png.
                // The next pass finds this shot taken and follows the overlay.
                Shot({"shot", wishes["shots"] + "/" + std::to_string(100 + Step()).substr(1) + ".png"});
                continue;
            }
            FollowOverlay(*client, *sender);
        } else if (Screens::IsIn(ZQ::ESceneName::START)) {
            LeaveTitle(*client);
        } else if (Seen::HasPanel("UserRegistPanel")) {
            if (isNew("failed")) server->Command("next " + wishes["failed"]);
            Register(*client);
        } else if (!Screens::IsInLessonScene()) {  // a story, the opening of the bottles, or the download
            if (!TapFirst(*client, {"Skip", "SkipBtn", "Touch"})) client->Tap(Middle());
        }
        // Gives the game up to ten frames but stops as soon as the step changes, so that mishaps
        // can strike from the first frame of a step.
        for (int i = 0, step = Step(); i < 10 && Step() == step; ++i) client->Frames(1);
    }
    std::printf("%s: %.0f s of lessons, %zu mishaps, %d restarts asked for\n", path.c_str(), The<Clock>().Utc() - begin,
                mishaps.size() - mishapsBefore, restarts);
}
