/*
 * Puts a painter's quads on a window or into memory, in one of two ways that is settled at
 * construction. With a usable card, Device sends them to SDL batch by batch and presents the whole
 * frame. Otherwise Raster draws into a picture, and ShowChanges copies the changed runs to the
 * window's surface. Both ways compare with the drawing before and show nothing when nothing
 * differs, so Forget must be called once the window has lost its content.
 */
#include "engine/canvas/Renderer.h"

#include <SDL.h>
#include <bit>
#include <stdexcept>
#include <unordered_map>

#include "engine/canvas/Raster.h"
#include "engine/canvas/Screen.h"

namespace engine {

namespace {

struct FreeTexture {
    void operator()(SDL_Texture* t) const { SDL_DestroyTexture(t); }
};
using Texture = std::unique_ptr<SDL_Texture, FreeTexture>;

// Red is the lowest byte and alpha the highest: 0xff0000ff is opaque red.
SDL_Color ToSdl(Picture::Pixel p) { return {Uint8(p), Uint8(p >> 8), Uint8(p >> 16), Uint8(p >> 24)}; }

}  // namespace

// Draws with the graphics card, and keeps there what was drawn before.
class Renderer::Device {
  public:
    // None where there is no card, or only one that the processor pretends to be: our own raster is much faster.
    static std::unique_ptr<Device> Find(SDL_Window* window);
    // Takes over the renderer, which the destructor destroys.
    explicit Device(SDL_Renderer* o) : out(o) {}
    ~Device() {
        // Textures go first, because destroying the renderer frees those it still has, and they
        // would then be freed twice.
        known.clear();
        SDL_DestroyRenderer(out);
    }
    void Draw(const Painter& painter, Color background);

    SDL_Renderer* const out;
    Damage damage;

  private:
    struct Known {
        Texture texture;
        // Version -1 stands for a texture that has no pixels yet; lastUsed is a value of `draws`.
        int version = -1, lastUsed = 0;
    };
    SDL_Texture* Get(const Picture& picture);
    void Draw(const Painter& painter, const Batch& batch);
    void AddCorners(const Painter& painter, const Quad& quad, Vec2 size);

