// Several numbers side by side, which the processor works on at once: for the inner loops of drawing.
#pragma once
#include <cstdint>
#include <cstring>

namespace engine::lanes {

using Float4 = float __attribute__((vector_size(16)));
using Int4 = int __attribute__((vector_size(16)));
using Word4 = std::uint32_t __attribute__((vector_size(16)));
using Byte16 = std::uint8_t __attribute__((vector_size(16)));
using Short4 = std::uint16_t __attribute__((vector_size(8)));
using Short8 = std::uint16_t __attribute__((vector_size(16)));
using Short16 = std::uint16_t __attribute__((vector_size(32)));

template <class V>
[[gnu::always_inline]] inline V Load(const void* from) {
    V v;
    std::memcpy(&v, from, sizeof v);
    return v;
}
template <class V>
[[gnu::always_inline]] inline void Store(void* to, V v) {
    std::memcpy(to, &v, sizeof v);
}

inline Int4 All(int value) { return Int4{value, value, value, value}; }
// `where` has all bits set in a lane, or none.
inline Int4 Choose(Int4 where, Int4 then, Int4 otherwise) { return (then & where) | (otherwise & ~where); }

// The first and the last eight bytes with room to calculate in, and back.
inline Short8 LowHalf(Byte16 v) {
    return Short8(__builtin_shufflevector(v, Byte16{}, 0, 16, 1, 17, 2, 18, 3, 19, 4, 20, 5, 21, 6, 22, 7, 23));
}
inline Short8 HighHalf(Byte16 v) {
    return Short8(__builtin_shufflevector(v, Byte16{}, 8, 24, 9, 25, 10, 26, 11, 27, 12, 28, 13, 29, 14, 30, 15, 31));
}
inline Byte16 Join(Short8 low, Short8 high) {
    const Short16 both = __builtin_shufflevector(low, high, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15);
    return __builtin_convertvector(both, Byte16);
}
// Of two pixels, the opacity of each in all four of its places.
inline Short8 Opacities(Short8 pixels) { return __builtin_shufflevector(pixels, pixels, 3, 3, 3, 3, 7, 7, 7, 7); }

inline Byte16 Average(Byte16 a, Byte16 b) {
    const Short16 sum = __builtin_convertvector(a, Short16) + __builtin_convertvector(b, Short16);
    return __builtin_convertvector((sum + 1) >> 1, Byte16);
}
// Four pixels on their way from a to b; `share` goes from 0 to 256.
inline Byte16 Between(Byte16 a, Byte16 b, std::uint16_t share) {
    const auto rest = std::uint16_t(256 - share);
    return Join((LowHalf(a) * rest + LowHalf(b) * share) >> 8, (HighHalf(a) * rest + HighHalf(b) * share) >> 8);
}
// The same for one.
inline std::uint32_t Between(std::uint32_t a, std::uint32_t b, std::uint32_t share) {
    constexpr std::uint32_t pair = 0x00ff00ff;
    const std::uint32_t rest = 256 - share;
    return (((a & pair) * rest + (b & pair) * share) >> 8 & pair) |
           (((a >> 8 & pair) * rest + (b >> 8 & pair) * share) & ~pair);
}

}  // namespace engine::lanes
