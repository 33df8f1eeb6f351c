// Puts pictures into widgets, by the path of an asset or by an address in the web. A widget shows what it was last
// asked for, however late the answers to earlier requests come.
//
//     ImageUtility::LoadAsync(icon, ImagePathFactory::GoodsIcon(id));
#pragma once
#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"

namespace Nuvo::UI::Utility {

class ImageUtility {
    using Image = Ref<engine::Image>;
    using Answer = Task<engine::SpritePtr>;

  public:
    static void SetAlpha(const Image& img, float a);
    // At once; without a picture it is cleared.
    static void Load(const Image& img, const std::string& path);
    // Ends with the picture, or none. `isSetNativeSize`: the widget takes the picture's size. `isAutoActive`: it is
    // hidden until there is one.
    static Answer LoadTask(Image img, std::string path, bool isSetNativeSize = false, bool isAutoActive = false);
    static Answer LoadTaskUrl(Image img, std::string url, std::string version = {}, bool isSetNativeSize = false);
    // For callers who don't wait.
    static void LoadAsync(Image img, std::string path, bool isSetNativeSize = false, bool isAutoActive = false);
    static void LoadAsyncUrl(Image img, std::string url, std::string version = {}, bool isSetNativeSize = false);
};

class RawImageUtility {
    using RawImage = Ref<engine::RawImage>;
    using Answer = Task<engine::PicturePtr>;

  public:
    static void SetAlpha(const RawImage& raw, float a);
    static void Load(const RawImage& raw, const std::string& path);
    static Answer LoadTask(RawImage raw, std::string path, bool isSetNativeSize = false);
    static Answer LoadTaskUrl(RawImage raw, std::string url, std::string version = {}, bool isSetNativeSize = false);
    static void LoadAsync(RawImage raw, std::string path, bool isSetNativeSize = false);
    static void LoadAsyncUrl(RawImage raw, std::string url, std::string version = {}, bool isSetNativeSize = false);
};

}  // namespace Nuvo::UI::Utility
