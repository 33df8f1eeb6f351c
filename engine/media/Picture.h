// Pixels in memory: what a file held, what the game has drawn, a page of glyphs.
#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

class Picture;
using PicturePtr = std::shared_ptr<Picture>;

class Picture {
  public:
    using Pixel = std::uint32_t;  // red in the lowest byte, then green, blue, opacity

    Picture(int width, int height, Pixel fill = 0);
    Picture(const Picture& from);
    // PNG or JPEG; none when the bytes are neither.
    static PicturePtr Decode(std::string_view bytes);
    // The same beside the main thread. The picture has its size at once and its pixels some frames later, so that many
    // can be asked for without a halt; until then it shows nothing. None when the bytes begin like neither. The log calls
    // it by its name if it is broken further on.
    static PicturePtr DecodeLater(std::string bytes, std::string name);
    bool IsComing() const { return coming; }
    // False for one that comes, and for one whose bytes were broken further on.
    bool IsReady() const { return !pixels.empty(); }
    std::string EncodePng() const;

    int Width() const { return width; }
    int Height() const { return height; }
    Vec2 Size() const { return {float(width), float(height)}; }
    // The upper row first.
    Pixel* Row(int y) { return pixels.data() + std::size_t(y) * std::size_t(width); }
    const Pixel* Row(int y) const { return pixels.data() + std::size_t(y) * std::size_t(width); }
    // Whoever has changed pixels says which rows; renderers copy them before they draw the next time.
    void Changed(int firstRow, int rows);
    void Changed() { Changed(0, height); }
    // The same for a large picture in which many small places change.
    void Changed(int left, int top, int right, int bottom);

    // For renderers: rises with every change, and the rows that have changed since a version.
    int Version() const { return version; }
    void RowsSince(int version, int& first, int& end) const;
    // The version in which something in this rectangle has last changed, or a later one.
    int VersionIn(int left, int top, int right, int bottom) const;
    const int id;
    bool isMask = false;    // only its opacity counts: every pixel is white
    bool isOpaque = false;  // its maker promises that nothing shines through

    static Pixel ToPixel(Color color);

  private:
    void Receive(const PicturePtr& decoded, const std::string& name);
    struct Rows {
        int first, end;
    };
    int width, height;
    std::vector<Pixel> pixels;
    std::array<Rows, 32> recent{};
    std::vector<int> cellVersions;  // of squares of 16 pixels, once somebody has changed a small place
    int version = 0, wholeVersion = 0;
    bool coming = false;
};

}  // namespace engine
