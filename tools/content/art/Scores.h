// The town's music and sounds, written as text in scores/*.txt and played by a few soft instruments.
//
//     sound bgm_home 92 loop              its tempo and its manner; a loop's last echo sounds on at its beginning
//     box 0.5  e5 g5*2 - c5+e5            an instrument, its loudness, a note of one beat, one of two, a rest, and two
//                                         notes together
//     harp 0.3 C*4 Am*4 F*4 G7*4          a capital letter is a chord, which each instrument plays in its own way
//
// Each sound is made as loud to the ear as the others of its manner, whatever its instruments are: a tap lies a little
// over the music, a "fanfare" more, and what is heard all the time is "soft". A "tick" has no echo, so that it can be
// struck many times a second. A "film" is as loud as music, which the table of sounds makes softer.
//
// A line that begins with "+" goes on with the instrument of the line above.
#pragma once
#include <map>
#include <string>
#include <vector>

namespace art {

constexpr int Rate = 32000;
using Samples = std::vector<float>;

class Scores {
  public:
    // Throws std::runtime_error with the place of whatever does not fit.
    explicit Scores(const std::string& folder);

    bool Has(std::string_view name) const { return scores.contains(name); }
    Samples Play(std::string_view name) const;

    std::string source;

  private:
    struct Part {
        std::string place, instrument;
        float volume;
        std::vector<std::string> notes;
    };
    struct Score {
        float tempo = 120;
        std::string manner;
        bool IsLoop() const { return manner == "loop"; }
        std::vector<Part> parts;
    };
    std::map<std::string, Score, std::less<>> scores;
};

// A few syllables of nobody's language, in a voice of that height and speed.
Samples Babble(const std::string& words, float pitch, float speed);

}  // namespace art
