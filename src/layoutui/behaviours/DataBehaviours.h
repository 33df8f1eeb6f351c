// The behaviours that show the game's values in an item. They bind when their panel or dialog starts; all but the
// condition a frame later.
#pragma once
#include "layoutui/behaviours/OrvelUI_Behaviour.h"

namespace OrvelUI {

// A text or a number, of the template agent or a global one.
class OrvelUI_VartextBehaviour : public BehaviourOf<OrvelUI_VartextBitstamp> {
  public:
    void Init() override;
    Task<> StartStream() override;

  private:
    void BindTemplateValue();
    void BindGlobalValue();
    void Show(const std::string& text);
    void Show(int number) { Show(engine::Format("{0}", number)); }
    void Show(float number) { Show(engine::Format("{0:N3}", number)); }
};

// A sprite of the template agent. A touch box follows its size.
class OrvelUI_TemplateimgBehaviour : public BehaviourOf<OrvelUI_TemplateimgBitstamp> {
  public:
    Task<> StartStream() override;
};

// For old layouts: the sprite lies on the item's own picture, on an item that is borrowed for it.
class OrvelUI_InnerimgBehaviour : public BehaviourOf<OrvelUI_InnerimgBitstamp> {
  public:
    void Init() override;
    Task<> StartStream() override;
};

// Switches the item, or only its touch box, by a flag of the template agent.
class OrvelUI_EnableifBehaviour : public BehaviourOf<OrvelUI_EnableifBitstamp> {
  public:
    void Init() override;
    Task<> StartStream() override;

  private:
    void Switch(bool on);
};

}  // namespace OrvelUI
