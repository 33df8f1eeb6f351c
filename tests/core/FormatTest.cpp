/*
 * Fills patterns in the style of .NET format strings with numbers, texts, dates and time spans,
 * and compares the results with fixed texts. The last cases pin down what happens to placeholders
 * that can't be filled: they stay in the text as written.
 */
#include <cmath>
#include <gtest/gtest.h>
#include <limits>

#include "engine/core/Format.h"

using namespace engine;

TEST(Format, FillsWhatItCan) {
    // Counted in seconds from the start of 1970, so the -1 further down falls on the last day of
    // 1969.
    const DateTime date{1'709'210'096};  // 2024-02-29 12:34:56
    // Halves round away from zero on the decimal digits as written: 2.675 gives 2.68 although the
    // double lies slightly below, and 0.5 gives 1. A negative number that rounds to zero loses its
    // sign.
    const struct {
        std::string got, expected;
    } cases[] = {
        {Format("{0}/{1} {0}", 3, "x"), "3/x 3"},
        {Format("{0:D3}{1:00}-{0:D2}", 7, 5), "00705-07"},
        {Format("{0:D3}", -7), "-007"},
        {Format("{0:N0} {0:#,0} {0:n0} {0:N2}", 1234567), "1,234,567 1,234,567 1,234,567 1,234,567.00"},
        {Format("{0:#,0}|{0:#}|{0:N0}", 0), "0||0"},
        {Format("{0:N0}", std::numeric_limits<std::int64_t>::min()), "-9,223,372,036,854,775,808"},
        {Format("{0:F2} {1:f1} {2:F0}", 2.675, 0.05f, 0.5), "2.68 0.1 1"},
        {Format("{0:F2} {0:N0} {1:0.0#}", 999.995, 1.5), "1000.00 1,000 1.5"},
        {Format("{0:F1} {0:0.0}", -0.04), "0.0 0.0"},
        {Format("{0} {1} {2} {3}", 0.1 + 0.2, 0.1f, 1e20, 0.0001), "0.3 0.1 1E+20 0.0001"},
        {Format("{0:0}% {1:0%} {1:P0}", 12.4, 0.256), "12% 26% 26%"},
        {Format("{0:+0.#;;0}% {1:+0.#;;0}%", 1.5, 0), "+1.5% 0%"},
        {Format("{0:0;(0)} {1:0;(0)} {2:0;(0)}", 3, -3, 0), "3 (3) 0"},
        {Format("{0:X4} {0:x}", 255), "00FF ff"},
        {Format("{0:hh\\:mm\\:ss} {0:hh':'mm':'ss} {0}", TimeSpan{3661.5}), "01:01:01 01:01:01 01:01:01"},
        {Format("{0:d}d {0:h}h {0:m}m", TimeSpan{90061}), "1d 1h 1m"},
        {Format("{0:yyyy/MM/dd HH:mm} {0:M/d h:mm tt} {0:yy}", date), "2024/02/29 12:34 2/29 12:34 PM 24"},
        {Format("{0:yyyy-MM-dd}", DateTime{-1}), "1969-12-31"},
        {Format("[{0,4}|{0,-4}|{0,4:D2}]", 7), "[   7|7   |  07]"},
        // What can't be filled stays.
        {Format("{1} {name} {0 {} } {0:D2} {{0}} {99999999999999999999}", "a"),
         "{1} {name} {0 {} } a {0} {99999999999999999999}"},
        {Format("{0:D2} {0:F} {0:", 1.5), "{0:D2} 1.50 {0:"},
        {Format("{0:F2}", std::nan("")), "NaN"},
    };
    for (auto& c : cases) EXPECT_EQ(c.got, c.expected);
}
