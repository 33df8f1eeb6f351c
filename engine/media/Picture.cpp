/*
 * Turns PNG and JPEG bytes into pixels and back into PNG, and keeps account of what has changed in
 * a picture. Decode checks the header before the library may reserve memory; DecodeLater runs it
 * on a worker, and HandOver passes the pixels to Receive when the frame has room for them. Each
 * change raises the version, and the last 32 row ranges and the versions of small cells tell
 * renderers how much they must copy.
 */
#include "engine/media/Picture.h"

#include <SDL_image.h>
#include <atomic>
#include <cstring>

#include "engine/core/Log.h"
#include "engine/core/Workers.h"

namespace engine {

static std::atomic<int> nextId = 0;  // pictures are made on several threads

Picture::Picture(int w, int h, Pixel fill)
    : id(++nextId), width(w), height(h), pixels(std::size_t(w) * std::size_t(h), fill) {}

// A copy gets its own id, because Smaller finds its copies by id and would mix the two up. The
// history of changes is not taken along.
Picture::Picture(const Picture& from)
    : id(++nextId), isMask(from.isMask), width(from.width), height(from.height), pixels(from.pixels) {}

namespace {
struct FreeSurface {
    void operator()(SDL_Surface* s) const { SDL_FreeSurface(s); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;
}  // namespace

// As the first bytes tell it; nothing when they are neither PNG nor JPEG. A small file can also promise a picture that
// no memory holds.
static Vec2 SizeOf(std::string_view bytes) {
    // Two bytes, the higher first, or -1 past the end. The -1 fails the comparisons below, so a
    // file that is cut off ends the search.
    auto two = [&](std::size_t at) {
        return at + 1 < bytes.size() ? int(std::uint8_t(bytes[at])) << 8 | std::uint8_t(bytes[at + 1]) : -1;
    };
    auto sized = [](int w, int h) {
        // With both sides at most 16384 the product stays within an int. 1 << 26 pixels take 256
        // MB.
        const bool fits = w > 0 && h > 0 && w <= 16384 && h <= 16384 && w * h <= 1 << 26;
        return fits ? Vec2{float(w), float(h)} : Vec2{};
    };
    // Width and height have four bytes each, at 16 and 20. Their upper halves must be 0, as larger
    // sizes are refused anyway.
    if (bytes.starts_with("\x89PNG")) return two(16) == 0 && two(20) == 0 ? sized(two(18), two(22)) : Vec2{};
    if (!bytes.starts_with("\xff\xd8")) return {};
    // Goes from segment to segment: two bytes of marker, then a length that counts itself. The
    // lower bound of 2 keeps it moving when the length is missing or too small.
    for (std::size_t at = 2; two(at) > 0xff00; at += std::size_t(std::max(2, two(at + 2))) + 2) {
        const int mark = two(at) & 255;
        // These markers begin a frame, which holds the height and then the width. C4, C8 and CC
        // lie in the same range but mean something else.
        if (mark >= 0xc0 && mark < 0xd0 && mark != 0xc4 && mark != 0xc8 && mark != 0xcc)
            return sized(two(at + 7), two(at + 5));
    }
    return {};
}

// Over a chunk that claims to be longer than the file the library would sit for a minute.
static bool HasWholeChunks(std::string_view png) {
    constexpr std::size_t frame = 12;  // a chunk's length, its name and its sum
    png.remove_prefix(8);
    while (png.size() >= frame) {
        if (png.substr(4, 4) == "IEND") return true;
        // Starts at 12, so a chunk with 13 bytes of data moves on by 25. One that claims more than
        // is left empties the view, and the answer is false.
        std::size_t length = frame;
        for (int i = 0; i < 4; ++i) length += std::size_t(std::uint8_t(png[std::size_t(i)])) << (24 - 8 * i);
        png.remove_prefix(std::min(length, png.size()));
    }
    return false;
}

PicturePtr Picture::Decode(std::string_view bytes) {
    const bool isPng = bytes.starts_with("\x89PNG");
    // The size is asked first: a PNG that has one is at least 24 bytes long, so HasWholeChunks can
    // cut off the first 8.
    if (SizeOf(bytes).x <= 0 || (isPng && !HasWholeChunks(bytes))) return nullptr;
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    Surface loaded(isPng ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream));
    SDL_RWclose(stream);
    if (!loaded) return nullptr;
    Surface rgba(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!rgba) return nullptr;
    auto picture = std::make_shared<Picture>(rgba->w, rgba->h);
    // Row by row, since a surface may pad its rows while a picture does not.
    for (int y = 0; y < rgba->h; ++y)
        std::memcpy(picture->Row(y), static_cast<char*>(rgba->pixels) + y * rgba->pitch, std::size_t(rgba->w) * 4);
    picture->isOpaque =
        std::all_of(picture->pixels.begin(), picture->pixels.end(), [](Pixel p) { return p >> 24 == 255; });
    return picture;
}

// ---- beside the main thread ----

// Whoever shows new pixels has work with them on the main thread, so each frame gets a few.
struct NewPixels {
    static constexpr int MostInFrame = 3 << 17;
    // Lets a picture through while anything is left, even if it is larger than the rest; otherwise
    // one above 393216 pixels would never come. Of three pictures of 512 by 512, the first leaves
    // 131072, the second takes the rest and more, and the third waits for another frame.
    bool Take(int count) {
        const std::int64_t now = The<Clock>().Frame();
        if (std::exchange(frame, now) != now) left = MostInFrame;
        if (left <= 0) return false;
        left -= count;
        return true;
    }
    std::int64_t frame = -1;
    int left = 0;
};

// When the frame is full it posts itself to the loop and tries again. It holds the picture only
// weakly, so one that is dropped meanwhile ends the waiting.
static void HandOver(const std::weak_ptr<Picture>& to, std::function<void(Picture&)> give) {
    auto picture = to.lock();
    if (!picture) return;
    if (The<NewPixels>().Take(picture->Width() * picture->Height())) return give(*picture);
    The<Loop>().Post([to, give = std::move(give)] { HandOver(to, give); });
}

PicturePtr Picture::DecodeLater(std::string bytes, std::string name) {
    // The library prepares itself once, and not on two threads at the same time.
    static const int prepared = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    const Vec2 size = prepared ? SizeOf(bytes) : Vec2{};
    if (size.x <= 0) return nullptr;
    // Made without pixels and given its size afterwards: this is how IsReady stays false while
    // Width and Height already answer.
    auto picture = std::make_shared<Picture>(0, 0);
    picture->width = int(size.x);
    picture->height = int(size.y);
    picture->coming = true;
    auto decoded = std::make_shared<PicturePtr>();
    const std::weak_ptr<Picture> weak = picture;  // one that nobody wants any more is not decoded
    The<Workers>().Run(
        [=, bytes = std::move(bytes)] {
            if (!weak.expired()) *decoded = Decode(bytes);
            SDL_TLSCleanup();  // what the library keeps for each thread
        },
        [=] { HandOver(weak, [=](Picture& to) { to.Receive(*decoded, name); }); });
    return picture;
}

void Picture::Receive(const PicturePtr& decoded, const std::string& name) {
    coming = false;
    // The size was promised before the decoding, and others may have relied on it, so pixels of
    // another size are refused like broken ones.
    if (decoded && decoded->width == width && decoded->height == height) {
        pixels.swap(decoded->pixels);
        isOpaque = decoded->isOpaque;
        Changed();
    } else {
        Report(Severity::Error, "a picture is broken: " + name);
    }
}

static Sint64 Append(SDL_RWops* stream, const void* data, std::size_t size, std::size_t count) {
    static_cast<std::string*>(stream->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
    return Sint64(count);
}

std::string Picture::EncodePng() const {
    auto* data = const_cast<Pixel*>(pixels.data());
    // The surface only borrows the pixels, which are read and not written, hence the const_cast
    // above.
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
    // The 1 has the library close the stream, which frees it through `close`. What was written
    // before a failure is thrown away.
    if (IMG_SavePNG_RW(surface.get(), stream, 1) != 0) bytes.clear();
    return bytes;
}

void Picture::Changed(int firstRow, int rows) {
    // Slot v % 32 holds the rows of the step from version v to v + 1, so it is written before the
    // version rises.
    recent[std::size_t(version) % recent.size()] = {std::max(0, firstRow), std::min(height, firstRow + rows)};
    wholeVersion = ++version;
}

static constexpr int Cell = 16;

void Picture::Changed(int left, int top, int right, int bottom) {
    const int columns = width / Cell + 1, whole = wholeVersion;
    Changed(top, bottom - top);
    // The call above marks the whole picture as changed. That is taken back, so that only the
    // touched cells carry the new version: from 20 to 40 these are columns 1 and 2.
    wholeVersion = whole;
    cellVersions.resize(std::size_t(columns * (height / Cell + 1)));
    for (int y = std::max(top, 0) / Cell; y * Cell < std::min(bottom, height); ++y)
        for (int x = std::max(left, 0) / Cell; x * Cell < std::min(right, width); ++x)
            cellVersions[std::size_t(y * columns + x)] = version;
}

int Picture::VersionIn(int left, int top, int right, int bottom) const {
    int newest = wholeVersion;
    if (cellVersions.empty()) return newest;
    const int columns = width / Cell + 1;
    for (int y = std::max(top, 0) / Cell; y * Cell < std::min(bottom, height); ++y)
        for (int x = std::max(left, 0) / Cell; x * Cell < std::min(right, width); ++x)
            newest = std::max(newest, cellVersions[std::size_t(y * columns + x)]);
    return newest;
}

void Picture::RowsSince(int since, int& first, int& end) const {
    first = 0;
    end = height;
    // Older steps have been overwritten in the ring, so all rows are given. A gap of exactly 32
    // still fits.
    if (since < 0 || version - since > int(recent.size())) return;
    // An empty range to begin with, and it stays so when `since` is the current version. Otherwise
    // one span covers all changes, with the untouched rows between them.
    first = height;
    end = 0;
    for (int v = since; v < version; ++v) {
        auto& rows = recent[std::size_t(v) % recent.size()];
        first = std::min(first, rows.first);
        end = std::max(end, rows.end);
    }
}

Picture::Pixel Picture::ToPixel(Color c) {
    // The half rounds to the nearest step: 0.5 gives 127.5 + 0.5 = 128.
    auto byte = [](float v) { return Pixel(std::clamp(v, 0.0f, 1.0f) * 255 + 0.5f); };
    return byte(c.r) | byte(c.g) << 8 | byte(c.b) << 16 | byte(c.a) << 24;
}

}  // namespace engine
