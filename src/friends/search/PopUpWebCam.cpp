#include "friends/search/PopUpWebCam.h"

#include "engine/core/Loop.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(PopUpWebCam, Nuvo::UI::ViewPanel, FIELDS(QRCodeReader), ACTIONS())

// A code that is seen while the screen is still on its way in is seen again a frame later.
Task<std::string> PopUpWebCam::Scan() {
    const Ref<PopUpWebCam> panel = co_await PanelController::ShowTask<PopUpWebCam>();
    if (!panel) co_return "";
    const auto text = std::make_shared<std::string>();
    panel->QRCodeReader->PlayerId.Once(*panel, [panel, text](const std::string& read) {
        *text = read;
        panel->OnReturnBtn();
    });
    co_await engine::Until([panel] { return !panel; });
    co_return *text;
}

void PopUpWebCam::OnShow() {
    if (!isReturn()) QRCodeReader->Set();
}

void PopUpWebCam::OnReturnBtn() {
    QRCodeReader->StopWebCam();
    ViewPanel::OnReturnBtn();
}

}  // namespace ZQ::Friend
