/*
 * Translates between texts and pictures of QR codes with ZXing. Encoding copies the library's grid
 * of dark and light points into a new picture; decoding lets the library look straight at a
 * picture's pixels without a copy.
 */
#include "engine/media/QrCode.h"

#define ZX_USE_UTF8
#include <ZXing/BitMatrix.h>
#include <ZXing/CharacterSet.h>
#include <ZXing/MultiFormatWriter.h>
#include <ZXing/ReadBarcode.h>
#include <stdexcept>

namespace engine {

// Later versions of the library have other names for both.
#if __has_include(<ZXing/ReaderOptions.h>)
using ReaderOptions = ZXing::ReaderOptions;
static constexpr auto PixelFormat = ZXing::ImageFormat::RGBA;
#else
using ReaderOptions = ZXing::DecodeHints;
static constexpr auto PixelFormat = ZXing::ImageFormat::RGBX;
#endif

PicturePtr EncodeQrCode(const std::string& text, int width, int height) {
    // The highest byte is the opacity, full in both.
    constexpr Picture::Pixel black = 0xFF000000, white = 0xFFFFFFFF;
    ZXing::BitMatrix code;
    try {
        ZXing::MultiFormatWriter writer(ZXing::BarcodeFormat::QRCode);
        code = writer.setEncoding(ZXing::CharacterSet::UTF8).encode(text, width, height);
    } catch (const std::invalid_argument&) {
        // The library refuses a text by throwing; callers see only a missing picture.
        return nullptr;
    }
    // Takes the size of the code, which may differ from the one asked for.
    auto picture = std::make_shared<Picture>(code.width(), code.height(), white);
    for (int y = 0; y < code.height(); ++y)
        for (int x = 0; x < code.width(); ++x)
            if (code.get(x, y)) picture->Row(y)[x] = black;
    picture->isOpaque = true;
    return picture;
}

std::string DecodeQrCode(const Picture& picture) {
    // A picture still to come has a size but no pixels, so the view would point at nothing.
    if (!picture.IsReady()) return {};
    const ZXing::ImageView view(reinterpret_cast<const std::uint8_t*>(picture.Row(0)), picture.Width(),
                                picture.Height(), PixelFormat);
    // A quick look: a camera brings the next picture at once.
    ReaderOptions options;
    options.setFormats(ZXing::BarcodeFormat::QRCode).setTryHarder(false).setTryRotate(false);
    const auto result = ZXing::ReadBarcode(view, options);
    return result.isValid() ? result.text() : std::string();
}

}  // namespace engine
