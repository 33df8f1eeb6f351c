// Two things that the strip and the detail screen share: the face of whoever asks, and the count to the deadline.
#pragma once
#include <cstdint>
#include <functional>

#include "engine/canvas/Image.h"
#include "engine/core/Signal.h"
#include "engine/core/Tween.h"

namespace ZQ::Mission {

// The colour's own opacity is that of the pattern on it.
void ShowNavigator(int mTaskCharacterId, const Ref<engine::Image>& face, const Ref<engine::Image>& back,
                   const Ref<engine::Image>& pattern);

class Deadline {
  public:
    // Shows the seconds that are left. A mission fails only once its last second has passed, so `onOver` comes a second
    // after the count has ended; for a deadline that has passed already it does not come.
    void Start(const Component& owner, std::int64_t endAt, std::function<void(std::int64_t)> show,
               std::function<void()> onOver);
    void Stop();

  private:
    engine::Tween count;
    engine::Connection over;
};

}  // namespace ZQ::Mission
