// Draws what a painter has collected: into a window, or with no display into memory.
#pragma once
#include <memory>

#include "engine/canvas/Painter.h"

struct SDL_Window;

namespace engine {

class Renderer {
  public:
    // Draws in a window, which outlives this: with the graphics card where there is a real one, and otherwise in
    // memory. Throws when neither works.
    explicit Renderer(SDL_Window* window);
    // Draws in memory.
    Renderer(int width, int height);
    ~Renderer();

    // Draws and shows it, unless it looks as it did.
    void Draw(const Painter& painter, Color background = {0, 0, 0, 1});
    // The window has lost what it showed.
    void Forget();
    // Of the window.
    Vec2 Pixels() const;
    // What was drawn last in memory.
    PicturePtr Read();

  private:
    class Device;
    SDL_Window* window = nullptr;
    std::unique_ptr<Device> device;
    std::unique_ptr<class Raster> raster;
    void Rasterise(int width, int height);
    void ShowChanges();
};

// The screen as it looks now, drawn with no window.
PicturePtr TakePicture();

}  // namespace engine
