// A rectangle of pixels or of tiles; its right and bottom are the first that are not in it.
#pragma once
#include <algorithm>

namespace engine {

struct Area {
    int left = 0, top = 0, right = 0, bottom = 0;

    int Width() const { return right - left; }
    int Height() const { return bottom - top; }
    bool IsEmpty() const { return left >= right || top >= bottom; }
    bool Has(int x, int y) const { return x >= left && x < right && y >= top && y < bottom; }
    bool Has(const Area& other) const { return other.IsEmpty() || (other & *this) == other; }
    Area Moved(int x, int y) const { return {left + x, top + y, right + x, bottom + y}; }
    Area Grown(int by) const { return {left - by, top - by, right + by, bottom + by}; }

    // What both have, and the least one around both.
    friend Area operator&(const Area& a, const Area& b) {
        return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right),
                std::min(a.bottom, b.bottom)};
    }
    friend Area operator|(const Area& a, const Area& b) {
        if (a.IsEmpty() || b.IsEmpty()) return a.IsEmpty() ? b : a;
        return {std::min(a.left, b.left), std::min(a.top, b.top), std::max(a.right, b.right),
                std::max(a.bottom, b.bottom)};
    }
    friend bool operator==(const Area&, const Area&) = default;
};

// Without a call into the library, which the plain instruction set would need.
inline int Ceiling(float x) {
    const int whole = int(x);
    return whole + (x > float(whole));
}

// Division that rounds down below 0 too, and its rest.
inline int FloorDiv(int a, int b) { return a >= 0 ? a / b : -((b - 1 - a) / b); }
inline int FloorMod(int a, int b) { return a - FloorDiv(a, b) * b; }

}  // namespace engine
