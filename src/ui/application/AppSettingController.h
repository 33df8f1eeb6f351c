// The boot of the game, and the roads from one part of its life to the next. A component of the start scene, which
// every restart loads again.
#pragma once
#include <string>

#include "engine/core/Signal.h"
#include "engine/core/Task.h"
#include "engine/scene/Component.h"

namespace ZQ {

class AppSettingController : public Component {
  public:
    void OnCreate() override;
    void OnStart() override;

    // What every run begins with: the model, the tables, touches and the back key.
    static void Boot();
    // What a signed-in player needs before the first scene of the game.
    static Task<> InitializeGame();
    // Into the home room. Features prepare themselves when `InitializeGame` tells.
    static void ToInGame();
    // To the download of content, which then enters the game.
    static void ToInDownload();
    // Ends everything of this run and begins anew. Safe to call from anywhere: it happens after the current frame.
    static void ReStart();
    // To the store's page for a newer version, and then a restart.
    static void Store();
    static std::string GetStoreUrl();
    // Asks first.
    static void AppQuit();
    // For those who test: forgets the player on this device, as if the game had just been installed.
    static Task<> DeleteUserCache();
    // Whoever comes back to the game sees what has happened meanwhile.
    static void BackGroundUpdate();

    struct Life {
        Signal<> InitializeGame;  // the master tables are fresh, the new scene is not there yet
        Signal<> Ending;          // before a restart
        bool isEnding = false;    // it has been asked for
    };
    DESCRIBED
};

// Fills the hooks through which earlier folders ask for all this.
void ConnectApplication();

}  // namespace ZQ
