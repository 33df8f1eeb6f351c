// Greys out a whole set of objects and switches their buttons off, and gives them their colours back.
#pragma once
#include "engine/core/Math.h"
#include "engine/scene/Node.h"

namespace ZQ {

class UIDisable : public Component {
  public:
    // Its own node and all below it; only itself; those listed and all below them; only those listed.
    enum class DisableType { Child = 0, MyOnly = 1, TargetChild = 2, Target = 3 };

    bool Interactable() const { return m_Interactable; }
    void SetInteractable(bool val, bool isForce = false);
    void InteractableON() { SetInteractable(true); }
    void InteractableOFF() { SetInteractable(false); }
    // Looks for its objects anew.
    void TargetUpdate();

    static engine::Color Merge(engine::Color color, engine::Color mergeColor) { return color * mergeColor; }
    static engine::Color AnMerge(engine::Color color, engine::Color mergeColor);

    void OnCreate() override { TargetUpdate(); }
    DESCRIBED

  private:
    void Show(Node& target, bool val) const;
    engine::Color m_DisableColor{0.6f, 0.6f, 0.6f, 1};
    std::vector<Ref<Node>> m_DisableTarget;
    DisableType m_DisableType = DisableType::Child;
    bool m_Interactable = true;
    std::vector<Ref<Node>> normal, greyed;
};
DESCRIBED_ENUM(UIDisable::DisableType)

}  // namespace ZQ
