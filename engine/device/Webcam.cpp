/*
 * Keeps the one camera that the game uses: a PictureWebcam without a picture, hence no camera,
 * until Install puts another in its place.
 */
#include "engine/device/Webcam.h"

#include "engine/core/App.h"

namespace engine {

namespace {
struct Installed {
    std::unique_ptr<Webcam> camera = std::make_unique<PictureWebcam>();
};

struct StillFeed : WebcamFeed {
    explicit StillFeed(PicturePtr picture) : picture(std::move(picture)) {}
    PicturePtr Next() override { return picture; }
    PicturePtr picture;
};
}  // namespace

Webcam& Webcam::Current() { return *The<Installed>().camera; }

// Destroys the camera before it, so no reference from Current may be kept across this.
void Webcam::Install(std::unique_ptr<Webcam> camera) { The<Installed>().camera = std::move(camera); }

std::unique_ptr<WebcamFeed> PictureWebcam::Open(int, int, int) {
    return picture && isAllowed ? std::make_unique<StillFeed>(picture) : nullptr;
}

}  // namespace engine
