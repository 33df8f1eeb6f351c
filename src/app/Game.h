// The whole game on the running app: the one place that knows every folder, fills the hooks that the earlier ones
// offer, and opens the first scene.
#pragma once
#include <string>

#include "engine/core/Scope.h"

class Game {
  public:
    // Throws when there is no such scene.
    void Start(const std::string& scene = "Start");

    Scope scope;

  private:
    void AddComponents();
    void FollowDevice();
};
