// A movie without any compression, made of letters and grey pictures.
#pragma once
#include <cmath>
#include <string>

// Ten pictures a second, each as bright as ten times its number.
inline std::string GreyMovie(int pictures, int size = 16) {
    std::string movie =
        "YUV4MPEG2 W" + std::to_string(size) + " H" + std::to_string(size) + " F10:1 Ip A1:1 C420jpeg\n";
    for (int i = 0; i < pictures; ++i)
        movie += "FRAME\n" + std::string(std::size_t(size * size), char(std::lround(16 + i * 10 * 219 / 255.0))) +
                 std::string(std::size_t(size * size / 2), char(128));
    return movie;
}
