// A console over the game that shows what is logged, and two counters to go with it.
#pragma once
#include <deque>

#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Toggle.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/Buttons.h"

namespace ZQ {

class ZQDebugProfiler : public Nuvo::UI::DebugPanel {
  public:
    static constexpr std::size_t MostLines = 50, MostLetters = 1000;

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnConsoleActive(bool value);
    void OnClearConsole();
    DESCRIBED

  private:
    void ConsoleLogHandler(const std::string& logString);
    Ref<engine::Label> GetTxt();

    Ref<Node> console;
    Ref<engine::ScrollView> scrollRect;
    Ref<engine::Label> consoleTxt;
    Ref<engine::Toggle> stackTrace, autoScroll;
    Ref<LabelButton> consoleBtn;
    std::deque<Ref<engine::Label>> mPool;  // the oldest first
    std::function<void(const std::string&)> otherListener;
};

class ZQDebugProfilerFps : public Nuvo::UI::UIComponent {
  public:
    void OnLateUpdate() override;
    DESCRIBED

  private:
    Ref<engine::Label> fpsTxt;
    float m_updateInterval = 0.5f, m_accum = 0, m_timeleft = 0;
    int m_frames = 0;
};

// Writes only in a build for developers.
class ZQDebugProfilerMemory : public Nuvo::UI::UIComponent {
  public:
    void OnCreate() override { interval = m_Interval + 1; }
    void OnLateUpdate() override;
    DESCRIBED

  private:
    Ref<engine::Label> memoryTxt;
    float m_Interval = 1, interval = 0;
};

}  // namespace ZQ
