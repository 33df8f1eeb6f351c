/*
 * Holds an on/off state, and keeps the toggles of one group from being on together. Clicks, Flip
 * and SetIsOn all lead to Set, which first asks whether the change is allowed, then stores and
 * shows it, then switches off the others, and calls the listeners last.
 */
#include "engine/canvas/Toggle.h"

#include "engine/canvas/Build.h"

namespace engine {

DESCRIBE_LAYOUT(Toggle, Control, FIELDS(isOn, mark, group, allowSwitchOff, onValueChanged), ACTIONS(SetIsOn, Flip))

// Without a mark and without children it makes a box to tick.
void Toggle::OnCreate() {
    if (!mark && node->Children().empty()) {
        auto box = node->Get<Graphic>() ? Ref<Graphic>(node->Get<Graphic>()) : Ref<Graphic>(node->Add<Image>());
        if (auto* image = dynamic_cast<Image*>(box.Get()); image && image->look == Look::None)
            image->look = Look::Field;
        auto tick = AddImage(*node, "Mark", Look::Fill, 14);
        tick->raycastTarget = false;
        AddLabel(*tick->node, "Tick", "✓", TextLook::Light);
        mark = tick->node;
    }
    Show();
}

void Toggle::Show() {
    if (mark) mark->SetActive(isOn);
}

void Toggle::Set(bool on, bool tell) {
    if (on == isOn) return;
    // The only one that is on refuses to go off. Without tell this is not checked, so a silent Set
    // can leave the whole group off.
    if (!on && tell && group && !allowSwitchOff) {
        bool other = false;
        for (auto& t : group->GetAllInChildren<Toggle>()) other = other || (t != this && t->group == group && t->isOn);
        if (!other) return;
    }
    // Must come before the others are switched off: their own check then finds this one on and
    // lets them go. If A is on and B is set, A's event comes before B's.
    isOn = on;
    Show();
    if (on && group)
        for (auto& t : group->GetAllInChildren<Toggle>())
            if (t != this && t->group == group) t->Set(false, tell);
    if (tell) onValueChanged.Invoke(on);
}

void Toggle::OnPointerClick(PointerEvent&) {
    if (IsInteractable()) Flip();
}

}  // namespace engine
