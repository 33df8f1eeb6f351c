// The device's sound, as long as it exists. Without a sound device the game plays on in silence.
#pragma once
#include <cstdint>

#include "engine/core/Scope.h"

namespace engine {

class Loudspeaker {
  public:
    Loudspeaker();
    Loudspeaker(const Loudspeaker&) = delete;
    ~Loudspeaker();

  private:
    std::uint32_t device = 0;
    Scope scope;
};

}  // namespace engine
