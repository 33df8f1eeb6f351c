// The only source of chance. A test sets its seed.
#pragma once
#include <cstdint>
#include <random>

namespace engine {

class Random {
  public:
    Random() : generator(std::random_device{}()) {}
    void Seed(std::uint64_t seed) { generator.seed(seed); }
    // from <= result < to; `from` when the range is empty.
    int Range(int from, int to) {
        return from < to ? std::uniform_int_distribution<int>(from, to - 1)(generator) : from;
    }
    float Range(float from, float to) { return from + float(Unit()) * (to - from); }
    // 0 <= result < 1
    double Unit() { return std::uniform_real_distribution<double>()(generator); }
    std::uint64_t Bits() { return generator(); }

  private:
    std::mt19937_64 generator;
};

}  // namespace engine
