// Tells the player who has left when materials, goods or a deck will be ready. The schedule is made anew from the
// player's state each time the game goes to the background.
#pragma once
#include <string>
#include <vector>

namespace ZQ {

class LocalPushUtility {
  public:
    // What ends sooner than this after a notification of its kind is not told apart.
    static constexpr std::int64_t delayPushTime = 1800;

    struct Push {
        std::int64_t at = 0;
        std::string title, subTitle, message;
    };
    // In the order of their ids.
    static std::vector<Push> Schedule();
    // Gives them to the bridge, in place of all earlier ones; the app then has it hand them to the system.
    static void SendMessage();
};

}  // namespace ZQ
