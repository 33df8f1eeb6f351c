// Brings an account over from another device, by its public id and the transfer password that was set there.
#pragma once
#include "engine/canvas/InputField.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/UnsavedInput.h"

namespace ZQ::StartUp {

class AccountTransferDataDialog : public Nuvo::UI::DialogPanel, public UnsavedInput {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void OnAccountTransferUserIdAndPassword();
    // Not offered.
    void OnTwitterCoopretion();
    void OnBackBtn();
    void OnAccountTransferBtn();
    Task<> Transfer();
    void TakeOver(const std::string& uuid);
    void ShowMode(bool isInput);

    Ref<Node> CloseBtn, BackBtn, AccountTransferBtn, SelectStateContent, InputStateContent;
    Ref<engine::InputField> UserIdInputField, AccountTransferPasswordInputField;
};

}  // namespace ZQ::StartUp
