// Shows what the camera sees, and tells the text of a code in it.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/RawImage.h"
#include "engine/device/Webcam.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class QRCodeRead : public Nuvo::UI::UIComponent {
  public:
    // For every picture with a code in it; an empty text when the player gives up.
    Signal<const std::string&> PlayerId;

    // Starts the camera. Where that is not allowed yet, it asks, and the player has to come again.
    void Set();
    void StopWebCam();
    void OnUpdate() override;
    DESCRIBED

  private:
    Ref<engine::RawImage> display;
    Ref<Node> NoCamera;
    std::unique_ptr<engine::WebcamFeed> webCam;
};

// A reader without a screen of its own: it keeps what the camera sees in a picture, and what that says in a label, or
// "-1".
class QRReader : public Nuvo::UI::UIComponent {
  public:
    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

    Ref<engine::RawImage> qrCodeImage;
    Ref<engine::Label> resultText;

  private:
    std::unique_ptr<engine::WebcamFeed> webcamTexture;
};

}  // namespace ZQ
