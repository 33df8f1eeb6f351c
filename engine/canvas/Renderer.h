// Draws what a painter has collected: into a window, or with no display into memory.
#pragma once
#include <memory>

#include "engine/canvas/Painter.h"

struct SDL_Renderer;

namespace engine {

class Renderer {
  public:
    // Draws in a window. The window's renderer outlives this.
    explicit Renderer(SDL_Renderer* window);
    // Draws in memory.
    Renderer(int width, int height);
    ~Renderer();

    void Draw(const Painter& painter, Color background = {0, 0, 0, 1});
    // What was drawn last; to be asked for before a window presents it.
    PicturePtr Read();

  private:
    class Device;
    std::unique_ptr<Device> device;
    std::unique_ptr<class Raster> raster;
    void Rasterise(int width, int height);
};

// The screen as it looks now, drawn with no window.
PicturePtr TakePicture();

}  // namespace engine
