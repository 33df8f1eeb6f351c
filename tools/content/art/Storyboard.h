// The game's movies, written as text in movies/*.txt: shots one after the other, each with its layers from the back to
// the front.
//
//     movie opening.webm 1280 720 movie_opening       its file, its size and its music
//     shot 3.6                                        so many seconds
//     ground sky_day                                  a drawing as wide as the picture
//     show ferry 10 60 0.3  40 58 0.3  bob=1          a square one, with its middle there and of that size; it moves to
//                                                     the second place until the shot ends
//     show person_04 50 70 0.5 in=1 sticker mood=smile_a      pops up after a second, with a white rim
//     picture Images/Title/logo.png 50 40 0.5         one that was made for the game
//
// sway: rocks by so many degrees; bob: floats by so many units; speed: how often in a second. What else has a "=" is
// for the drawing.
#pragma once
#include <functional>
#include <memory>

#include "tools/content/art/Drawings.h"

namespace art {

class Storyboard {
  public:
    // Throws std::runtime_error with the place of whatever does not fit.
    explicit Storyboard(const std::string& file);

    std::string name, music;
    int width = 0, height = 0;
    double Seconds() const;
    // All that it shows, to tell whether it has changed.
    std::string MadeOf(const Drawings& drawings,
                       const std::function<std::string(const std::string& path)>& madeOfPicture) const;

  private:
    friend class Film;
    struct Spot {
        Vec2 at{50, 50};
        float scale = 1;
    };
    struct Layer {
        enum class Kind { Ground, Show, Picture } kind = Kind::Ground;
        std::string name;
        Spot from, to;
        float in = 0, sway = 0, bob = 0, speed = 0.5f;
        bool isSticker = false;
        Settings settings;
    };
    struct Shot {
        double seconds = 0;
        std::vector<Layer> layers;
    };
    static Layer ReadLayer(const std::vector<std::string>& words);
    std::string source;
    std::vector<Shot> shots;
};

// Draws the frames of a storyboard. Every layer is drawn once and then moved.
class Film {
  public:
    using Frame = std::vector<std::uint32_t>;  // red in the lowest byte

    Film(const Storyboard& board, const Drawings& drawings, std::function<Sketch(const std::string& path)> picture);
    ~Film();
    const Frame& Draw(double second);  // good until the next call

  private:
    struct Image;
    using Layer = Storyboard::Layer;
    std::shared_ptr<Image> Prepare(const Layer& layer, const Drawings& drawings) const;
    using Colors = std::vector<Color>;
    void DrawShot(Colors& colors, std::size_t shot, double second) const;
    void PutBehind(Colors& colors, const Image& image, Vec2 at, float scale, float turn, float opacity) const;

    const Storyboard& board;
    const std::function<Sketch(const std::string& path)> picture;
    std::vector<std::vector<std::shared_ptr<Image>>> images;  // of the shots' layers
    Colors colors, before;
    Frame frame;
};

}  // namespace art
