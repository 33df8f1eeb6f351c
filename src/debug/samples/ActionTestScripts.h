// Shows in the log, on its first frame, how a list of callbacks behaves when it is set, added to and emptied.
#pragma once
#include "engine/world/Animator.h"

class ActionTestScripts : public Component {
  public:
    void OnStart() override;
    void OnTest();
    DESCRIBED

  private:
    void Append(const char* line);
    void Empty() { onTest.emplace(); }

    std::optional<Signal<>> onTest{std::in_place};
};

// The smallest behaviour that a state of an animator can have: it does nothing.
class sat : public engine::StateBehaviour {
    DESCRIBED
};
