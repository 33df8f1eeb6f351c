// One thing that a character is doing: a walk, a step of a meeting, a sleep. A character has at most one; it is a
// component that destroys itself at its end, and often adds the next one.
#pragma once
#include <functional>

#include "townsfolk/unit/UnitCore.h"

namespace ZQ {

class JHUnitAction : public Component {
  public:
    // Ends the one that is there. The new one enters in the next frame.
    template <class T>
    static Ref<T> AddUnitAction(Node& unit) {
        ExitUnitAction(unit);
        return unit.Add<T>();
    }
    static void ExitUnitAction(Node& unit);
    static void CancelUnitAction(Node& unit);

    // The normal end, and the abort, which undoes what the action has set up.
    void Exit();
    virtual void Cancel() { Destroy(); }
    std::function<void()> onEnter, onUpdate, onExit;

    void OnCreate() final;
    void OnStart() final;
    void OnUpdate() final;

  protected:
    virtual void OnAwake() {}
    virtual void OnEnter() {}
    virtual void OnFrame(float seconds) {}
    virtual void OnExit();

    JHUnitAnimation& Chooser() const;
    engine::NavMeshAgent& Agent() const;

    Ref<UnitCore> mUnitCore;
};

}  // namespace ZQ
