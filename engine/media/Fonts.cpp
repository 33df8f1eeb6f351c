/*
 * Measures letters and draws them with FreeType, each look once, onto shared pages. Letter finds
 * the face, grows the outline, renders it and has Pages pack the result; later calls return the
 * kept patch. Advance works without pages, in shares of the letter size. Patches point into the
 * pages, so Trim drops pages and letters together and raises the generation, which tells holders
 * to ask again.
 */
#include "engine/media/Fonts.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <array>
#include <unordered_map>

#include "engine/core/App.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

namespace engine {

DESCRIBE_ENUM(Weight, Regular, Medium, Bold, Heavy)

// ---- pages ----

static constexpr int PageSize = 1024;
// Only Trim looks at this, so the pages may exceed it within a frame.
static constexpr std::size_t MostPages = 12;

// Pictures stand side by side on shelves of similar height. A picture 20 high needs 22 with its
// border and accepts shelves from 22 to 31, so low ones don't waste tall shelves. Without a
// fitting shelf a new one is begun below, on a new page if necessary.
Patch Pages::Place(int width, int height) {
    const int wide = width + 2, high = height + 2;
    auto fits = [&](const Shelf& s) {
        return s.height >= high && s.height <= high * 5 / 4 + 4 && s.used + wide <= PageSize;
    };
    auto shelf = std::find_if(shelves.begin(), shelves.end(), fits);
    if (shelf == shelves.end()) {
        if (pages.empty() || bottom + high > pages.back()->Height()) {
            // A picture larger than a page gets a page of its own size.
            pages.push_back(std::make_shared<Picture>(std::max(PageSize, wide), std::max(PageSize, high)));
            pages.back()->isMask = true;
            // Shelves describe the last page only; room left on earlier pages is given up.
            shelves.clear();
            bottom = 0;
        }
        shelf = shelves.insert(shelves.end(), {bottom, high, 0});
        bottom += high;
    }
    // One pixel inward from the place taken, which leaves the border clear on all sides.
    Patch patch{pages.back().get(), float(shelf->used + 1), float(shelf->top + 1), float(width), float(height)};
    shelf->used += wide;
    return patch;
}

// Leaves every patch handed out so far with a dangling page, so whatever keeps patches has to drop
// them as well.
void Pages::Clear() {
    pages.clear();
    shelves.clear();
    bottom = 0;
}

// ---- letters ----

namespace {

struct FontFile {
    const char* name;
    int index;
};
// The game's letters, then those that have what is missing in them.
constexpr FontFile files[][2] = {{{"Mplus1-Regular.otf", 0}, {"NotoSansCJK-Regular.ttc", 0}},
                                 {{"Mplus1-Medium.otf", 0}, {"NotoSansCJK-Regular.ttc", 0}},
                                 {{"Mplus1-Bold.otf", 0}, {"NotoSansCJK-Bold.ttc", 0}},
                                 {{"Mplus1-ExtraBold.otf", 0}, {"NotoSansCJK-Bold.ttc", 0}}};
constexpr const char* folders[] = {"/usr/share/fonts/opentype/mplus/", "/usr/share/fonts/opentype/noto/"};
// Corners are rounded a little, as a share of the letter size: the type is to look soft.
constexpr float Softness = 0.012f;

struct LetterKey {
    char32_t letter;
    std::uint32_t look;  // weight, size and outline
    bool operator==(const LetterKey&) const = default;
};
struct HashOfKey {
    std::size_t operator()(const LetterKey& k) const {
        // Letter and look fill one 64-bit number. The multiplication carries differences upward,
        // and the shift brings the mixed bits down to where a hash table looks.
        return (std::uint64_t(k.letter) << 32 | k.look) * 0x9E3779B97F4A7C15ull >> 16;
    }
};

}  // namespace

struct Fonts::Library {
    struct Loaded {
        std::array<FT_Face, 2> faces{};
        std::array<bool, 2> tried{};
        std::unordered_map<char32_t, float> advances;
    };
    FT_Library free = nullptr;
    FT_Stroker stroker = nullptr;
    std::array<Loaded, 4> weights;
    std::unordered_map<LetterKey, Patch, HashOfKey> letters;

