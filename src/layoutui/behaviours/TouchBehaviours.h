// The behaviours that turn touches on an item into commands and panels.
#pragma once
#include <limits>

#include "layoutui/behaviours/OrvelUI_Behaviour.h"

namespace OrvelUI {

class OrvelUI_Panel;

inline constexpr double Never = -std::numeric_limits<double>::infinity();

// A tap that lasts longer than `longTapTime` sends a command: to the engine, at most once in `limiter`, or from the
// start of its panel or dialog on to the template agent.
class OrvelUI_CmdBehaviour : public BehaviourOf<OrvelUI_CmdBitstamp> {
  public:
    void Init() override;
    Task<> StartStream() override;

  private:
    bool WasLongEnough() const;
    IOrvelUICommand Command() const { return {stamp.id, stamp.param, stamp.option, UIElement}; }
    double interactStartTime = 0, sentAt = Never;
};

// While its condition holds, the item can be carried. Dropped on a destination it sends a command to its dialog;
// anywhere else it glides home.
class OrvelUI_DraggableBehaviour : public BehaviourOf<OrvelUI_DraggableBitstamp> {
  public:
    void Init() override;
    void Cleanup() override { PutDown(); }
    void OnDestroy() override { PutDown(); }

  private:
    Task<> Drag();
    void Lift();
    void PutDown();
    void draggedTo();

    std::vector<std::pair<Ref<OrvelUI_Item>, bool>> lifted;  // each with whether it was masked
    bool isAway = false;
};

// Taps open and close another panel, under the one that holds the item.
class OrvelUI_PanelBehaviour : public BehaviourOf<OrvelUI_PanelBitstamp> {
  public:
    void Init() override;

  private:
    Task<> Toggle();
    Ref<OrvelUI_Panel> parent, panel;
};

// Shows a panel while a finger rests on the item.
class OrvelUI_TooltipBehaviour : public BehaviourOf<OrvelUI_TooltipBitstamp> {
  public:
    void Init() override;
    void Cleanup() override { hideTooltipPanel(); }

  private:
    Task<> showTooltipPanelAfterDelay();
    void showTooltipPanel();
    void hideTooltipPanel();
    Ref<OrvelUI_Panel> tooltipPanel;
    double pressedAt = Never;
};

// Layouts may name a sound, but none is played.
class OrvelUI_PlayseBehaviour : public BehaviourOf<OrvelUI_PlayseBitstamp> {};

}  // namespace OrvelUI
