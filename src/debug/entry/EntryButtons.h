// The ways into the tools. Like all that is for developers they hide themselves.
#pragma once
#include "debug/DebugComponent.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/InputField.h"

namespace ZQ {

class DebugPanelBtn : public DebugComponent {
  public:
    void OnClick();
    DESCRIBED
};

class DebugProfilerBtn : public DebugComponent {
  public:
    void OnConsole();
    DESCRIBED
};

// Asks, and then begins anew as a new player.
class DebugUserDelete : public DebugComponent {
  public:
    void OnDelete();
    DESCRIBED
};

// Plays the test story.
class DebugRevaneBtn : public DebugComponent {
  public:
    static constexpr int TestStoryId = 999991;

    void OnClick();
    void OnInitializeClick();
    void OnReStart();
    DESCRIBED
};

// Plays the drama whose file is named in its field.
class DebugKyaragekiBtn : public DebugComponent {
  public:
    void OnPlay();
    DESCRIBED

  private:
    Ref<engine::InputField> inputField;
};

namespace Tutorial {
class DebugTutorialCompleteButtonView : public DebugComponent {
  public:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void Complete();
    DESCRIBED

  private:
    Ref<engine::Button> button;
};
}  // namespace Tutorial

}  // namespace ZQ