    Library() {
        FT_Init_FreeType(&free);
        FT_Stroker_New(free, &stroker);
    }
    ~Library() {
        // The stroker goes before the library it came from. FT_Done_FreeType also frees the faces,
        // so they need no care of their own.
        FT_Stroker_Done(stroker);
        FT_Done_FreeType(free);
    }
    FT_Face Face(Weight weight, char32_t letter, FT_UInt& glyph);
    FT_Face Load(const FontFile& file);
};

FT_Face Fonts::Library::Load(const FontFile& file) {
    FT_Face face = nullptr;
    for (auto* folder : folders)
        if (FT_New_Face(free, (std::string(folder) + file.name).c_str(), file.index, &face) == 0) return face;
    Report(Severity::Error, std::string("font not found: ") + file.name);
    return nullptr;
}

// The face that has the letter. What none has is shown as an empty box.
FT_Face Fonts::Library::Face(Weight weight, char32_t letter, FT_UInt& glyph) {
    auto& loaded = weights[std::size_t(weight)];
    for (std::size_t i = 0; i < loaded.faces.size(); ++i) {
        auto& face = loaded.faces[i];
        // Marked as tried before loading, so a missing file is searched for and reported once for
        // this weight, not again with each letter.
        if (!std::exchange(loaded.tried[i], true)) face = Load(files[std::size_t(weight)][i]);
        if (face && (glyph = FT_Get_Char_Index(face, letter)) != 0) return face;
    }
    // Glyph 0 is the font's sign for a missing letter. The face is null when the first font could
    // not be loaded.
    glyph = 0;
    return loaded.faces[0];
}

Fonts::Fonts() : library(std::make_unique<Library>()) {}
Fonts::~Fonts() = default;

float Fonts::Advance(Weight weight, char32_t letter) {
    auto& known = library->weights[std::size_t(weight)].advances;
    if (auto found = known.find(letter); found != known.end()) return found->second;
    FT_UInt glyph = 0;
    FT_Face face = library->Face(weight, letter, glyph);
    float advance = 0.5f;
    // In the font's own units no size has to be set first: an advance of 500 with 1000 units to
    // the em gives 0.5. Without a usable glyph half the letter size is assumed, and that is kept
    // too.
    if (face && FT_Load_Glyph(face, glyph, FT_LOAD_NO_SCALE) == 0)
        advance = float(face->glyph->metrics.horiAdvance) / float(face->units_per_EM);
    return known[letter] = advance;
}

static Patch Draw(Pages& pages, FT_Glyph glyph) {
    // The last argument has FreeType destroy the outline and put the bitmap in its place.
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, 1) != 0) return {};
    auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
    const FT_Bitmap& map = drawn->bitmap;
    Patch patch;
    // A space has no pixels: it takes no place, and its patch has no page.
    if (map.width && map.rows)
        patch = pages.Add(int(map.width), int(map.rows), [&](int y, Picture::Pixel* row) {
            for (unsigned x = 0; x < map.width; ++x)
                row[x] = 0xffffffu | Picture::Pixel(map.buffer[y * map.pitch + int(x)]) << 24;
        });
    patch.left = float(drawn->left);
    patch.top = float(drawn->top);
    FT_Done_Glyph(glyph);
    return patch;
}

const Patch& Fonts::Letter(Weight weight, char32_t letter, float size, float outline) {
    // Quarters of a pixel are enough.
    const auto size4 = std::uint32_t(std::clamp(size, 1.0f, 400.0f) * 4 + 0.5f);
    const auto outline4 = std::uint32_t(std::clamp(outline, 0.0f, 60.0f) * 4 + 0.5f);
    // The parts cannot overlap: size4 is at most 1600 and has 16 bits, outline4 at most 240 and
    // has 8. Size 20 with outline 1.5 is stored as 80 and 6.
    const LetterKey key{letter, std::uint32_t(weight) << 24 | size4 << 8 | outline4};
    // The empty entry comes first, so a letter that fails below stays an empty patch and is not
    // tried again. References into this map survive its growth.
    auto [place, isNew] = library->letters.try_emplace(key);
    if (!isNew) return place->second;
    FT_UInt index = 0;
    FT_Face face = library->Face(weight, letter, index);
    FT_Glyph glyph = nullptr;
    // FreeType counts in 64ths, so a quarter pixel is 16: size 20 is 80 quarters, or 1280.
    if (!face || FT_Set_Char_Size(face, 0, FT_F26Dot6(size4 * 16), 0, 0) != 0 ||
        FT_Load_Glyph(face, index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        FT_Get_Glyph(face->glyph, &glyph) != 0)
        return place->second;
    // Size 20 without outline grows by 0.24 pixels, which is 15 in 64ths.
    const float grow = float(outline4) / 4 + float(size4) / 4 * Softness;
    FT_Stroker_Set(library->stroker, FT_Fixed(grow * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // Keeps only the outer border, which is the letter grown and rounded, and replaces the former
    // glyph.
    FT_Glyph_StrokeBorder(&glyph, library->stroker, false, true);
    return place->second = Draw(pages, glyph);
}

void Fonts::Trim() {
    if (pages.Count() <= MostPages) return;
    pages.Clear();
    // These patches point into the pages just cleared. Faces and advances do not, and stay.
    library->letters.clear();
    ++generation;
}

}  // namespace engine
