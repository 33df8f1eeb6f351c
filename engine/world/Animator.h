// Plays the states of a controller. A node that is switched on again starts over. Without a controller or a clip the
// time runs all the same, so that the end comes for whoever waits for it.
#pragma once
#include <set>

#include "engine/core/Loop.h"
#include "engine/world/AnimatorController.h"
#include "engine/world/Property.h"

namespace engine {

class Animator;

// Goes along with a state of an animator. It is a component on the animator's node, made with it; the controller names
// its class and fields.
class StateBehaviour : public Component {
  public:
    virtual void OnStateMachineEnter(Animator& animator) {}
    virtual void OnStateEnter(Animator& animator) {}
    virtual void OnStateUpdate(Animator& animator) {}  // in each later frame
    virtual void OnStateExit(Animator& animator) {}
    DESCRIBED
};

class Animator : public Component {
  public:
    AnimatorController controller;
    void SetController(AnimatorController c);
    float speed = 1;
    TimeKind timeKind = TimeKind::Scaled;

    // ---- what its moves ask for. A trigger is spent by the move that it causes. ----
    void SetTrigger(std::string name);
    void SetBool(std::string_view name, bool value) { Set(name, value, false); }
    void SetInteger(std::string_view name, int value) { Set(name, float(value), false); }
    void SetFloat(std::string_view name, float value) { Set(name, value, false); }
    bool GetBool(std::string_view name) const { return GetFloat(name) != 0; }
    float GetFloat(std::string_view name) const;

    // ---- what it plays ----
    const std::string& StateName() const { return state.name; }
    bool IsName(std::string_view name) const { return state.name == name; }
    // Loops since the state began, with the fraction; it runs on past 1, also where the clip stands still at its end.
    double NormalizedTime() const { return length > 0 ? time / length : 1; }
    double Length() const { return length; }  // seconds, at the speed of 1
    bool Loops() const { return state.loop; }
    const std::string& ClipName() const { return state.clip; }
    // At once. A name that the controller doesn't know plays as a state of a second's length.
    void Play(std::string_view name, double normalizedTime = 0);
    // Until the present state has played once, or was left.
    Task<> Ended();
    Signal<const std::string&> stateEntered;

    void OnEnable() override;
    void OnDisable() override;
    DESCRIBED

  private:
    struct Parameter {
        std::string name;
        float value;
        bool trigger;
    };
    struct Track {
        const Curve* curve;
        Property property;
    };
    void Set(std::string_view name, float value, bool trigger);
    void Step();
    const StateMove* NextMove(double to, double& when) const;
    const StateMove* FirstOf(const List<StateMove>& moves, double to, double& when) const;
    void Spend(const StateMove& move);
    bool RunCalls(double from, double to);
    void Call(const ClipCall& call);
    void Begin();
    void Enter(AnimatorState next, double normalizedTime);
    void BindTracks();
    void Show();
    void MakeBehaviours();
    void Tell(void (StateBehaviour::*what)(Animator&));

    struct Behaviour {
        std::string state;
        Ref<StateBehaviour> behaviour;
    };
    std::vector<Behaviour> behaviours;
    std::vector<Parameter> parameters;
    std::vector<Track> tracks;
    std::set<std::string> missing;  // actions that nobody has, said once
    AnimatorState state;
    const Clip* clip = nullptr;
    double time = 0, length = 1;
    int entries = 0;  // rises with every state that is entered
    bool made = false, playing = false;
    Connection frames;
};

}  // namespace engine
