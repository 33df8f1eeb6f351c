/*
 * Makes halved copies of pictures on demand and keeps them by picture id. Of builds each level
 * from the one before and starts again when the picture's version has changed; Trim counts the
 * time by which unused copies are dropped.
 */
#include "engine/media/Smaller.h"

#include <cmath>

namespace engine {

int Smaller::LevelFor(float share) {
    // A share of 0.5 gives level 1 and 0.3 gives 2; the lower bound keeps the logarithm finite at
    // 0.
    return share > 0.6f ? 0 : std::min(6, int(std::lround(-std::log2(std::max(share, 0.01f)))));
}

// What cannot be seen does not colour what can.
static PicturePtr Halved(const Picture& from) {
    auto half = std::make_shared<Picture>(std::max(1, from.Width() / 2), std::max(1, from.Height() / 2));
    for (int y = 0; y < half->Height(); ++y)
        for (int x = 0; x < half->Width(); ++x) {
            std::uint32_t sum[4]{};
            for (int i = 0; i < 4; ++i) {
                // The bounds repeat the edge where a side is only one pixel.
                const int sx = std::min(x * 2 + i % 2, from.Width() - 1);
                const auto p = from.Row(std::min(y * 2 + i / 2, from.Height() - 1))[sx];
                const auto a = p >> 24;
                sum[3] += a;
                for (int c = 0; c < 3; ++c) sum[c] += (p >> (8 * c) & 255) * a;
            }
            Picture::Pixel p = (sum[3] + 2) / 4 << 24;
            // Colours are weighted by opacity: two opaque red pixels and two clear ones give full
            // red at opacity 128.
            for (int c = 0; c < 3 && sum[3]; ++c) p |= (sum[c] + sum[3] / 2) / sum[3] << (8 * c);
            half->Row(y)[x] = p;
        }
    half->isOpaque = from.isOpaque;
    return half;
}

const Picture& Smaller::Of(const Picture& picture, int level) {
    if (level <= 0) return picture;
    auto& copies = known[picture.id];
    if (std::exchange(copies.version, picture.Version()) != picture.Version()) copies.levels.clear();
    copies.lastUsed = time;
    while (int(copies.levels.size()) < level)
        copies.levels.push_back(Halved(copies.levels.empty() ? picture : *copies.levels.back()));
    return *copies.levels[std::size_t(level) - 1];
}

void Smaller::Trim() {
    if (++time % 64 == 0) std::erase_if(known, [this](auto& entry) { return time - entry.second.lastUsed > 600; });
}

}  // namespace engine
