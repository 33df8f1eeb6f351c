// The pictures and the sound of a movie file, decoded one after the other. It may be used from any thread, by one at a
// time.
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/media/Picture.h"
#include "engine/media/SoundSheet.h"

namespace engine {

struct MoviePicture {
    double from = 0, until = 0;  // seconds since the movie's beginning
    std::vector<Picture::Pixel> pixels;
};

class MovieFile {
  public:
    // Throws std::runtime_error, which says what is wrong with the file.
    explicit MovieFile(const std::string& path);
    ~MovieFile();

    int Width() const { return width; }
    int Height() const { return height; }
    double Duration() const { return duration; }
    // The next ones, fewer at the end. Those that are over before that second are left out: whoever is late catches up.
    std::vector<MoviePicture> Read(std::size_t count, double second);
    void Rewind();

    // All of its sound, as one cue named after nothing; none when it is silent.
    static std::shared_ptr<const SoundSheet> ReadSound(const std::string& path);

  private:
    struct Decoder;
    std::unique_ptr<Decoder> decoder;
    int width = 0, height = 0;
    double duration = 0;
};

}  // namespace engine
