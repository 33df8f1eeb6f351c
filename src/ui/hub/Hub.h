// The hub as earlier features see it. It comes later than them all, so they hand it their buttons here, and reach it
// through these hooks; without a hub nothing happens.
#pragma once
#include <functional>
#include <limits>
#include <map>

#include "engine/core/App.h"
#include "engine/core/Signal.h"
#include "ui/panels/PanelTypes.h"

namespace ZQ {

enum class EMainMenuButton {
    Configuration,
    Screenshot,
    Remodeling,
    Information,
    Present,
    Shop,
    Trophy,
    Mission,
    Gacha,
    ItemBox,
    Divination,
    Friend,
    Collection,
    DressUp,
    Town,
    CollectionPhoto,
    CollectionMagic,
    CollectionStory,
    CollectionPicture,
    ProductionCooking,
    ProductionFurniture,
    ProductionCostume,
    Coin,
    Diamond,
    FriendCooking,
    MyRoom,
    Deck,
    Avatar,
    UIToggle,
    Book,
    CharacterChange,
    Event,
    SocialConnect,
    DEV_Story = 900,
    DEV_ModelScene = 901,
};
DESCRIBED_ENUM(EMainMenuButton)

enum class MenuMode { Town, MyRoom };

struct HubHooks {
    // What each button opens: engine::The<HubHooks>().open[EMainMenuButton::Present] = [] { ... }. For a button that
    // nobody has taken, the hub says that the place is not open.
    std::map<EMainMenuButton, std::function<void()>> open;
    void Open(EMainMenuButton button) const;
    // Every press, before its action.
    Signal<EMainMenuButton> OnMainMenuButton;
    // A text for the ticker.
    Signal<std::string> NotificationStream;
    // The most glass that the counters show; the lessons lower it.
    Observable<int> DiamondDisplayLimit{std::numeric_limits<int>::max()};
    // While it is off, the purse stands still.
    bool isPurseFollowed = true;

    // The hub's class, to tell it from other panels; none without a hub.
    Nuvo::UI::PanelId panel = nullptr;
    // Shows the hub when there is none yet, and sets its mode. Room and town call it when they start.
    std::function<Task<>(MenuMode)> enter = [](MenuMode) -> Task<> { co_return; };
    // Whether it is to be seen. Features let it slide out while they have the screen to themselves.
    std::function<bool()> isPanelActive = [] { return false; };
    std::function<void(bool)> setPanelActive = [](bool) {};

    // ---- the shop's part ----
    std::function<bool()> isShopShown = [] { return false; };
    // Asks the store for purchases that were paid and never credited; and whether it has reported one.
    std::function<void()> startRestoreCheck = [] {};
    std::function<bool()> hasPurchaseToRestore = [] { return false; };
};

}  // namespace ZQ
