// Base of all that only developers may see. It hides its node when it is created and whenever it is switched on; its
// actions can still be bound, as the scene "Debug" does.
#pragma once
#include "engine/canvas/Label.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

struct Debug {
#ifdef NDEBUG
    static constexpr bool isDebugBuild = false;
#else
    static constexpr bool isDebugBuild = true;
#endif
};

class DebugComponent : public Nuvo::UI::UIComponent {
  public:
    // All that were ever created.
    static std::vector<Ref<DebugComponent>>& DebugComponentList();

    void OnCreate() override;
    void OnEnable() override { mDebugActive(); }
    virtual bool IsDebugActive() const { return true; }
    virtual void Refresh() { mDebugActive(); }
    DESCRIBED

  private:
    void mDebugActive() { node->SetActive(false); }
};

// Tells that the screen has a notch.
class DebugiPhoneX : public DebugComponent {
  public:
    void OnCreate() override;
    bool IsDebugActive() const override;
    DESCRIBED

  private:
    Ref<engine::Label> txt;
};

// ---- marks in layouts ----

class DebugSettings : public DebugComponent {
    DESCRIBED
};
class ZQDebugStageSwitch : public DebugComponent {
    DESCRIBED
};
class ZQUIDebug : public Component {
    DESCRIBED
};

namespace DEV {
// Hides the line that would name the server.
class DebugIP : public Component {
  public:
    void OnCreate() override;
    DESCRIBED

  private:
    Ref<engine::Label> m_Txt;
};
}  // namespace DEV

}  // namespace ZQ
