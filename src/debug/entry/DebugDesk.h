// The scene "Debug": buttons that are bound to the hidden ways into the tools, and one for each scene of developers.
#pragma once
#include "engine/scene/Component.h"

namespace ZQ {

class DebugDesk : public Component {
  public:
    void OnStart() override;
    DESCRIBED

  private:
    void Open(std::string scene);
    void Return();
};

}  // namespace ZQ
