#include "engine/media/Picture.h"

#include <SDL_image.h>
#include <cstring>

namespace engine {

static int nextId = 0;

Picture::Picture(int w, int h, Pixel fill)
    : id(++nextId), width(w), height(h), pixels(std::size_t(w) * std::size_t(h), fill) {}

Picture::Picture(const Picture& from)
    : id(++nextId), isMask(from.isMask), width(from.width), height(from.height), pixels(from.pixels) {}

namespace {
struct FreeSurface {
    void operator()(SDL_Surface* s) const { SDL_FreeSurface(s); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;
}  // namespace

// A small file can promise a picture that no memory holds.
static constexpr int MostPixels = 16384;
static bool IsReasonable(std::string_view bytes, bool png) {
    auto two = [&](std::size_t at) {
        return at + 1 < bytes.size() ? int(std::uint8_t(bytes[at])) << 8 | std::uint8_t(bytes[at + 1]) : -1;
    };
    auto fits = [](int w, int h) { return w > 0 && h > 0 && w <= MostPixels && h <= MostPixels && w * h <= 1 << 26; };
    if (png) return two(16) == 0 && two(20) == 0 && fits(two(18), two(22));
    for (std::size_t at = 2; two(at) > 0xff00; at += std::size_t(std::max(2, two(at + 2))) + 2) {
        const int mark = two(at) & 255;
        if (mark >= 0xc0 && mark < 0xd0 && mark != 0xc4 && mark != 0xc8 && mark != 0xcc)
            return fits(two(at + 7), two(at + 5));
    }
    return false;
}

PicturePtr Picture::Decode(std::string_view bytes) {
    const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
    const bool png = bytes.size() > 8 && std::memcmp(data, "\x89PNG", 4) == 0;
    const bool jpeg = bytes.size() > 3 && data[0] == 0xff && data[1] == 0xd8;
    if ((!png && !jpeg) || !IsReasonable(bytes, png)) return nullptr;
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    Surface loaded(png ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream));
    SDL_RWclose(stream);
    if (!loaded) return nullptr;
    Surface rgba(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!rgba) return nullptr;
    auto picture = std::make_shared<Picture>(rgba->w, rgba->h);
    for (int y = 0; y < rgba->h; ++y)
        std::memcpy(picture->Row(y), static_cast<char*>(rgba->pixels) + y * rgba->pitch, std::size_t(rgba->w) * 4);
    return picture;
}

static Sint64 Append(SDL_RWops* stream, const void* data, std::size_t size, std::size_t count) {
    static_cast<std::string*>(stream->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
    return Sint64(count);
}

std::string Picture::EncodePng() const {
    auto* data = const_cast<Pixel*>(pixels.data());
    Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(data, width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32));
    std::string bytes;
    SDL_RWops* stream = SDL_AllocRW();
    if (!surface || !stream) return bytes;
    stream->type = SDL_RWOPS_UNKNOWN;
    stream->hidden.unknown.data1 = &bytes;
    stream->size = [](SDL_RWops*) -> Sint64 { return -1; };
    stream->seek = [](SDL_RWops*, Sint64, int) -> Sint64 { return -1; };
    stream->read = [](SDL_RWops*, void*, std::size_t, std::size_t) -> std::size_t { return 0; };
    stream->write = [](SDL_RWops* s, const void* from, std::size_t size, std::size_t count) -> std::size_t {
        return std::size_t(Append(s, from, size, count));
    };
    stream->close = [](SDL_RWops* s) {
        SDL_FreeRW(s);
        return 0;
    };
    if (IMG_SavePNG_RW(surface.get(), stream, 1) != 0) bytes.clear();
    return bytes;
}

void Picture::Changed(int firstRow, int rows) {
    recent[std::size_t(version) % recent.size()] = {std::max(0, firstRow), std::min(height, firstRow + rows)};
    ++version;
}

void Picture::RowsSince(int since, int& first, int& end) const {
    first = 0;
    end = height;
    if (since < 0 || version - since > int(recent.size())) return;
    first = height;
    end = 0;
    for (int v = since; v < version; ++v) {
        auto& rows = recent[std::size_t(v) % recent.size()];
        first = std::min(first, rows.first);
        end = std::max(end, rows.end);
    }
}

Picture::Pixel Picture::ToPixel(Color c) {
    auto byte = [](float v) { return Pixel(std::clamp(v, 0.0f, 1.0f) * 255 + 0.5f); };
    return byte(c.r) | byte(c.g) << 8 | byte(c.b) << 16 | byte(c.a) << 24;
}

}  // namespace engine
