// A screen that is lost to a fault may have been the only way on: the dialog whose button leaves the fortune-teller's
// table, the panel that would have brought the hub back. After each loss this watches until the player is at the hub
// again, and offers the restart where no way leads there.
#pragma once
#include "engine/core/Task.h"

namespace Nuvo::UI {

class PanelRoot;

class WayHome {
  public:
    explicit WayHome(PanelRoot& root);
    void ScreenWasLost();

    Scope& scope;  // the root's

  private:
    Task<> Watch();

    PanelRoot& root;
    bool isWatching = false;
};

}  // namespace Nuvo::UI
