// Brings the hub over the town, and pops the bubbles that a finger touches or sweeps over.
#pragma once
#include "frame/OrvelUIEngine.h"
#include "production/town/MaterialBubble.h"

namespace ZQ::Town {

class TownUiController final : public OrvelUI::OrvelUISceneController {
  public:
    static constexpr std::string_view BUBBLE_TAG = "MaterialBubble";

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    Task<> displayEntryPanels();
    Ref<MaterialBubble> BubbleAt(engine::Vec2 pixel) const;

    bool allowBubblePop = true;
    Ref<engine::Camera> camera;
    // What does not fit into the box is asked for once by a touch, though its bubble is made anew meanwhile.
    Production touched;
};

}  // namespace ZQ::Town
