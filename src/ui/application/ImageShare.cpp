/*
 * Brings a picture to the player's viewer. The public tasks differ only in where the bytes come
 * from: a camera, the screen or a download. Each ends in Share, which writes them to the data
 * folder, fills the clipboard and has the file opened. A failed download or write ends the task
 * with false.
 */
#include "ui/application/ImageShare.h"

#include "engine/canvas/Clipboard.h"
#include "engine/canvas/Renderer.h"
#include "engine/canvas/Screen.h"
#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "engine/device/Http.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "master/IConfig.h"

namespace ZQ {

using engine::Task;
using engine::The;

namespace Social {

static Task<bool> Share(std::string content) {
    using Lumeria::IMaster::Config::ClientConfig;
    const std::string path = The<engine::Folders>().data + "/capture.png";
    if (!engine::MakeFolders(The<engine::Folders>().data) || !engine::WriteFile(path, content)) {
        GDebug::Error.Log("can't write '" + path + "'.");
        co_return false;
    }
    GDebug::Info.Log("capture saved to '" + path + "'.");
    co_await engine::Frames{1};
    The<engine::Clipboard>().put(ClientConfig("ShareMessage").ToString() + ' ' + ClientConfig("ShareUrl").ToString());
    // A viewer that does not open is only logged: file and clipboard are ready by then, so the
    // result stays true.
    if (!The<engine::Device>().browser(path)) GDebug::Error.Log("nothing opens '" + path + "'.");
    co_return true;
}

Task<bool> ImageShare::ShareCameraCapture(engine::Ref<engine::Camera> camera) {
    co_await engine::Frames{1};
    // Tested after the wait, since the camera may be gone a frame later.
    if (!camera) co_return false;
    const auto size = The<engine::Screen>().Size();
    co_return co_await Share(camera->TakePicture(int(size.x), int(size.y))->EncodePng());
}

Task<bool> ImageShare::ShareScreenshot() {
    co_await engine::Frames{1};
    co_return co_await Share(engine::TakePicture()->EncodePng());
}

Task<bool> ImageShare::ShareWebImage(std::string imageUrl) {
    GDebug::Info.Log("download url: '" + imageUrl + "'.");
    const auto answer = co_await engine::Send({.method = engine::HttpMethod::Get, .url = imageUrl});
    if (!answer.IsGood()) {
        GDebug::Error.Log("download failure. '" + answer.error + "'.");
        GDebug::Error.Log("http error. " + imageUrl);
        co_return false;
    }
    GDebug::Info.Log("download success. (" + std::to_string(answer.body.size()) + " bytes)");
    // The body is written as it came, under the name capture.png whatever its image format.
    co_return co_await Share(answer.body);
}

}  // namespace Social

void UrlUtility::OpenUrl(const std::string& url, const std::function<void(bool)>& callback) {
    // A blank address never reaches the device and is reported as not opened.
    const bool opened = !Nuvo::StringUtility::IsBlank(url) && The<engine::Device>().OpenAddress(url);
    if (callback) callback(opened);
}

}  // namespace ZQ
