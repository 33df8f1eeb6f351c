/*
 * Multiplies the colours of a set of objects by a tint to grey them out, and divides them back
 * later. The objects wait in one of two lists, normal or greyed; SetInteractable recolours those
 * in the list they leave and moves them across, so a repeated call does not tint them twice.
 * TargetUpdate gives the colours back before it collects the set anew.
 */
#include "ui/widgets/UIDisable.h"

#include "engine/canvas/Control.h"
#include "engine/canvas/Label.h"

namespace ZQ {

using engine::Color;

DESCRIBE_ENUM(UIDisable::DisableType, Child, MyOnly, TargetChild, Target)
DESCRIBE_LAYOUT(UIDisable, Component, FIELDS(m_DisableColor, m_DisableTarget, m_DisableType),
                ACTIONS(InteractableON, InteractableOFF))

// Rounded up at the fourth place, so that a colour comes back as it was. What a zero has wiped out comes back white.
Color UIDisable::AnMerge(Color color, Color mergeColor) {
    // With m = 0.6, a channel of 0.5 is greyed to 0.3; 0.3 / 0.6 * 10000 is 5000, and less 0.01 it
    // rounds up to 5000 again, so 0.5 returns. The 0.01 keeps a float error just above a whole
    // number from adding a step.
    auto undo = [](float c, float m) { return m > 0 ? std::min(std::ceil(c / m * 10000 - 0.01f) / 10000, 1.0f) : 1; };
    return {undo(color.r, mergeColor.r), undo(color.g, mergeColor.g), undo(color.b, mergeColor.b),
            undo(color.a, mergeColor.a)};
}

static void Collect(Node& node, std::vector<Ref<Node>>& all) {
    // A listed target may lie below another one; entered twice, it would be tinted twice.
    if (std::find(all.begin(), all.end(), &node) == all.end()) all.emplace_back(node);
    for (auto& child : node.Children()) Collect(*child, all);
}

void UIDisable::TargetUpdate() {
    // Must run before the lists are replaced, or objects that drop out of the set would stay grey.
    SetInteractable(true, true);
    std::vector<Ref<Node>> found;
    if (m_DisableType == DisableType::Child) Collect(*node, found);
    if (m_DisableType == DisableType::MyOnly) found = {node};
    if (m_DisableType == DisableType::TargetChild)
        for (auto& target : m_DisableTarget)
            if (target) Collect(*target, found);
    if (m_DisableType == DisableType::Target) found = m_DisableTarget;
    normal = m_DisableTarget = std::move(found);
    m_Interactable = true;
}

void UIDisable::SetInteractable(bool val, bool isForce) {
    if (val == m_Interactable && !isForce) return;
    auto &from = val ? greyed : normal, &to = val ? normal : greyed;
    for (auto& target : from)
        if (target) Show(*target, val);
    to.insert(to.end(), from.begin(), from.end());
    from.clear();
    m_Interactable = val;
}

// A button shows its own state with its own picture.
void UIDisable::Show(Node& target, bool val) const {
    const auto control = target.Get<engine::Control>();
    if (control) control->SetInteractable(val);
    auto look = [&](Color c) { return val ? AnMerge(c, m_DisableColor) : Merge(c, m_DisableColor); };
    for (auto& graphic : target.GetAll<engine::Graphic>()) {
        if (control && control->targetGraphic == graphic) continue;
        if (auto* label = dynamic_cast<engine::Label*>(graphic.Get())) {
            label->color = look(label->FaceColor());
            if (label->outlineColor.r >= 0) label->outlineColor = look(label->outlineColor);
        } else {
            graphic->color = look(graphic->color);
        }
    }
}

}  // namespace ZQ
