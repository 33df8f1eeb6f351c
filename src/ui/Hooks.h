// What the interface asks of later features. Each feature fills its hook when the app starts it.
#pragma once
#include <functional>
#include <string>

#include "engine/core/App.h"
#include "engine/core/Task.h"
#include "master/Enums.h"

namespace Nuvo::UI {
class BaseViewPanel;
struct PanelClass;
}  // namespace Nuvo::UI

// What the request queue is at. Failed: a request waits for the player's answer to its error.
enum class RequestState { Idle, Running, Failed };

struct UiHooks {
    // The tutorial is over: idle screens may be cleaned up, the back key works.
    std::function<bool()> isTutorialOver = [] { return true; };
    // The tutorial points at something, or explains it.
    std::function<bool()> isTutorialHintShown = [] { return false; };
    std::function<RequestState()> requests = [] { return RequestState::Idle; };
    // Shows the dialog of the new day when one has begun; true when it stands.
    std::function<bool()> nextDayPopup = [] { return false; };
    // How long the first tap after a long press in the room has to wait.
    std::function<double()> longPressSeconds = [] { return 1.0; };
    // The tutorial points at rows of lists: none of them scrolls.
    std::function<bool()> areListsHeld = [] { return false; };
    // The header bar that screens ask for.
    const Nuvo::UI::PanelClass* header = nullptr;
    // The back key was pressed and no screen is left to return from.
    std::function<void()> askToQuit = [] {};
    // Something has failed that only a restart mends.
    std::function<void()> offerRestart = [] {};
    // The screen at the bottom of all others, when the game has just begun.
    std::function<void()> showFirstPanel = [] {};
    // Without a download screen the game is entered at once.
    std::function<void()> showDownloadingPanel;
    // Removes all downloaded content.
    std::function<void()> deleteDownloads = [] {};
    // By its name in the table of sounds.
    std::function<void(const std::string&)> playSound = [](auto&) {};
    // Dialogs about requests wait until the title can show them.
    std::function<void(std::function<void()>)> whenTitleStands = [](auto call) { call(); };
    // Tells all about one resource; its name and what is said about it unless a feature knows more.
    std::function<void(ZQ::EResourceType, int id)> openItemDetail;
    // A panel is about to be shown: what waits to be sent goes out first, so that it shows what has come of that.
    std::function<void()> sendWhatWaits = [] {};
    // Awaited before the hooks of every panel that is shown or hidden. Tests let it fail.
    std::function<Task<>(Ref<Nuvo::UI::BaseViewPanel>)> beforeHooks;
    // Opens the shop at the counter that sells what the player is short of.
    std::function<void(ZQ::EResourceType, int id)> openShop = [](auto, int) {};
    // Offers the tips about a feature. True when they open; only then `onComplete` runs, as they close.
    std::function<bool(int mTipsId, bool isForce, std::function<void()> onComplete)> showTips = [](int, bool, auto) {
        return false;
    };
};
