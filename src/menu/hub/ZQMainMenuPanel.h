// The hub: the menu that lies over the room and the town, and from which every feature is reached. What its buttons
// open is registered by the features themselves (ui/hub/Hub.h).
#pragma once
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Label.h"
#include "ui/hub/Hub.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

class BannerArea;
class MenuBook;
class PumoInfoAnimation;
class UIMaskDisable;
namespace MainMenu {
class MainMenuMissionArea;
}

enum class MenuState { Hidden, BookClosed, BookOpen };

// Tells which of the hub's buttons its node is.
class ZQMainMenuButton : public Nuvo::UI::UIComponent {
  public:
    EMainMenuButton buttonAction{};
    DESCRIBED
};

class ZQMainMenuPanel : public Nuvo::UI::ViewPanel {
  public:
    static constexpr bool IsMasterPanel = true;

    // Shows the hub when there is none yet, and sets its mode.
    static Task<> Enter(MenuMode mode);
    // It slides out and in. Without a hub it is not active, and nothing is set.
    static bool IsPanelActive();
    static void SetPanelActive(bool active);

    void SetMode(MenuMode mode);
    MenuState State() const;
    // None for a button that the layout lacks.
    Ref<ZQMainMenuButton> GetZQMainMenuButton(EMainMenuButton action) const;
    void OnMenuButton(Ref<engine::Button> button);

    // True when the book was closed.
    bool OpenBookpanel();
    void CloseBookpanel();
    void ToggleBookpanel();
    // While it is set the book cannot be closed.
    void SetCloseLock(bool isLock);

    // Follows the player's state; it is called after every answer.
    void RefreshState();
    // The guide looks in when the player has no mission but could take one.
    void SetTaskPumoAnimation();

    // Listeners of these are called once, when the hub has next slid in or out.
    std::vector<std::function<void()>> OnCompleteInMainMenuEvent, OnCompleteOutMainMenuEvent;
    // Tells the scene's own panel that the hub has followed the player's state.
    static Signal<>& Refreshed();

    void OnAwake() override;
    void OnUpdate() override;
    void OnInitApiReq() override;
    void OnInit() override;
    void OnShow() override;
    void OnHide() override;
    Task<> Refresh() override;
    DESCRIBED

  private:
    void Act(EMainMenuButton action);
    void Slide(bool in);
    void ToggleInterface();
    void ShowPurse();
    void OnSocialConnect();
    void OnTips();

    Ref<MenuBook> book;
    Ref<Node> UIToggle, SocialConnectButton, TipsBtn;
    std::vector<Ref<Node>> MyRoomContent, TownContent;
    std::vector<Ref<engine::CanvasGroup>> underHeader;  // make way for the header bar, which shows the purse itself
    Ref<BannerArea> banners;
    Ref<engine::Rect> UpperRightAreaRect, Frame;
    Ref<engine::Label> m_CoinText, m_DiamondText;
    Ref<PumoInfoAnimation> m_PumoInfoAnimation;
    Ref<MainMenu::MainMenuMissionArea> missionArea;
    Ref<UIMaskDisable> FriendCookingMask;

    MenuMode currentMode = MenuMode::Town;
    bool isInterfaceHidden = false, isSceneSwitch = false;
    int shownCoins = -1, shownDiamonds = -1;
    engine::Tween uiToggleTween, InOutTween;
};

}  // namespace ZQ
