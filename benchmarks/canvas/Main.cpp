// 500 widgets on a screen of 1920 x 1080, 200 of them text, 100 moving with all that lies on them. Prints the
// milliseconds that the canvas itself needs for a frame, updates, layout, touches and draw list, and how long a drawn
// frame takes beside a bare loop that draws the same rectangles and letters.
#include <SDL.h>
#include <chrono>
#include <cstdio>
#include <map>

#include "engine/canvas/Build.h"
#include "engine/canvas/Renderer.h"
#include "engine/canvas/Widgets.h"
#include "engine/core/Files.h"
#include "engine/scene/World.h"

using namespace engine;

namespace {

// Circles with radius 6 around the place where its node stood at creation. Build sets a card's
// position before it adds this component, because OnCreate takes that position as the centre.
struct Floating : Component {
    void OnCreate() override { home = node->GetRect()->AnchoredPosition(); }
    void OnUpdate() override {
        // At twice the scaled time, one round lasts about 3.14 seconds. home.x shifts the phase,
        // so the cards of a column move alike while the columns differ.
        const auto t = float(The<Clock>().Scaled()) * 2 + home.x;
        node->GetRect()->SetAnchoredPosition(home + Vec2{std::sin(t), std::cos(t)} * 6);
    }
    Vec2 home;
};

// Three images and two labels, a hundred times, make the 500 widgets. Icon, texts and bar are
// children of their card, so that moving the card carries them along.
void Build(Node& root) {
    for (int i = 0; i < 100; ++i) {
        auto card = AddImage(root, "Card", Look::Card);
        Rect& place = *card->node->GetRect();
        place.SetAnchors({0, 0}, {0, 0});
        place.SetPivot({0, 0});
        place.SetSizeDelta({180, 96});
        // Ten columns by ten rows: card 37 stands in column 7 and row 3, at 1342, 330. The last
        // card ends at 1902, 1062, so it stays on the screen even when Floating pushes it out by
        // 6.
        place.SetAnchoredPosition({float(i % 10) * 190 + 12, float(i / 10) * 106 + 12});
        card->node->Add<Floating>();
        AddImage(*card->node, "Icon", Look::MainButton)->node->GetRect()->SetOffsets({10, 40}, {-120, -10});
        auto name = AddLabel(*card->node, "Name", "りんごのパイ " + std::to_string(i), TextLook::Small);
        name->node->GetRect()->SetOffsets({62, 40}, {-4, -4});
        name->fontSize = 20;
        auto count = AddLabel(*card->node, "Count", "x <color=#f0917f>" + std::to_string(i * 7) + "</color>");
        count->node->GetRect()->SetOffsets({100, 4}, {-8, -60});
        count->fontSize = 24;
        AddImage(*card->node, "Bar", Look::Track)->node->GetRect()->SetOffsets({12, 12}, {-90, -70});
    }
}

template <class F>
double Milliseconds(int times, F run) {
    // One run before the clock starts, so that work done just the first time does not weigh on the
    // average.
    run();
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < times; ++i) run();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count() / times;
}

// The same rectangles and letters with nothing around them.
class BareLoop {
  public:
    // Copies the rectangles that the painter holds now and makes their textures, which leaves Run
    // nothing but drawing. The painter must already have been filled with a frame.
    explicit BareLoop(const Painter& painter)
        : surface(SDL_CreateRGBSurfaceWithFormat(0, 1920, 1080, 32, SDL_PIXELFORMAT_XRGB8888)),
          out(SDL_CreateSoftwareRenderer(surface)) {
        std::map<const Picture*, SDL_Texture*> textures{{nullptr, nullptr}};
        for (auto& batch : painter.Batches()) {
            // A reference into the map, so a picture's texture is made once and found again by
            // later batches. Batches without a picture keep null, which Run takes as a plain
            // rectangle.
            auto& texture = textures[batch.picture];
            if (batch.picture && !texture) {
                auto* p = batch.picture;
                texture =
                    SDL_CreateTexture(out, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, p->Width(), p->Height());
                SDL_UpdateTexture(texture, nullptr, p->Row(0), p->Width() * 4);
                SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
            }
            for (auto i = batch.first; i < batch.end; ++i) {
                auto& q = painter.Quads()[i];
                items.push_back({texture,
                                 {int(q.u0), int(q.v0), int(q.u1 - q.u0), int(q.v1 - q.v0)},
                                 {q.left, q.top, q.right - q.left, q.bottom - q.top},
                                 q.color});
            }
        }
    }
    void Run() {
        SDL_SetRenderDrawColor(out, 0, 0, 0, 255);
        SDL_RenderClear(out);
        for (auto& i : items) {
            // Red is in the lowest byte and alpha in the highest: 0x80FF4020 gives r 0x20, g 0x40,
            // b 0xFF, a 0x80.
            const auto r = Uint8(i.color), g = Uint8(i.color >> 8), b = Uint8(i.color >> 16), a = Uint8(i.color >> 24);
            if (i.texture) {
                SDL_SetTextureColorMod(i.texture, r, g, b);
                SDL_SetTextureAlphaMod(i.texture, a);
                SDL_RenderCopyF(out, i.texture, &i.from, &i.to);
            } else {
                SDL_SetRenderDrawColor(out, r, g, b, a);
                // An opaque fill needs no blending, as the result would be the same pixels for
                // more work.
                SDL_SetRenderDrawBlendMode(out, a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
                SDL_RenderFillRectF(out, &i.to);
            }
        }
        // SDL may queue the calls above; flushing makes the drawing itself fall within the
        // measured time.
        SDL_RenderFlush(out);
    }

  private:
    struct Item {
        SDL_Texture* texture;
        SDL_Rect from;
        SDL_FRect to;
        Picture::Pixel color;
    };
    SDL_Surface* surface;
    SDL_Renderer* out;
    std::vector<Item> items;
};

}  // namespace

int main(int count, char** names) {
    App app;
    The<Clock>().Step(0);
    Node& root = The<World>().Root().AddChild("Canvas");
    root.Add<Rect>();
    root.Add<Canvas>();
    Build(root);

    Painter painter(Screen::Design);
    Renderer renderer(1920, 1080);
    auto& input = The<Input>();
    // The pointer goes down once and is not released, so every frame has a moving touch to handle;
    // its x runs up to 1599 and starts again at 100.
    input.Press({100, 100});
    int frame = 0;
    auto play = [&] {
        input.Move({100.0f + float(++frame % 1500), 500});
        The<Loop>().Frame(1.0 / 60);
        painter.Start(Screen::Design);
        The<Screen>().Draw(painter);
    };
    const double own = Milliseconds(2000, play);
    const double drawn = Milliseconds(100, [&] {
        play();
        renderer.Draw(painter);
    });
    // Has to come after the runs above, since it takes over the rectangles of their last frame.
    BareLoop bare(painter);
    const double least = Milliseconds(100, [&] { bare.Run(); });
    std::fprintf(stderr, "%zu rectangles; own %.3f ms, drawn %.2f ms, bare loop %.2f ms\n", painter.Quads().size(), own,
                 drawn, least);
    std::printf("canvas_own_ms %.3f\ncanvas_drawn_to_bare_loop %.3f\n", own, drawn / least);
    if (count > 1) WriteFile(names[1], renderer.Read()->EncodePng());
}
