// What the protocol calls in later features. They fill these in when the app starts; until then nothing happens.
#pragma once
#include <functional>

#include "engine/core/Signal.h"
#include "master/Enums.h"
#include "protocol/Records.h"

struct MissionClearInfo;
namespace ZQ {
class PlayerProductionInfo;
}

// What the player is asked when a request failed. Whoever shows it runs onPressed at any press, and then the button's
// own action.
struct ErrorQuestion {
    struct Button {
        ZQ::EBtnSprite sprite{};
        std::string text;
        std::function<void()> press;
    };
    std::string title, msg;
    std::vector<Button> buttons;
    std::function<void()> onPressed = [] {};
};

struct ProtocolHooks {
    // After each answer was merged, in this order.
    std::function<void()> UpdateGachaData = [] {};
    std::function<void()> UpdateProductionData = [] {};
    std::function<void()> RefreshMainMenu = [] {};
    // The id of the player's own card of that kind; 0 for none.
    std::function<int(int mCardId)> ToCardInfoId = [](int) { return 0; };
    // Look-ups that were built from the player's goods are out of date.
    std::function<void()> DiscardGoodsCaches = [] {};

    std::function<void(std::shared_ptr<ZQ::PlayerProductionInfo>)> DidFinishProduction = [](auto) {};
    std::function<void(const Records<MissionClearInfo>&)> ClearMissionCache = [](auto&) {};

    // A new game day has begun: a dialog whose only button starts the game again.
    std::function<void()> ShowNextDayDialog = [] {};

    // The short loading panel stands while requests run.
    std::function<void(bool)> ShowApiLoading = [](bool) {};
    // What the player has seen in the picture book is reported along with other requests.
    std::function<void(bool isShowWaitUI)> SendSeenPictureBook = [](bool) {};
    // Names the downloaded content that is installed; empty for none.
    std::function<std::string()> AssetBundleHash = [] { return std::string(); };

    // What the player is asked when a request failed. Without a screen, the first answer is taken.
    std::function<void(ErrorQuestion)> AskAboutError = [](ErrorQuestion question) {
        question.onPressed();
        question.buttons.at(0).press();
    };
    std::function<void()> ReStart = [] {};
    std::function<void()> Store = [] {};         // opens the store's page, then starts anew
    std::function<void()> ToInDownload = [] {};  // goes to the download

    // The player left the game for another application, or came back. The app tells.
    Signal<bool> FocusChanged;
};
