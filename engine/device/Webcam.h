// The device's camera. With a window it is one of the computer's; without, one that sees a picture held before it.
#pragma once
#include <memory>

#include "engine/media/Picture.h"

namespace engine {

// A camera that is running. It stops when this is destroyed.
class WebcamFeed {
  public:
    virtual ~WebcamFeed() = default;
    // Its latest picture; none when there has been no new one since the last call. It never waits.
    virtual PicturePtr Next() = 0;
};

class Webcam {
  public:
    virtual ~Webcam() = default;
    static Webcam& Current();
    static void Install(std::unique_ptr<Webcam> camera);

    virtual bool IsAllowed() const = 0;
    // The player answers later, outside the game.
    virtual void AskForPermission() = 0;
    // As near to these wishes as the camera comes. None when there is no camera.
    virtual std::unique_ptr<WebcamFeed> Open(int width, int height, int framesPerSecond) = 0;
};

// Sees the same picture in every frame; without one there is no camera. It is allowed as soon as it is asked for.
class PictureWebcam : public Webcam {
  public:
    explicit PictureWebcam(PicturePtr picture = nullptr, bool isAllowed = true)
        : picture(std::move(picture)), isAllowed(isAllowed) {}
    bool IsAllowed() const override { return isAllowed; }
    void AskForPermission() override { isAllowed = true; }
    std::unique_ptr<WebcamFeed> Open(int width, int height, int framesPerSecond) override;

  private:
    PicturePtr picture;
    bool isAllowed;
};

// Through Video4Linux. The devices' names end with a number each, from 0 on.
std::unique_ptr<Webcam> MakeDesktopWebcam(std::string devices = "/dev/video");

}  // namespace engine
