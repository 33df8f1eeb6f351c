#include "engine/canvas/Renderer.h"

#include <SDL.h>
#include <stdexcept>
#include <unordered_map>

#include "engine/core/App.h"

namespace engine {

namespace {

template <auto Free>
struct Freed {
    template <class T>
    void operator()(T* t) const {
        Free(t);
    }
};
using Texture = std::unique_ptr<SDL_Texture, Freed<SDL_DestroyTexture>>;

// Half as large in both directions; what cannot be seen does not colour what can.
PicturePtr Halved(const Picture& from) {
    auto half = std::make_shared<Picture>(std::max(1, from.Width() / 2), std::max(1, from.Height() / 2));
    for (int y = 0; y < half->Height(); ++y)
        for (int x = 0; x < half->Width(); ++x) {
            std::uint32_t sum[4]{};
            for (int i = 0; i < 4; ++i) {
                const int sx = std::min(x * 2 + i % 2, from.Width() - 1),
                          sy = std::min(y * 2 + i / 2, from.Height() - 1);
                const auto p = from.Row(sy)[sx];
                const auto a = p >> 24;
                sum[3] += a;
                for (int c = 0; c < 3; ++c) sum[c] += (p >> (8 * c) & 255) * a;
            }
            Picture::Pixel p = (sum[3] + 2) / 4 << 24;
            for (int c = 0; c < 3 && sum[3]; ++c) p |= (sum[c] + sum[3] / 2) / sum[3] << (8 * c);
            half->Row(y)[x] = p;
        }
    return half;
}

}  // namespace

struct Renderer::Textures {
    struct Known {
        std::vector<Texture> levels;  // each half as large as the one before
        int version = -1, lastUsed = 0;
    };
    std::unique_ptr<SDL_Surface, Freed<SDL_FreeSurface>> memory;
    std::unique_ptr<SDL_Renderer, Freed<SDL_DestroyRenderer>> own;
    SDL_Renderer* out = nullptr;
    bool software = false;
    std::unordered_map<int, Known> known;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> corners;
    int draws = 0;

