/*
 * Opens the camera, shows its pictures and looks for a code in each. In QRCodeRead, Set opens the
 * feed, OnUpdate draws from it and emits what it decodes, and StopWebCam drops it, after which
 * OnUpdate does nothing until Set opens another. QRReader works alike from its start, but writes
 * the text to a label.
 */
#include "friends/search/QRCodeRead.h"

#include "engine/canvas/Screen.h"
#include "engine/media/QrCode.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ {

DESCRIBE_LAYOUT(QRCodeRead, Nuvo::UI::UIComponent, FIELDS(display, NoCamera), ACTIONS())
DESCRIBE_LAYOUT(QRReader, Nuvo::UI::UIComponent, FIELDS(qrCodeImage, resultText), ACTIONS())

void QRCodeRead::Set() {
    auto& camera = engine::Webcam::Current();
    if (!camera.IsAllowed()) {
        camera.AskForPermission();
        GDebug::Log(" Not Camera! ");
        const auto giveUp = [self = Ref<QRCodeRead>(this)] {
            // The empty text reaches whoever waits on PlayerId: PopUpWebCam closes on it, and its
            // scan ends without an id.
            if (self) self->PlayerId.Emit({});
        };
        return DialogController::Simple::Show(Localized("AndroidRequestCamera"),
                                              {ParentBtn(EBtnSprite::CLOSE, giveUp)});
    }
    const engine::Vec2 size = engine::The<engine::Screen>().Size();
    webCam = camera.Open(int(size.x), int(size.y), 60);
    NoCamera->SetActive(!webCam);
    if (!webCam) GDebug::Log("devices == null || devices.Length == 0)");
}

void QRCodeRead::StopWebCam() {
    webCam.reset();
    display->SetPicture(nullptr);
    display->node->SetActive(false);
}

// The player sees the picture as in a mirror, which makes aiming easy.
void QRCodeRead::OnUpdate() {
    const engine::PicturePtr picture = webCam ? webCam->Next() : nullptr;
    if (!picture) return;
    const float height = display->node->GetRect()->Size().y;
    // The height stays and the width follows the picture's shape: 640 by 480 at a height of 300
    // becomes 400 wide.
    display->node->GetRect()->SetSize({height * picture->Size().x / picture->Size().y, height});
    display->node->SetLocalScale({-1, 1, 1});
    display->node->SetActive(true);
    display->SetPicture(picture);
    // The mirroring is a scale on the node, so the decoder still gets the picture as the camera
    // took it.
    if (const std::string text = engine::DecodeQrCode(*picture); !text.empty()) PlayerId.Emit(text);
}

void QRReader::OnStart() { webcamTexture = engine::Webcam::Current().Open(640, 480, 30); }

void QRReader::OnUpdate() {
    const engine::PicturePtr picture = webcamTexture ? webcamTexture->Next() : nullptr;
    if (!picture) return;
    qrCodeImage->SetPicture(picture);
    const std::string text = engine::DecodeQrCode(*picture);
    // Rich text is off so that tags within a code are shown as they are.
    resultText->richText = false;
    resultText->text = text.empty() ? "-1" : text;
}

}  // namespace ZQ
