// The surface that the game is seen on. The window sets it; without one it is a screen of 1920 x 1080 pixels.
#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Math.h"
#include "engine/core/Signal.h"

namespace engine {

class Painter;

class Screen {
  public:
    static constexpr Vec2 Design{1920, 1080};  // what layouts are made for, in canvas units

    Vec2 Size() const { return size; }     // in pixels
    Box SafeArea() const { return safe; }  // in pixels from the lower left corner: free of notches and round corners
    float Dpi() const { return dpi; }      // never 0
    // An empty safe area means the whole screen.
    void Set(Vec2 pixels, float dotsPerInch, Box safeArea = {});
    Signal<> changed;

    // Cameras and canvases draw in this order, the lowest first, as long as their owner lives.
    template <class O>
    Connection AddLayer(const O& owner, int order, std::function<void(Painter&)> draw) {
        return NewLayer(order).Connect(owner, std::move(draw));
    }
    void Draw(Painter& painter);

  private:
    struct Layer {
        int order;
        std::unique_ptr<Signal<Painter&>> signal;
    };
    Signal<Painter&>& NewLayer(int order);

    Vec2 size = Design;
    Box safe{{}, Design};
    float dpi = 160;
    std::vector<Layer> layers;
    bool isDrawing = false;
};

}  // namespace engine
