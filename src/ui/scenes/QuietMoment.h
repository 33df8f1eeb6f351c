// Whatever shows itself unasked (a rise in rank, the new day, news, a demand for new content) waits for its moment. While
// a story or a draw has the screens switched off, or a scene changes, it would stand still, or be swept away.
//
//     co_await engine::Until(QuietMoment::IsNow);
#pragma once

namespace ZQ {

struct QuietMoment {
    static bool IsNow();
    // The same for what lies over the hub. That is made anew after a download, and would cover it.
    static bool IsOverHub();
    // For what shows nothing, or lies in front of the curtain, which may still be opening.
    static bool IsSceneThere();
};

}  // namespace ZQ
