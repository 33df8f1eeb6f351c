/*
 * Lays a blurred copy and a glow of the bright parts over a rendered picture. OnRenderImage copies
 * the source to the destination, then runs each layer that is in use: Shrink makes a smaller copy,
 * KeepBright darkens what is below the threshold for the bloom, Blur softens it, and Blend scales
 * it up onto the destination. Both layers start from the untouched source, and the bloom is
 * blended after the blur. The small pictures and the crew are kept between frames until the effect
 * is disabled.
 */
#include "engine/world/effects/BBBEffect.h"

#include "engine/core/Crew.h"

namespace PostEffects {

using engine::Picture;
using Pixel = Picture::Pixel;

DESCRIBE_ENUM(BlendMode, simple, add, multiply, overlay)
DESCRIBE(BLayer, use, blendMode, opacity)
DESCRIBE_MORE(BlurLayer, BLayer, iterations, blurSpread, downSample)
DESCRIBE_MORE(BloomLayer, BlurLayer, luminanceThreshold, HRD, intensity)
DESCRIBE_LAYOUT(BBBEffect, engine::Component, FIELDS(blur, bloom), ACTIONS())

namespace {

// A pixel with 16 bits for each channel, so that one multiplication weighs all four. Weights add up to 256.
using Wide = std::uint64_t;
// Moves two of the channels up by 24 bits, which leaves 8 free bits above each of the four. With
// weights of 256 in all, a channel reaches 255 * 256 = 65280 at most and cannot spill into its
// neighbour.
Wide Widen(Pixel p) { return (p & 0x00FF00FF) | Wide(p & 0xFF00FF00) << 24; }
Pixel Narrow(Wide weighed) {
    // Adds a half to each channel, so that the shift rounds instead of cutting off; 65280 + 128
    // still fits into 16 bits.
    const Wide w = (weighed + 0x0080008000800080) >> 8;
    return Pixel(w & 0x00FF00FF) | Pixel(w >> 24 & 0xFF00FF00);
}
Pixel Between(Pixel a, Pixel b, unsigned share) { return Narrow(Widen(a) * (256 - share) + Widen(b) * share); }
// From 0 to 256, not 255, so that a full share yields exactly the second pixel.
unsigned ShareOf(float value) { return unsigned(std::clamp(value, 0.0f, 1.0f) * 256); }

struct Tap {
    int offset;
    unsigned weight;
};

// A bell of five samples, `size` pixels apart; one that falls between two pixels is shared by them.
std::vector<Tap> Bell(float size) {
    // 104 + 2 * 62 + 2 * 14 = 256, so an even area keeps its colour.
    std::vector<Tap> taps{{0, 104}};
    for (auto [steps, weight] : {Tap{1, 62}, Tap{2, 14}}) {
        const float reach = std::clamp(size, 0.0f, 1024.0f) * float(steps);
        // With size 1.5 the first step reaches 1.5 pixels, and its 62 is split into 31 at offset 1
        // and 31 at offset 2. What one loses to rounding the other keeps, so the sum stays 256.
        const auto further = unsigned((reach - std::floor(reach)) * float(weight));
        for (int side : {-1, 1}) {
            taps.push_back({side * int(reach), weight - further});
            if (further) taps.push_back({side * (int(reach) + 1), further});
        }
    }
    return taps;
}

// The two pixels of a smaller picture that a pixel of a larger one lies between.
struct Neighbours {
    Neighbours(int at, int large, int small) {
        // Compares the middles of pixels: pixel 3 of 8 lies at 3.5 * 4 / 8 - 0.5 = 1.25 in a
        // picture of 4, so it takes pixel 1 and a quarter of pixel 2. At the edges the outermost
        // pixel is used alone.
        const float place = std::max((float(at) + 0.5f) * float(small) / float(large) - 0.5f, 0.0f);
        first = int(place), second = std::min(first + 1, small - 1), share = ShareOf(place - float(first));
    }
    int first, second;
    unsigned share;
};

unsigned Combine(BlendMode mode, unsigned below, unsigned over) {
    switch (mode) {
        case BlendMode::add:
            return std::min(below + over, 255u);
        case BlendMode::multiply:
            return below * over / 255;
        case BlendMode::overlay:
            // Dark places are multiplied and bright ones are lightened by the same rule upside
            // down: 64 below 128 stays 64, and 192 below 128 stays 192.
            return below < 128 ? 2 * below * over / 255 : 255 - 2 * (255 - below) * (255 - over) / 255;
        default:
            return over;
    }
}

}  // namespace

void BBBEffect::EachRow(const Picture& picture, const std::function<void(int)>& work) {
    // Made at the first use, and again after OnDisable has dropped it. Each work passed in here
    // writes only to its own row.
    if (!crew) crew = std::make_shared<engine::Crew>();
    crew->Run(std::size_t(picture.Height()), 64, [&](std::size_t y, int) { work(int(y)); });
}

void BBBEffect::Shrink(const Picture& source, int downSample, Scratch& into) {
    // No larger than the shorter side, so that at least one pixel is left each way.
    const int by = std::clamp(downSample, 1, std::min(source.Width(), source.Height()));
    const int width = source.Width() / by, height = source.Height() / by;
    // Both pictures are kept as long as the size stays the same.
    if (!into.image || into.image->Width() != width || into.image->Height() != height)
        into = {std::make_shared<Picture>(width, height), std::make_shared<Picture>(width, height)};
    // For 4 these are 1 and 2, the four pixels in the middle. For 1 both are 0: the same pixel
    // counts four times, 64 each, and comes out unchanged.
    const int before = (by - 1) / 2, after = by / 2;  // the pixels around the middle of a square
    EachRow(*into.image, [&](int y) {
        const Pixel *upper = source.Row(y * by + before), *lower = source.Row(y * by + after);
        Pixel* row = into.image->Row(y);
        for (int x = 0; x < width; ++x) {
            const int left = x * by + before, right = x * by + after;
            row[x] = Narrow((Widen(upper[left]) + Widen(upper[right]) + Widen(lower[left]) + Widen(lower[right])) * 64);
        }
    });
}

void BBBEffect::KeepBright(Picture& image) {
    float gains[256];
    // A pixel's gain depends on its brightness alone, so 256 values serve the whole picture.
    for (int level = 0; level < 256; ++level) {
        const float above = float(level) / 255 - bloom.luminanceThreshold;
        // With HRD the gain rises from 0 at the threshold to the full intensity at white: for a
        // threshold of 0.5, level 204 gets 0.3 / 0.5 = 0.6 of it. Without it, everything above the
        // threshold gets the full intensity.
        const float share = bloom.HRD ? above / std::max(1 - bloom.luminanceThreshold, 0.01f) : 1;
        gains[level] = above > 0 ? share * std::max(bloom.intensity, 0.0f) : 0;
    }
    EachRow(image, [&](int y) {
        for (Pixel& p : std::span(image.Row(y), std::size_t(image.Width()))) {
            const unsigned r = p & 255, g = p >> 8 & 255, b = p >> 16 & 255;
            // The weights add up to 256, so the index cannot pass 255.
            const float gain = gains[(54 * r + 183 * g + 19 * b) >> 8];
            const auto lit = [gain](unsigned c) { return Pixel(std::min(float(c) * gain, 255.0f)); };
            p = lit(r) | lit(g) << 8 | lit(b) << 16 | (p & 0xFF000000);
        }
    });
}

void BBBEffect::Blur(const BlurLayer& layer, Scratch& scratch) {
    Picture &image = *scratch.image, &between = *scratch.between;
    const int width = image.Width(), height = image.Height();
    for (int i = 0; i < layer.iterations; ++i) {
        // Each round reaches further: a spread of 0.6 gives sizes 1, 1.6 and 2.2.
        const auto taps = Bell(layer.blurSpread * float(i) + 1);
        // First down the columns into `between`, then along the rows and back. The first pass
        // reads rows above and below, so it could not write into the picture it reads. Beyond an
        // edge the outermost pixel is repeated.
        EachRow(image, [&](int y) {
            std::vector<Wide> sums(std::size_t(width), 0);
            for (auto [offset, weight] : taps) {
                const Pixel* row = image.Row(std::clamp(y + offset, 0, height - 1));
                for (int x = 0; x < width; ++x) sums[std::size_t(x)] += Widen(row[x]) * weight;
            }
            std::transform(sums.begin(), sums.end(), between.Row(y), Narrow);
        });
        EachRow(image, [&](int y) {
            std::vector<Wide> sums(std::size_t(width), 0);
            const Pixel* row = between.Row(y);
            for (auto [offset, weight] : taps)
                for (int x = 0; x < width; ++x)
                    sums[std::size_t(x)] += Widen(row[std::min(std::max(x + offset, 0), width - 1)]) * weight;
            std::transform(sums.begin(), sums.end(), image.Row(y), Narrow);
        });
    }
}

void BBBEffect::Blend(const BLayer& layer, const Picture& over, Picture& onto) {
    // The columns fall alike in every row, so they are worked out once.
    std::vector<Neighbours> columns;
    for (int x = 0; x < onto.Width(); ++x) columns.emplace_back(x, onto.Width(), over.Width());
    const unsigned opacity = ShareOf(layer.opacity);
    EachRow(onto, [&](int y) {
        const Neighbours rows(y, onto.Height(), over.Height());
        const Pixel *upper = over.Row(rows.first), *lower = over.Row(rows.second);
        Pixel* pixel = onto.Row(y);
        for (auto& [left, right, share] : columns) {
            const Pixel above = Between(Between(upper[left], upper[right], share),
                                        Between(lower[left], lower[right], share), rows.share);
            // The mix keeps the alpha of the picture below, so the opacity changes only the
            // colours.
            Pixel mixed = *pixel & 0xFF000000;
            for (int shift : {0, 8, 16})
                mixed |= Combine(layer.blendMode, *pixel >> shift & 255, above >> shift & 255) << shift;
            *pixel = Between(*pixel, mixed, opacity);
            ++pixel;
        }
    });
}

void BBBEffect::OnRenderImage(const Picture& source, Picture& destination) {
    // An empty picture would leave Shrink with an upper limit below its lower one.
    if (source.Width() == 0 || source.Height() == 0) return;
    // Copies all rows in one go, so the destination must be of the same size, and the rows of both
    // must follow each other without gaps.
    std::copy_n(source.Row(0), source.Width() * source.Height(), destination.Row(0));
    if (blur.use) {
        Shrink(source, blur.downSample, blurred);
        Blur(blur, blurred);
        Blend(blur, *blurred.image, destination);
    }
    if (bloom.use) {
        Shrink(source, bloom.downSample, bright);
        KeepBright(*bright.image);
        Blur(bloom, bright);
        Blend(bloom, *bright.image, destination);
    }
}

void BBBEffect::OnDisable() {
    ImageEffect::OnDisable();
    // Frees the pictures; Shrink makes them again when they are next needed.
    blurred = bright = {};
    crew = nullptr;
}

}  // namespace PostEffects
