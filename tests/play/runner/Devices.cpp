// The orders for what passes from one device to another: a picture before the camera, a text on the clipboard.
#include "Script.h"
#include "engine/canvas/Clipboard.h"
#include "engine/canvas/Renderer.h"
#include "engine/device/Webcam.h"
#include "engine/media/QrCode.h"

using namespace engine;

void Script::Camera(const Words& words) {
    if (words[1] == "takes") return void(photo = TakePicture());
    if (words[1] == "code") photo = EncodeQrCode(words.back(), 300, 300);
    Webcam::Install(std::make_unique<PictureWebcam>(words[1] == "none" ? nullptr : photo, words[1] != "forbidden"));
}

void Script::Copy(const Words& words) {
    noted.clear();
    The<Clipboard>().put = [this](const std::string& text) { noted = text; };
    Tap(words);
    if (noted.empty()) throw ScriptError("nothing was copied");
}
