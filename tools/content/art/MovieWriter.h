// Writes a movie file: pictures and one track of sound, as small as they may be and still look well.
#pragma once
#include <functional>
#include <string>
#include <vector>

namespace art {

struct MoviePlan {
    int width, height, rate;  // pictures a second
    double seconds;
    std::function<const std::vector<std::uint32_t>&(double second)> picture;  // red in the lowest byte
    std::vector<float> sound;
    int soundRate;
};
// The ending of its name says what kind of file it becomes. Throws std::runtime_error.
void WriteMovie(const std::string& file, const MoviePlan& plan);

}  // namespace art
