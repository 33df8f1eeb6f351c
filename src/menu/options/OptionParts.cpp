/*
 * Ties sliders to the numbers and icons beside them. The sound sliders and the text speed slider
 * route their changes through SetParam, so a move by hand and a value set by code update the
 * display the same way.
 */
#include "menu/options/OptionParts.h"

#include "master/IConfig.h"
#include "master/Localized.h"
#include "protocol/requests/ErrorRoutes.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Option {

DESCRIBE(OptionSound::VolumeParam, Slider, Value, OffIcon, OnIcon)
DESCRIBE_LAYOUT(OptionSound, Component, FIELDS(m_bgmVolume, m_seVolume, m_voiceVolume), ACTIONS())
DESCRIBE_LAYOUT(OptionNotice, Component, FIELDS(toggles), ACTIONS())
DESCRIBE_LAYOUT(OptionTextSpeed, Component, FIELDS(m_slider, m_valueText), ACTIONS())
DESCRIBE_LAYOUT(OptionPaymentSupportBtn, Component, FIELDS(), ACTIONS(OnClick))

void OptionSound::OnCreate() {
    for (const Type type : {Type::BGM, Type::SE, Type::VOICE})
        Of(type).Slider->onValueChanged.AddListener(*this, [this, type](float value) {
            // int cuts off fractions, so 7.9 counts as 7. The display is updated before changed is
            // emitted.
            SetParam(type, int(value));
            changed.Emit(type, int(value));
        });
}

void OptionSound::SetParam(Type type, int gauge) {
    const VolumeParam& volume = Of(type);
    volume.Slider->Set(float(gauge), false);
    volume.Value->text = std::to_string(gauge);
    // Just one icon shows: gauge 0 gives the off icon, 1 and above the on icon.
    volume.OnIcon->SetActive(gauge > 0);
    volume.OffIcon->SetActive(gauge <= 0);
}

void OptionTextSpeed::OnCreate() {
    m_slider->onValueChanged.AddListener(*this, [this](float value) { SetParam(int(value)); });
    // Without this the label would not match the slider until its first move.
    SetParam(Value());
}

void OptionTextSpeed::SetParam(int value) {
    m_slider->Set(float(value), false);
    m_valueText->text = std::to_string(value);
}

void OptionPaymentSupportBtn::OnCreate() { node->SetActive(ClientConfig("IsPaymentSupportDlg").ToBool(false)); }

void OptionPaymentSupportBtn::OnClick() {
    constexpr auto WithUserId = API::ErrorRoutes::WithUserId;
    DialogController::Show(WithUserId(Localized("PaymentSupportDlgTitle")),
                           WithUserId(Localized("PaymentSupportDlgTxt")));
}

}  // namespace ZQ::Option
