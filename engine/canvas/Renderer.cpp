#include "engine/canvas/Renderer.h"

#include <SDL.h>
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

SDL_Color ToSdl(Picture::Pixel p) { return {Uint8(p), Uint8(p >> 8), Uint8(p >> 16), Uint8(p >> 24)}; }

}  // namespace

// Draws with the graphics card, and keeps there what was drawn before.
class Renderer::Device {
  public:
    explicit Device(SDL_Renderer* o) : out(o) {
        SDL_RendererInfo info{};
        software = SDL_GetRendererInfo(out, &info) == 0 && info.flags & SDL_RENDERER_SOFTWARE;
    }
    void Draw(const Painter& painter, Color background);
    // One picture over the whole window.
    void Show(const Picture& picture);

    SDL_Renderer* const out;
    bool software;

  private:
    struct Known {
        Texture texture;
        int version = -1, lastUsed = 0;
    };
    SDL_Texture* Get(const Picture& picture);
    void Draw(const Painter& painter, const Batch& batch);
    void AddCorners(const Painter& painter, const Quad& quad, Vec2 size);

    std::unordered_map<int, Known> known;
    Smaller smaller;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> order;
    int draws = 0;
};

SDL_Texture* Renderer::Device::Get(const Picture& picture) {
    auto& k = known[picture.id];
    k.lastUsed = draws;
    if (!k.texture) {
        k.texture.reset(SDL_CreateTexture(out, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, picture.Width(),
                                          picture.Height()));
        if (!k.texture) throw std::runtime_error(std::string("no texture: ") + SDL_GetError());
        SDL_SetTextureBlendMode(k.texture.get(), SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(k.texture.get(), SDL_ScaleModeLinear);
    }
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
        const bool right = i == 1 || i == 2, low = i >= 2;
        Vec2 at{right ? q.right : q.left, low ? q.bottom : q.top};
        if (q.turn >= 0) at = painter.Turns()[std::size_t(q.turn)](at.x, at.y);
        vertices.push_back(
            {{at.x, at.y}, ToSdl(q.color), {(right ? q.u1 : q.u0) / size.x, (low ? q.v1 : q.v0) / size.y}});
    }
    for (int corner : {0, 1, 2, 0, 2, 3}) order.push_back(first + corner);
}

void Renderer::Device::Draw(const Painter& painter, const Batch& batch) {
    const SDL_Rect clip{batch.left, batch.top, batch.right - batch.left, batch.bottom - batch.top};
    SDL_RenderSetClipRect(out, &clip);
    SDL_Texture* texture = nullptr;
    if (batch.picture) {
        const Quad& q = painter.Quads()[batch.first];
        const float share = std::min((q.right - q.left) / std::max(1.0f, q.u1 - q.u0),
                                     (q.bottom - q.top) / std::max(1.0f, q.v1 - q.v0));
        texture = Get(smaller.Of(*batch.picture, batch.picture->isMask ? 0 : Smaller::LevelFor(share)));
    }
    vertices.clear();
    order.clear();
    const Vec2 size = batch.picture ? batch.picture->Size() : Vec2{1, 1};
    for (auto i = batch.first; i < batch.end; ++i) AddCorners(painter, painter.Quads()[i], size);
    SDL_RenderGeometry(out, texture, vertices.data(), int(vertices.size()), order.data(), int(order.size()));
}

void Renderer::Device::Draw(const Painter& painter, Color background) {
    // What nobody has shown for a while gives its memory back.
    if (++draws % 64 == 0) std::erase_if(known, [this](auto& entry) { return draws - entry.second.lastUsed > 600; });
    smaller.Trim();
    const SDL_Color clear = ToSdl(Picture::ToPixel(background));
    SDL_RenderSetClipRect(out, nullptr);
    SDL_SetRenderDrawColor(out, clear.r, clear.g, clear.b, 255);
    SDL_RenderClear(out);
    SDL_SetRenderDrawBlendMode(out, SDL_BLENDMODE_BLEND);
    for (auto& batch : painter.Batches()) Draw(painter, batch);
    SDL_RenderSetClipRect(out, nullptr);
}

void Renderer::Device::Show(const Picture& picture) {
    SDL_Texture* texture = Get(picture);
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_NONE);
    SDL_RenderCopy(out, texture, nullptr, nullptr);
}

// ---- either way ----

Renderer::Renderer(SDL_Renderer* window) : device(std::make_unique<Device>(window)) {}
Renderer::Renderer(int width, int height) { Rasterise(width, height); }
Renderer::~Renderer() = default;

void Renderer::Rasterise(int width, int height) {
    if (!raster || raster->Target()->Size() != Vec2{float(width), float(height)})
        raster = std::make_unique<Raster>(std::make_shared<Picture>(width, height));
}

void Renderer::Draw(const Painter& painter, Color background) {
    if (device && !device->software) return device->Draw(painter, background);
    if (device) Rasterise(int(painter.Size().x), int(painter.Size().y));  // the window may have another size now
    raster->Draw(painter, background);
    if (device) device->Show(*raster->Target());
}

PicturePtr Renderer::Read() {
    if (raster) return std::make_shared<Picture>(*raster->Target());
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(device->out, &width, &height);
    auto picture = std::make_shared<Picture>(width, height);
    SDL_RenderReadPixels(device->out, nullptr, SDL_PIXELFORMAT_RGBA32, picture->Row(0), width * 4);
    return picture;
}

PicturePtr TakePicture() {
    auto& screen = The<Screen>();
    Painter painter(screen.Size());
    screen.Draw(painter);
    Renderer renderer(int(screen.Size().x), int(screen.Size().y));
    renderer.Draw(painter);
    return renderer.Read();
}

}  // namespace engine
