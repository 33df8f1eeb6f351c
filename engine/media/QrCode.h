// QR codes: a text as a picture, and back.
#pragma once
#include "engine/media/Picture.h"

namespace engine {

// Black on white, with its quiet margin; larger than asked when the code needs more. None for a text that is empty or
// too long.
PicturePtr EncodeQrCode(const std::string& text, int width, int height);
// The text of a code anywhere in the picture; empty when none can be read.
std::string DecodeQrCode(const Picture& picture);

}  // namespace engine
