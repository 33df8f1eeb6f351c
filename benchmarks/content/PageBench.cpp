// A page of 200 icons that were never shown before, drawn without a display. Prints the longest frame and the time
// until all are there, beside the time that the picture library needs to decode them one after the other.
#include <SDL_image.h>

#include "benchmarks/Bench.h"
#include "ui/widgets/ImageUtility.h"

using namespace engine;

namespace {

// Those of 200 x 200 pixels, as a PNG file says near its beginning.
std::vector<std::string> Icons() {
    std::vector<std::string> icons;
    const std::string size{0, 0, 0, char(200), 0, 0, 0, char(200)};
    for (auto& name : ListFiles(The<Folders>().made + "/Images", true))
        if (icons.size() < 200 && ReadResource("Images/" + name).text.substr(16, 8) == size)
            icons.push_back("Images/" + name);
    return icons;
}

double DecodeAll(const std::vector<std::string>& icons) {
    const double start = Worked();
    for (auto& icon : icons) SDL_FreeSurface(IMG_Load((The<Folders>().made + "/" + icon).c_str()));
    return Worked() - start;
}

struct Page {
    explicit Page(const std::vector<std::string>& icons) {
        Node& root = The<World>().Root().AddChild("Canvas");
        root.Add<Rect>();
        root.Add<Canvas>();
        for (std::size_t i = 0; i < icons.size(); ++i) {
            Node& icon = root.AddChild("Icon");
            Rect& place = *icon.Add<Rect>();
            place.SetAnchors({0, 0}, {0, 0});
            place.SetSizeDelta({100, 100});
            place.SetAnchoredPosition({float(i % 20) * 95 + 50, float(i / 20) * 100 + 50});
            images.push_back(icon.Add<Image>());
            Nuvo::UI::Utility::ImageUtility::LoadAsync(images.back(), icons[i]);
        }
    }
    bool IsWhole() const {
        return std::ranges::all_of(images, [](auto& image) { return bool(image->Shown()); });
    }
    std::vector<Ref<Image>> images;
};

}  // namespace

int main() {
    App app;
    Nuvo::Res::Install();
    const auto icons = Icons();
    const double alone = DecodeAll(icons);
    FramePlayer play;
    for (int i = 0; i < 10; ++i) play.Undrawn();

    const double start = Worked();
    const Page page(icons);
    const double opening = Worked() - start;
    double longest = opening, all = opening;
    int frames = 0;
    for (; !page.IsWhole() && frames < 1000; ++frames) {
        const double spent = play.Undrawn();
        longest = std::max(longest, spent);
        all += spent;
    }
    std::fprintf(stderr, "%zu icons in %d frames; opening %.1f ms, all %.0f ms; the library alone %.0f ms\n",
                 icons.size(), frames, opening, all, alone);
    std::printf("content_longest_frame_ms %.1f\ncontent_page_to_library %.2f\n", longest, all / alone);
}
