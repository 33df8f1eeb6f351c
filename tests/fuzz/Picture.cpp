// Any file as a picture, which is searched for a QR code; and codes with any blots on them.
#include "engine/media/Picture.h"

#include "engine/core/App.h"
#include "engine/media/QrCode.h"

using namespace engine;

// The first bytes are the text, and each pair of the others turns over a pixel.
static void ReadBlotted(std::string_view bytes) {
    const std::size_t length = std::min<std::size_t>(bytes.size(), 20);
    const PicturePtr code = EncodeQrCode(std::string(bytes.substr(0, length)), 0, 0);
    if (!code) return;
    for (std::size_t i = length; i + 1 < bytes.size(); i += 2)
        code->Row(std::uint8_t(bytes[i]) % code->Height())[std::uint8_t(bytes[i + 1]) % code->Width()] ^= 0xFFFFFF;
    DecodeQrCode(*code);
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static App app;
    const std::string_view bytes(reinterpret_cast<const char*>(data), size);
    const PicturePtr picture = Picture::Decode(bytes);
    if (picture && picture->Width() * picture->Height() <= 1 << 20) DecodeQrCode(*picture);
    ReadBlotted(bytes);
    return 0;
}
