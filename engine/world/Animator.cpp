/*
 * Plays a controller as a state machine. Each frame Step moves the time, takes the moves that are
 * due, runs the clip's calls on the stretch passed and writes the tracks to their properties.
 * Every change of state goes through Enter, which raises a counter; code that calls out to
 * behaviours or actions compares it afterwards to learn whether the state has changed under it.
 * The present clip and its tracks point into the controller, so SetController drops them before it
 * replaces it.
 */
#include "engine/world/Animator.h"

#include <cmath>

#include "engine/core/Log.h"
#include "engine/scene/ComponentTypes.h"

namespace engine {

DESCRIBE_LAYOUT(StateBehaviour, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Animator, Component, FIELDS((controller, SetController), speed), ACTIONS(SetTrigger))

void Animator::SetController(AnimatorController c) {
    for (auto& b : behaviours)
        if (b.behaviour) b.behaviour->Destroy();
    behaviours.clear();
    tracks.clear();
    clip = nullptr;
    // Lets Begin make the behaviours of the new controller. When inactive, that waits for
    // OnEnable.
    made = false;
    controller = std::move(c);
    if (IsActive()) Begin();
}

void Animator::OnEnable() {
    frames = The<Loop>().animate.Connect(*this, [this] { Step(); });
    Begin();
}

void Animator::OnDisable() {
    frames.Disconnect();
    // Forgotten here, so that the next Begin starts from the controller's own values.
    parameters.clear();
    playing = false;
}

void Animator::Begin() {
    // Behaviours are made once for each controller and outlast switching off and on.
    if (!std::exchange(made, true)) MakeBehaviours();
    // A value other than 0 that was set beforehand is kept; a parameter that is 0 or not yet there
    // takes the controller's.
    for (auto& p : controller.parameters)
        if (GetFloat(p.name) == 0) Set(p.name, p.value, false);
    playing = true;
    // With no state name, the exit call in Enter passes over the behaviours of named states, so
    // starting over sends them no OnStateExit.
    state = {};
    for (auto& b : std::vector(behaviours))
        if (b.behaviour)
            Guarded("OnStateMachineEnter", b.behaviour->scope.state, [&] { b.behaviour->OnStateMachineEnter(*this); });
    Enter(controller.states.empty() ? AnimatorState{} : controller.states[0], 0);
}

static void FillBehaviour(Component& c, const BehaviourData& data) {
    for (auto& given : data.fields) {
        void* object = c.Described();
        auto* field = FindField(c.Type(), object, given.name);
        if (!field || !ReadText(*field->type, static_cast<char*>(object) + field->offset, given.value))
            Report(Severity::Error, data.type + " can't take " + given.name + " " + given.value);
    }
}

// A copy of an animated node already has them.
void Animator::MakeBehaviours() {
    auto there = node->GetAll<StateBehaviour>();
    for (auto& s : controller.states)
        for (auto& data : s.behaviours) {
            auto* type = The<ComponentTypes>().Find(data.type);
            auto old = std::find_if(there.begin(), there.end(), [type](auto& b) { return &b->Class() == type; });
            Ref<StateBehaviour> behaviour;
            if (old != there.end()) {
                behaviour = *old;
                // Each component found is used up, so two entries of the same class get two
                // different ones. FillBehaviour runs only for those made here; one that was there
                // keeps its fields.
                there.erase(old);
            } else if (type) {
                auto made = node->Add(*type, [&data](Component& c) { FillBehaviour(c, data); });
                behaviour = dynamic_cast<StateBehaviour*>(made.Get());
            }
            if (behaviour)
                behaviours.push_back({s.name, behaviour});
            else
                Report(Severity::Error, "no state behaviour " + data.type);
        }
}

// ---- parameters ----

void Animator::Set(std::string_view name, float value, bool trigger) {
    // The latest setter also decides whether the parameter is a trigger.
    for (auto& p : parameters)
        if (p.name == name) {
            p.value = value;
            p.trigger = trigger;
            return;
        }
    parameters.push_back({std::string(name), value, trigger});
}

float Animator::GetFloat(std::string_view name) const {
    for (auto& p : parameters)
        if (p.name == name) return p.value;
    // An unknown parameter reads as 0, so "!open" holds before anyone has set open.
    return 0;
}

void Animator::SetTrigger(std::string name) {
    Set(name, 1, true);
    // With clips alone, SetTrigger("open") enters a state called open, which falls back to the
    // clip of that name.
    if (controller.states.empty() && playing) Play(name);  // nothing else could follow it
}

// ---- states ----

void Animator::Play(std::string_view name, double normalizedTime) {
    auto* known = controller.FindState(name);
    // A copy with a name of its own, as the name passed in may belong to the state that Enter
    // replaces.
    AnimatorState next = known ? *known : AnimatorState{};
    next.name = name;
    Enter(std::move(next), normalizedTime);
}

void Animator::Enter(AnimatorState next, double normalizedTime) {
    const int entry = ++entries;
    // Still the old state here, so its own behaviours hear of the exit. If one of them calls Play,
    // the counter moves on and this entry gives way to the newer one.
    if (playing) Tell(&StateBehaviour::OnStateExit);
    if (entry != entries) return;  // a behaviour has chosen another state
    state = std::move(next);
    clip = controller.FindClip(state.clip.empty() ? state.name : state.clip);
    if (state.clip.empty()) state.clip = state.name;
    // The state's own length wins, then the clip's, then one second. With a clip of 0.8 and a
    // normalized time of 0.5, play begins at 0.4.
    length = state.length > 0 ? state.length : clip ? clip->length : 1;
    time = normalizedTime * length;
    BindTracks();
    // Before the hooks and the signal, so that they find the new state's first picture in place.
    Show();
    Tell(&StateBehaviour::OnStateEnter);
    // A copy, since a listener may call Play and replace the state while the signal is still going
    // round.
    const std::string name = state.name;
    stateEntered.Emit(name);
}

void Animator::Tell(void (StateBehaviour::*what)(Animator&)) {
    // Walks a copy, because a hook may call SetController, which empties the list.
    for (auto& b : std::vector(behaviours))
        if (b.behaviour && b.state == state.name)
            Guarded("state behaviour", b.behaviour->scope.state, [&] { (b.behaviour.Get()->*what)(*this); });
}

Task<> Animator::Ended() {
    // Compares the counter and not the name, so entering the same state again also ends the wait.
    // A looping state ends it after its first loop.
    const int entry = entries;
    while (entry == entries && playing && NormalizedTime() < 1) co_await Frames{1};
}

// One frame can lead through several states; what is left of it goes on in the next one.
void Animator::Step() {
    const double delta = timeKind == TimeKind::Scaled ? The<Clock>().Delta() : The<Clock>().UnscaledDelta();
    double rest = delta * double(speed);
    bool entered = false;
    // The limit stops states whose moves always hold from leading round in circles for ever within
    // one frame.
    for (int moves = 0; moves < 8; ++moves) {
        const double to = std::max(time + rest * double(state.speed), 0.0);
        double when = to;
        const StateMove* move = NextMove(to, when);
        const int entry = entries;
        // Takes off the frame time used up to the move. At time 0.7 with 0.3 left, speed 2 and a
        // move at 0.8, that is 0.1 / 2 = 0.05, and 0.25 goes on into the next state. At speed 0
        // nothing is used.
        if (move && state.speed != 0) rest -= (when - time) / double(state.speed);
        // Calls come before the move, so one that lies right at the clip's end still happens.
        if (!RunCalls(time, when)) return;
        if (entry != entries) return;  // a call has chosen another state
        if (!move) break;
        // A copy, because the move may lie in the present state's list, which Play replaces. The
        // trigger is spent before Play, so it can't cause another move in the next round.
        const StateMove taken = *move;
        Spend(taken);
        Play(taken.to);
        entered = true;
    }
    // A frame that entered a state has sent OnStateEnter and sends no update.
    if (!entered) Tell(&StateBehaviour::OnStateUpdate);
    Show();
}

const StateMove* Animator::NextMove(double to, double& when) const {
    // Moves from any state go before the state's own. One to the present state is passed over, or
    // it would restart that state for as long as its conditions hold.
    if (auto* move = FirstOf(controller.any, to, when); move && move->to != state.name) return move;
    when = to;  // a move to the present state does not hold its time back
    return FirstOf(state.next, to, when);
}

const StateMove* Animator::FirstOf(const List<StateMove>& moves, double to, double& when) const {
    for (auto& move : moves) {
        const bool atEnd = move.when.all.empty() && move.at < 0;
        // In seconds: at = 2 with a length of 0.8 gives 1.6. With conditions and no at it is 0, so
        // the move can come at once.
        const double earliest = atEnd ? length : std::max(double(move.at), 0.0) * length;
        bool holds = to >= earliest;
        for (auto& c : move.when.all) holds = holds && c.Holds(GetFloat(c.parameter));
        if (!holds) continue;
        // The moment within this step: going from 0.7 to 1.0, an earliest of 0.8 gives 0.8 and one
        // of 0 gives 0.7. The inner min keeps the bounds in order when the time runs backwards.
        when = std::clamp(earliest, std::min(time, to), to);
        return &move;
    }
    return nullptr;
}

void Animator::Spend(const StateMove& move) {
    for (auto& c : move.when.all)
        for (auto& p : parameters)
            if (p.trigger && p.name == c.parameter) p.value = 0;
}

// ---- clips ----

// Moves the time and calls what lies between. False when the animator was switched off meanwhile.
bool Animator::RunCalls(double from, double to) {
    // Set before the calls, so that an action which plays another state has its new time left
    // alone.
    time = to;
    if (!clip || clip->calls.empty() || to <= from) return true;
    // A copy, since an action may replace the controller that owns the clip.
    const Clip played = *clip;
    const int entry = entries;
    // Never 0, which would break the division and keep the turns below from advancing.
    const double once = std::max(length, 0.001);
    // Begins with the loop that holds the start. With a length of 0.8, going from 0.7 to 1.8, a
    // call at 0.5 is passed over in the first turn, made at 1.3 in the second, and is too late at
    // 2.1 in the third.
    double turn = state.loop ? std::floor(from / once) * once : 0;
    for (; turn <= to; turn += once) {
        for (auto& call : played.calls) {
            const double at = turn + double(call.at);
            // The start is left out and the end counts, so a call on the border of two frames is
            // made once. A call at 0 has no stretch before it and is let in when the time starts
            // from 0.
            if (!(at > from || (at == 0 && from == 0)) || at > to) continue;
            Call(call);
            if (!IsActive()) return false;
            if (entry != entries) return true;
        }
        if (!state.loop) break;
    }
    return true;
}

// On the animator's own node, or else the nearest one above that has the action.
void Animator::Call(const ClipCall& call) {
    const Argument argument{Kind::Text, call.argument};
    for (Node* n = node; n; n = n->Parent())
        for (auto& c : n->Components()) {
            void* object = c->Described();
            if (auto* action = FindAction(c->Type(), object, call.action)) {
                // Stays true when the action throws, so that isn't also reported as a wrong
                // argument.
                bool fits = true;
                Guarded(call.action, c->scope.state, [&] { fits = action->call(object, &argument); });
                if (!fits) Report(Severity::Error, call.action + " does not take " + call.argument);
                return;
            }
        }
    if (missing.insert(call.action).second)
        Report(Severity::Warning,
               node->name + ": the clip " + state.clip + " calls " + call.action + ", which nobody has");
}

void Animator::BindTracks() {
    tracks.clear();
    if (!clip) return;
    // Looked up once for each entry, so Show needs no search. A track without a target is left
    // out, and the rest of the clip plays.
    for (auto& track : clip->tracks) {
        auto target = track.node.empty() ? Ref<Node>(node) : node->Find(track.node);
        auto property = target ? Property::Find(*target, track.field) : Property();
        if (property)
            tracks.push_back({&track.curve, property});
        else if (missing.insert(track.node + ":" + track.field).second)
            Report(Severity::Warning, node->name + ": the clip " + clip->name + " moves " + track.node + ":" +
                                          track.field + ", which is not there");
    }
}

void Animator::Show() {
    const double once = std::max(length, 0.001);
    // At 1.8 with a length of 0.8, a loop shows 0.2 and any other state holds its end at 0.8.
    const double at = state.loop ? std::fmod(time, once) : std::min(time, once);
    for (auto& track : std::vector(tracks)) track.property.Set(track.curve->Evaluate(float(at)));
}

}  // namespace engine
