// The clock of characters and agents: counts the fixed steps since the scene's controller was made.
#pragma once
#include <cstdint>

#include "frame/single/Singletons.h"

namespace Graywick::SceneControl {

class Framer : public SimpleSingleComponent<Framer> {
  public:
    static std::int64_t CurrentFrame() { return engine::The<Count>().mFrame; }

    void OnCreate() override;
    void OnFixedUpdate() override { ++engine::The<Count>().mFrame; }
    DESCRIBED

  private:
    struct Count {
        std::int64_t mFrame = 0;
    };
};

}  // namespace Graywick::SceneControl
