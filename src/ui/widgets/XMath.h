// Curves for things that slide: t runs from 0 to 1.
#pragma once

// Gives easing curves in two halves that meet at t = 0.5, where each yields 0.5, and a weighted
// mean in which p is the share of a.
struct XMath {
    static constexpr float EaseInOutQuad(float t) { return t < 0.5f ? 2 * t * t : (4 - 2 * t) * t - 1; }
    static constexpr float EaseInOutCubic(float t) {
        return t < 0.5f ? 4 * t * t * t : (t - 1) * (2 * t - 2) * (2 * t - 2) + 1;
    }
    static constexpr float EaseInOutQuint(float t) {
        const float u = t - 1;
        return t < 0.5f ? 16 * t * t * t * t * t : 16 * u * u * u * u * u + 1;
    }
    static constexpr float WeightedAverage(float a, float b, float p) { return a * p + (1 - p) * b; }
};