    SDL_Texture* Get(const Picture& picture, int level);
    Texture Upload(const Picture& picture);
    void DropOld();
    void Draw(const Painter& painter, const Batch& batch);
    void DrawUpright(const Quad& quad, SDL_Texture* texture, float scale);
    void DrawTurned(const Quad& quad, const Turn& turn, SDL_Texture* texture, Vec2 size);
    int LevelOf(const Painter& painter, const Batch& batch);
};

Texture Renderer::Textures::Upload(const Picture& picture) {
    Texture made(
        SDL_CreateTexture(out, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, picture.Width(), picture.Height()));
    if (!made) throw std::runtime_error(std::string("no texture: ") + SDL_GetError());
    SDL_UpdateTexture(made.get(), nullptr, picture.Row(0), picture.Width() * 4);
    SDL_SetTextureBlendMode(made.get(), SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(made.get(), SDL_ScaleModeLinear);
    return made;
}

SDL_Texture* Renderer::Textures::Get(const Picture& picture, int level) {
    auto& k = known[picture.id];
    k.lastUsed = draws;
    if (k.version != picture.Version() && !k.levels.empty()) {
        int first = 0, end = 0;
        picture.RowsSince(k.version, first, end);
        const SDL_Rect rows{0, first, picture.Width(), end - first};
        if (end > first) SDL_UpdateTexture(k.levels[0].get(), &rows, picture.Row(first), picture.Width() * 4);
        k.levels.resize(1);
    }
    k.version = picture.Version();
    if (k.levels.empty()) k.levels.push_back(Upload(picture));
    if (int(k.levels.size()) <= level) {
        PicturePtr smaller;
        for (int i = 1; i <= level; ++i) {
            smaller = Halved(smaller ? *smaller : picture);
            if (i >= int(k.levels.size())) k.levels.push_back(Upload(*smaller));
        }
    }
    return k.levels[std::size_t(level)].get();
}

// Pictures that nobody has shown for a while give their memory back.
void Renderer::Textures::DropOld() {
    if (++draws % 64 == 0) std::erase_if(known, [this](auto& entry) { return draws - entry.second.lastUsed > 600; });
}

// A picture that is shown much smaller than it is comes from a smaller copy, or it would flicker.
int Renderer::Textures::LevelOf(const Painter& painter, const Batch& batch) {
    const Quad& q = painter.Quads()[batch.first];
    const float shown = std::min((q.right - q.left) / std::max(1.0f, std::abs(q.u1 - q.u0)),
                                 (q.bottom - q.top) / std::max(1.0f, std::abs(q.v1 - q.v0)));
    return shown > 0.6f ? 0 : std::min(6, int(std::round(-std::log2(std::max(shown, 0.01f)))));
}

void Renderer::Textures::DrawUpright(const Quad& q, SDL_Texture* texture, float scale) {
    const SDL_FRect to{q.left, q.top, q.right - q.left, q.bottom - q.top};
    const auto byte = [&](int shift) { return Uint8(q.color >> shift & 255); };
    if (!texture) {
        SDL_SetRenderDrawColor(out, byte(0), byte(8), byte(16), byte(24));
        if (software) SDL_SetRenderDrawBlendMode(out, byte(24) == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
        SDL_RenderFillRectF(out, &to);
        return;
    }
    const SDL_Rect from{int(q.u0 * scale), int(q.v0 * scale), std::max(1, int((q.u1 - q.u0) * scale)),
                        std::max(1, int((q.v1 - q.v0) * scale))};
    // Smooth stretching is slow in memory, and changes nothing where all pixels in the row are the same.
    if (software)
        SDL_SetTextureScaleMode(texture, from.w == 1 || from.h == 1 ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
    SDL_SetTextureColorMod(texture, byte(0), byte(8), byte(16));
    SDL_SetTextureAlphaMod(texture, byte(24));
    SDL_RenderCopyF(out, texture, &from, &to);
}

void Renderer::Textures::DrawTurned(const Quad& q, const Turn& turn, SDL_Texture* texture, Vec2 size) {
    const auto byte = [&](int shift) { return Uint8(q.color >> shift & 255); };
    const SDL_Color color{byte(0), byte(8), byte(16), byte(24)};
    SDL_Vertex v[4];
    for (int i = 0; i < 4; ++i) {
        const bool right = i == 1 || i == 2, low = i >= 2;
        const Vec2 at = turn(right ? q.right : q.left, low ? q.bottom : q.top);
        v[i] = {{at.x, at.y}, color, {(right ? q.u1 : q.u0) / size.x, (low ? q.v1 : q.v0) / size.y}};
    }
    constexpr int order[] = {0, 1, 2, 0, 2, 3};
    SDL_RenderGeometry(out, texture, v, 4, order, 6);
}

void Renderer::Textures::Draw(const Painter& painter, const Batch& batch) {
    const SDL_Rect clip{batch.left, batch.top, batch.right - batch.left, batch.bottom - batch.top};
    SDL_RenderSetClipRect(out, &clip);
    const int level = batch.picture ? LevelOf(painter, batch) : 0;
    SDL_Texture* texture = batch.picture ? Get(*batch.picture, level) : nullptr;
    const Vec2 size = batch.picture ? batch.picture->Size() : Vec2{1, 1};
    const float scale = 1.0f / float(1 << level);
    for (auto i = batch.first; i < batch.end; ++i) {
        const Quad& q = painter.Quads()[i];
        if (q.turn < 0)
            DrawUpright(q, texture, scale);
        else
            DrawTurned(q, painter.Turns()[std::size_t(q.turn)], texture, size);
    }
}

Renderer::Renderer(SDL_Renderer* window) : textures(std::make_unique<Textures>()) { textures->out = window; }

Renderer::Renderer(int width, int height) : textures(std::make_unique<Textures>()) {
    auto& t = *textures;
    t.memory.reset(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_XRGB8888));
    if (t.memory) t.own.reset(SDL_CreateSoftwareRenderer(t.memory.get()));
    if (!t.own) throw std::runtime_error(std::string("no renderer: ") + SDL_GetError());
    t.out = t.own.get();
    t.software = true;
}

Renderer::~Renderer() = default;

void Renderer::Draw(const Painter& painter, Color background) {
    auto& t = *textures;
    t.DropOld();
    const auto clear = Picture::ToPixel(background);
    SDL_RenderSetClipRect(t.out, nullptr);
    SDL_SetRenderDrawColor(t.out, Uint8(clear), Uint8(clear >> 8), Uint8(clear >> 16), 255);
    SDL_RenderClear(t.out);
    SDL_SetRenderDrawBlendMode(t.out, SDL_BLENDMODE_BLEND);
    for (auto& batch : painter.Batches()) t.Draw(painter, batch);
    SDL_RenderSetClipRect(t.out, nullptr);
    if (t.own) SDL_RenderFlush(t.out);
}

PicturePtr Renderer::Read() {
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(textures->out, &width, &height);
    auto picture = std::make_shared<Picture>(width, height);
    SDL_RenderReadPixels(textures->out, nullptr, SDL_PIXELFORMAT_RGBA32, picture->Row(0), width * 4);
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
