// Letters: their widths at any size, and their pictures, drawn once and kept on shared pages.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/media/Picture.h"

namespace engine {

enum class Weight { Regular, Medium, Bold, Heavy };
DESCRIBED_ENUM(Weight)

// A small picture on a page that is shared with others.
struct Patch {
    const Picture* page = nullptr;  // none: nothing to draw
    float u = 0, v = 0, width = 0, height = 0;
    float left = 0, top = 0;  // from the pen to its upper left corner, upward
};

// Packs small pictures onto large pages.
class Pages {
  public:
    // Takes a place, with a clear pixel around it, and has `draw` fill it.
    template <class F>
    Patch Add(int width, int height, F draw) {
        Patch patch = Place(width, height);
        Picture& page = *pages.back();
        for (int y = 0; y < height; ++y) draw(y, page.Row(int(patch.v) + y) + int(patch.u));
        page.Changed(int(patch.v), height);
        return patch;
    }
    std::size_t Count() const { return pages.size(); }
    void Clear();

  private:
    Patch Place(int width, int height);
    struct Shelf {
        int top, height, used;
    };
    std::vector<PicturePtr> pages;
    std::vector<Shelf> shelves;  // of the last page
    int bottom = 0;
};

class Fonts {
  public:
    Fonts();
    ~Fonts();

    // Shares of the letter size, the same at every size.
    float Advance(Weight weight, char32_t letter);
    static constexpr float Ascent = 1.0f, Descent = 0.28f;

    // The letter at a size in pixels, white. With an outline it is the letter grown by so many pixels. The patch stays
    // where it is until the generation rises.
    const Patch& Letter(Weight weight, char32_t letter, float size, float outline = 0);
    int Generation() const { return generation; }
    // Between two frames: starts anew when the pages have become too many.
    void Trim();

    // Other small pictures can share the pages; they go with the generation too.
    Pages pages;

  private:
    struct Library;
    std::unique_ptr<Library> library;
    int generation = 0;
};

}  // namespace engine
