// What leaves the game: a picture for friends, a page in the browser.
#pragma once
#include <functional>
#include <string>

#include "engine/core/Task.h"
#include "engine/world/Camera.h"

namespace ZQ {

namespace Social {

// A desktop has no place to share with: the picture is opened with the player's own viewer, and message and address lie
// on the clipboard, to be pasted beside it. Each share writes over the picture of the one before. The tasks give false
// when there was nothing to share.
class ImageShare {
  public:
    static engine::Task<bool> ShareCameraCapture(engine::Ref<engine::Camera> camera);
    static engine::Task<bool> ShareScreenshot();
    static engine::Task<bool> ShareWebImage(std::string imageUrl);
};

}  // namespace Social

class UrlUtility {
  public:
    // The callback gets whether a browser was asked.
    static void OpenUrl(const std::string& url, const std::function<void(bool)>& callback = nullptr);
};

}  // namespace ZQ
