// Letters: their widths at any size, and their pictures, drawn once and kept on shared pages.
#pragma once
#include <memory>
#include <string>
#include <unordered_map>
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
    // Where a picture of that size may be drawn; a clear pixel stays around it.
    Patch Place(int width, int height);
    Picture& Of(const Patch& patch);

  private:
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
    float Ascent() const { return 0.88f; }
    float Descent() const { return 0.12f; }

    // The letter at a size in pixels, white. With an outline it is the letter grown by so many pixels.
    const Patch& Letter(Weight weight, char32_t letter, float size, float outline = 0);

    Pages pages;

  private:
    struct Library;
    std::unique_ptr<Library> library;
};

// UTF-8: the letter at `at`, which moves past it. A broken byte reads as U+FFFD.
char32_t NextLetter(std::string_view text, std::size_t& at);
void AddLetter(std::string& text, char32_t letter);

}  // namespace engine
