// Takes the player straight to a feature, from wherever they are: back to the hub, into the right scene, to the screen.
// Each feature registers its own places; one that nobody has registered is named as closed.
#pragma once
#include <map>

#include "frame/single/DataController.h"
#include "master/Enums.h"

namespace ZQ {

class JumpController : public Nuvo::DataController<JumpController> {
  public:
    using Open = std::function<Task<>(int arg1, int arg2)>;
    struct Places {
        std::map<EJump, Open> open;
        // Before the way to the gacha list. False when there is none to see.
        std::function<bool(int gachaId)> chooseGacha = [](int) { return false; };
        // A feature is about to change the scene, and only waits for an answer. Jumps set out after that.
        std::function<bool()> isSceneComing = [] { return false; };
    };
    static void Register(EJump jump, Open open);

    // For buttons: no jump is under way.
    static bool CanJump() { return !DoJumping(); }
    static bool DoJumping() { return Instance().running > 0; }
    // The callback runs when the jump has ended, however it did. One that is asked for during another sets out when
    // that one has arrived.
    static void Jump(EJump jump, std::function<void()> callback = nullptr, int arg1 = 0, int arg2 = 0);
    // By a row of the table of jumps.
    static void Jump(int mFunctionJumpId, std::function<void()> callback = nullptr);
    // Only the last step: the place opens over the screens that are there.
    static Task<> OpenPlace(EJump jump, int arg1, int arg2);

  private:
    Task<> Go(EJump jump, int arg1, int arg2, std::function<void()> callback);
    Task<> Travel(EJump jump, int arg1);
    Task<> ChangeScene(EJump jump, int arg1);
    int running = 0;
    int nextTurn = 0, turn = 0;
};

}  // namespace ZQ
