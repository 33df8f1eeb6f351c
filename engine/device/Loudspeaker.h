// The device's sound, as long as it exists. Without a sound device the game plays on in silence; one that is lost
// meanwhile is heard again as soon as it is back.
#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Scope.h"

namespace engine {

class Loudspeaker {
  public:
    Loudspeaker();
    Loudspeaker(const Loudspeaker&) = delete;
    ~Loudspeaker();

  private:
    void Open();
    void Close();
    void OpenAgain();

    std::string driver;
    std::uint32_t device = 0;
    Scope scope;
};

}  // namespace engine
