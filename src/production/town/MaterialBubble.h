// The bubble that floats over a building of the town for a material that is ready. Popping it collects the material.
#pragma once
#include "engine/world/SpriteRenderer.h"
#include "production/ProductionService.h"

namespace ZQ {

class MaterialBubble final : public Component {
  public:
    void SetPlayerProductionInfo(Production production);
    const Production& ProductionInfo() const { return info; }
    // False when it has popped already, or the material does not fit into the box.
    bool Pop();
    void OnStart() override;
    DESCRIBED

  private:
    Task<> LoadIcon(std::string path);
    Task<> Burst();

    Ref<engine::SpriteRenderer> icon, bubble;
    std::vector<Ref<engine::SpriteRenderer>> stars;
    Production info;
    bool didPop = false;
};

}  // namespace ZQ
