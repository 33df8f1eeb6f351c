// The two small dialogs about codes: the choice between showing and scanning, and the player's own code.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/RawImage.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::Friend {

class PopUpFriendORCodeDes : public Nuvo::UI::ChildPanel {
    DESCRIBED

  private:
    void OnQRCodeButton();
    void OnQRCodeReader();
    void CloseAnd(std::function<void()> action);
    bool isChosen = false;
};
struct PopUpFriendORCodeDesData : Nuvo::UI::ChildData<PopUpFriendORCodeDes> {
    std::function<void()> QRCodeBtn, ReaderBtn;
};

class PopUpFriendMyQRCode : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::RawImage> QRcodeSprite;
};

}  // namespace ZQ::Friend
