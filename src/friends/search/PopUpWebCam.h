// The camera's screen, made anew for each scan.
#pragma once
#include "friends/search/QRCodeRead.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Friend {

class PopUpWebCam : public Nuvo::UI::ViewPanel {
  public:
    // Opens it, and gives the text of the first code that it sees. Empty when the player leaves without one.
    static Task<std::string> Scan();

    bool isHideDestroy() const override { return true; }
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }
    void OnReturnBtn() override;
    DESCRIBED

  private:
    Ref<QRCodeRead> QRCodeReader;
};

}  // namespace ZQ::Friend
