// The device's sound, as long as it exists. Without a sound device the game plays on in silence; one that is lost
// meanwhile, or comes only later, is heard as soon as it is there.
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
    void Pause();

    std::string driver;  // whom to ask for a device again
    std::uint32_t device = 0;
    Scope scope;
};

}  // namespace engine
