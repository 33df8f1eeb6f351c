// Shows in the log, on its first frame, how a list of callbacks behaves when it is set, added to and emptied.
#pragma once
#include "engine/scene/Component.h"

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
