// Rows of pixels, laid over others. A pixel is "dimmed" when its colours have been multiplied with its opacity: only so
// can it be mixed with its neighbours without the unseen ones colouring it.
#pragma once
#include "engine/core/Lanes.h"
#include "engine/media/Picture.h"

namespace engine::blend {

using Pixel = Picture::Pixel;

// Of two pixels.
inline lanes::Short8 Times(lanes::Short8 a, lanes::Short8 b) {
    const lanes::Short8 product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}
inline lanes::Short8 Dimmed(lanes::Short8 pixels) {
    return Times(pixels, lanes::Opacities(pixels) | lanes::Short8{0, 0, 0, 255, 0, 0, 0, 255});
}
inline lanes::Byte16 Dimmed(lanes::Byte16 pixels) {
    return lanes::Join(Dimmed(lanes::LowHalf(pixels)), Dimmed(lanes::HighHalf(pixels)));
}

// What they are laid onto is dimmed, or opaque.
void Lay(Pixel* onto, const Pixel* from, int count, Pixel tint);
void LayDimmed(Pixel* onto, const Pixel* from, int count, Pixel tint);
void Fill(Pixel* onto, int count, Pixel color);
void Undim(Pixel* pixels, int count);

}  // namespace engine::blend
