/*
 * Keeps pairs of objects in step with an on/off state, so that one shows while the other is
 * hidden.
 */
#include "ui/widgets/Checkbox.h"

namespace ZQ {

DESCRIBE_LAYOUT(Checkbox, Component, FIELDS(DescriptionText, StartTrue, checkOn, checkOff, description),
                ACTIONS(ToggleOnOff))

void Checkbox::OnStart() {
    setOnOffState(StartTrue);
    if (description) description->text = DescriptionText;
}

void Checkbox::setOnOffState(bool newState) {
    // With StartTrue false the first call ends here: nothing is sent and both nodes stay as the
    // screen has them.
    if (newState == isOn) return;
    // Stored before sending, so a listener that asks IsOn gets the new state.
    isOn = newState;
    OnOffStream.Emit(isOn);
    if (checkOn) checkOn->SetActive(isOn);
    if (checkOff) checkOff->SetActive(!isOn);
}

}  // namespace ZQ

DESCRIBE_LAYOUT(ToggleObjectChange, Nuvo::UI::UIComponent, FIELDS(m_toggle, m_onObject, m_offObject),
                ACTIONS(onValueChanged))
DESCRIBE_LAYOUT(CallBackAfterAnimation, Component, FIELDS(), ACTIONS(FinishAnimation, FinishCard, FinishGetCardCall))

void ToggleObjectChange::OnCreate() {
    if (!m_toggle) return;
    m_toggle->onValueChanged.AddListener(*this, [this](bool on) { onValueChanged(on); });
    // Applies the toggle's present state, since the listener hears only of later changes.
    onValueChanged(m_toggle->IsOn());
}

void ToggleObjectChange::onValueChanged(bool isOn) {
    if (m_onObject) m_onObject->SetActive(isOn);
    if (m_offObject) m_offObject->SetActive(!isOn);
}