    std::unordered_map<int, Known> known;
    Smaller smaller;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> order;
    // Counts the frames really drawn, so textures do not age while the screen stands still.
    int draws = 0;
};

// The driver's flag tells only of SDL's own software renderer. A GL driver may still compute on
// the processor, which just its name gives away. Asking needs a current GL context, so this comes
// after the renderer is created. Without an answer the card counts as real.
static bool IsPretended(const SDL_RendererInfo& info) {
    if (info.flags & SDL_RENDERER_SOFTWARE) return true;
    if (!std::string_view(info.name).starts_with("opengl")) return false;
    constexpr unsigned rendererName = 0x1F01;
    const auto ask = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    const std::string_view name = ask && ask(rendererName) ? ask(rendererName) : "";
    for (auto* word : {"llvmpipe", "softpipe", "swrast", "Software Rasterizer"})
        if (name.find(word) != name.npos) return true;
    return false;
}

std::unique_ptr<Renderer::Device> Renderer::Device::Find(SDL_Window* window) {
    SDL_Renderer* out = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    if (!out) return nullptr;
    // From here on the device owns the renderer, so returning nullptr below destroys it. That has
    // to happen before the constructor asks for the window's surface, which SDL does not allow
    // beside a renderer.
    auto device = std::make_unique<Device>(out);
    SDL_RendererInfo info{};
    // Whoever names a driver by the hint gets it, even a pretended one.
    const bool isAskedFor = SDL_GetHint(SDL_HINT_RENDER_DRIVER);
    if (SDL_GetRendererInfo(out, &info) != 0 || (IsPretended(info) && !isAskedFor)) return nullptr;
    return device;
}

SDL_Texture* Renderer::Device::Get(const Picture& picture) {
    // The texture is made once for an id and keeps its size, so a picture must not change its size
    // under the same id.
    auto& k = known[picture.id];
    k.lastUsed = draws;
    if (!k.texture) {
        k.texture.reset(SDL_CreateTexture(out, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, picture.Width(),
                                          picture.Height()));
        if (!k.texture) throw std::runtime_error(std::string("no texture: ") + SDL_GetError());
        SDL_SetTextureBlendMode(k.texture.get(), SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(k.texture.get(), SDL_ScaleModeLinear);
    }
    // Only the rows changed since the version last sent go to the card, which keeps a movie or a
    // growing atlas from being sent whole when little has changed.
    if (k.version != picture.Version()) {
        int first = 0, end = 0;
        picture.RowsSince(k.version, first, end);
        const SDL_Rect rows{0, first, picture.Width(), end - first};
        if (end > first) SDL_UpdateTexture(k.texture.get(), &rows, picture.Row(first), picture.Width() * 4);
        k.version = picture.Version();
    }
    return k.texture.get();
}

void Renderer::Device::AddCorners(const Painter& painter, const Quad& q, Vec2 size) {
    const int first = int(vertices.size());
    for (int i = 0; i < 4; ++i) {
        // Corners run clockwise from the upper left: 0 upper left, 1 upper right, 2 lower right, 3
        // lower left.
        const bool right = i == 1 || i == 2, low = i >= 2;
        Vec2 at{right ? q.right : q.left, low ? q.bottom : q.top};
        // The turn moves only the place; the texture coordinates stay those of the upright quad.
        if (q.turn >= 0) at = painter.Turns()[std::size_t(q.turn)](at.x, at.y);
        vertices.push_back(
            {{at.x, at.y}, ToSdl(q.color), {(right ? q.u1 : q.u0) / size.x, (low ? q.v1 : q.v0) / size.y}});
    }
    // Two triangles that share the diagonal from corner 0 to corner 2.
    for (int corner : {0, 1, 2, 0, 2, 3}) order.push_back(first + corner);
}

void Renderer::Device::Draw(const Painter& painter, const Batch& batch) {
    const SDL_Rect clip{batch.left, batch.top, batch.right - batch.left, batch.bottom - batch.top};
    SDL_RenderSetClipRect(out, &clip);
    SDL_Texture* texture = nullptr;
    if (batch.picture) {
        const Quad& q = painter.Quads()[batch.first];
        // The first quad decides for the whole batch. Showing 200 by 200 pixels at 50 by 100 gives
        // 0.25 and 0.5, and the smaller counts. The lower bound of 1 prevents a division by zero
        // where a part has no width or height.
        const float share = std::min((q.right - q.left) / std::max(1.0f, q.u1 - q.u0),
                                     (q.bottom - q.top) / std::max(1.0f, q.v1 - q.v0));
        texture = Get(smaller.Of(*batch.picture, batch.picture->isMask ? 0 : Smaller::LevelFor(share)));
    }
    vertices.clear();
    order.clear();
    // The size is that of the original even if a smaller copy is drawn: 128 of 256 pixels is 0.5
    // in either.
    const Vec2 size = batch.picture ? batch.picture->Size() : Vec2{1, 1};
    for (auto i = batch.first; i < batch.end; ++i) AddCorners(painter, painter.Quads()[i], size);
    SDL_RenderGeometry(out, texture, vertices.data(), int(vertices.size()), order.data(), int(order.size()));
}

void Renderer::Device::Draw(const Painter& painter, Color background) {
    damage.Compare(painter, int(painter.Size().x), int(painter.Size().y), Picture::ToPixel(background));
    // Unlike the raster, the card gets the whole frame again, since what a presented buffer holds
    // afterwards is undefined. The runs only tell whether there is anything to do.
    if (damage.runs.empty()) return;
    // What nobody has shown for a while gives its memory back.
    if (++draws % 64 == 0) std::erase_if(known, [this](auto& entry) { return draws - entry.second.lastUsed > 600; });
    smaller.Trim();
    const SDL_Color clear = ToSdl(Picture::ToPixel(background));
    SDL_RenderSetClipRect(out, nullptr);
    SDL_SetRenderDrawColor(out, clear.r, clear.g, clear.b, 255);
    SDL_RenderClear(out);
    // This holds for quads without a picture; textures carry their own blend mode from Get.
    SDL_SetRenderDrawBlendMode(out, SDL_BLENDMODE_BLEND);
    for (auto& batch : painter.Batches()) Draw(painter, batch);
    SDL_RenderSetClipRect(out, nullptr);
    SDL_RenderPresent(out);
}

// ---- either way ----

Renderer::Renderer(SDL_Window* in) : window(in), device(Device::Find(in)) {
    if (device) return;
    // X11 takes pixels as they are; other systems may need the card even for that.
    if (SDL_GetCurrentVideoDriver() == std::string_view("x11")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    // Asked for here so that a failure shows at construction and not at the first drawing.
    if (!SDL_GetWindowSurface(window)) throw std::runtime_error(std::string("no renderer: ") + SDL_GetError());
}

Renderer::Renderer(int width, int height) { Rasterise(width, height); }
Renderer::~Renderer() = default;

void Renderer::Rasterise(int width, int height) {
    // A new raster knows of no earlier drawing and starts with a whole one, so the old one stays
    // while the size fits.
    if (!raster || raster->Target()->Size() != Vec2{float(width), float(height)})
        raster = std::make_unique<Raster>(std::make_shared<Picture>(width, height));
}

void Renderer::Draw(const Painter& painter, Color background) {
    if (device) return device->Draw(painter, background);
    if (window) Rasterise(int(painter.Size().x), int(painter.Size().y));  // it may have another size now
    raster->Draw(painter, background.WithAlpha(1));
    if (window && !raster->Changes().empty()) ShowChanges();
}

// Most windows have red and blue the other way round.
static void CopyPixels(const Picture& from, const SDL_Rect& area, SDL_Surface& to) {
    auto* first = static_cast<char*>(to.pixels) + area.y * to.pitch + area.x * to.format->BytesPerPixel;
    // Formats other than these two are left to SDL's slower conversion.
    if (to.format->format != SDL_PIXELFORMAT_XRGB8888 && to.format->format != SDL_PIXELFORMAT_ARGB8888) {
        SDL_ConvertPixels(area.w, area.h, SDL_PIXELFORMAT_RGBA32, from.Row(area.y) + area.x, from.Width() * 4,
                          to.format->format, first, to.pitch);
        return;
    }
    for (int y = 0, width = area.w; y < area.h; ++y) {
        const Picture::Pixel* source = from.Row(area.y + y) + area.x;
        auto* row = reinterpret_cast<Picture::Pixel*>(first + y * to.pitch);
        // Green and alpha stay, and turning the rest by 16 bits swaps red and blue: 0xff112233
        // becomes 0xff332211.
        for (int x = 0; x < width; ++x) row[x] = (source[x] & 0xff00ff00) | std::rotl(source[x] & 0xff00ff, 16);
    }
}

void Renderer::ShowChanges() {
    // Fetched anew each time, because SDL replaces the surface when the window is resized.
    SDL_Surface* surface = SDL_GetWindowSurface(window);
    // These changes were not shown and the raster would not report them again, so the next drawing
    // must be whole.
    if (!surface) return Forget();
    std::vector<SDL_Rect> changes;
    for (const auto& run : raster->Changes()) {
        const Area area = run.area & Area{0, 0, surface->w, surface->h};
        if (area.IsEmpty()) continue;
        const SDL_Rect rect{area.left, area.top, area.Width(), area.Height()};
        CopyPixels(*raster->Target(), rect, *surface);
        // Neighbours in a band become one rectangle: x 0, width 10 and x 10, width 5 make width
        // 15. Only the tops are compared, so runs with the same top must be equally high.
        if (!changes.empty() && changes.back().y == rect.y && changes.back().x + changes.back().w == rect.x)
            changes.back().w += rect.w;
        else
            changes.push_back(rect);
    }
    SDL_UpdateWindowSurfaceRects(window, changes.data(), int(changes.size()));
}

void Renderer::Forget() {
    if (device) device->damage.Forget();
    if (raster) raster->Forget();
}

// Gives zero by zero when there is no surface to measure.
Vec2 Renderer::Pixels() const {
    int width = 0, height = 0;
    if (device)
        SDL_GetRendererOutputSize(device->out, &width, &height);
    else if (const SDL_Surface* surface = SDL_GetWindowSurface(window))
        width = surface->w, height = surface->h;
    return {float(width), float(height)};
}

// Null when the card draws, and for a window before its first drawing in memory.
PicturePtr Renderer::Read() { return raster ? std::make_shared<Picture>(*raster->Target()) : nullptr; }

// Paints the screen's layers anew, so it works even where Read has nothing because the card draws.
// Not to be called while a layer is drawing, since Screen::Draw sorts the list it walks through.
PicturePtr TakePicture() {
    auto& screen = The<Screen>();
    Painter painter(screen.Size());
    screen.Draw(painter);
    Renderer renderer(int(screen.Size().x), int(screen.Size().y));
    renderer.Draw(painter);
    return renderer.Read();
}

}  // namespace engine
