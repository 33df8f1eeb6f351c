// A screen that is lost to a fault may have been the only way on: the dialog whose button leaves the fortune-teller's
// table, the panel that would have brought the hub back. After each loss this watches until the player is at the hub
// again, and offers the restart where no way leads there.
#pragma once
#include <optional>

#include "engine/core/Task.h"
#include "frame/SceneName.h"

namespace Nuvo::UI {

class PanelRoot;

class WayHome {
  public:
    explicit WayHome(PanelRoot& root);
    void ScreenWasLost();

    Scope& scope;  // the root's

  private:
    enum class Outlook { Open, Home, Stranded };
    Task<> Watch();
    Outlook Look();

    PanelRoot& root;
    bool isWatching = false;
    std::optional<ZQ::ESceneName> sceneOfLoss;  // where the game first came to rest after it
};

}  // namespace Nuvo::UI
