// Sets the password with which the account can be brought over to another device.
#pragma once
#include "engine/canvas/InputField.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/UnsavedInput.h"
#include "ui/widgets/Buttons.h"

namespace ZQ::Password {

enum class EPassState { Setting = 0, Register = 1 };  // the explanation; the input

class PasswordDialog : public Nuvo::UI::DialogPanel, public UnsavedInput {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    static constexpr int min_passwordLimit = 8, max_passwordLimit = 16;
    void OnModeRegister();
    void OnModeSetting();
    void OnPasswordRegister();
    Task<> Register(std::string password);
    void SetMode(EPassState state);

    Ref<engine::Label> m_Title, m_FristDescription, m_TransferPassDescription, m_PassNoticeDescription, m_Placeholder;
    Ref<LabelButton> m_PasswordRegisterBtn;
    Ref<Node> CloseBtn, RefuseBtn, RegisterBtn, m_ModeSetting, m_ModeRegister;
    Ref<engine::InputField> m_InputField;
};

}  // namespace ZQ::Password
