/*
 * Turns a mode and the player's state into what the hub shows. The wanted mode is kept outside the
 * panel, so Enter can write it before a hub exists and OnInit gives it to a new one. A press goes
 * through OnMenuButton to Act, which works the book and the interface toggle here and hands other
 * features to the hooks. OnUpdate follows the purse and the changes of scene by polling, while
 * RefreshState brings missions, listeners and the guide up to date on showing and on Refresh.
 */
#include "menu/hub/ZQMainMenuPanel.h"

#include "content/PlayerState.h"
#include "engine/world/Camera.h"
#include "master/IConfig.h"
#include "menu/help/HelpPanel.h"
#include "menu/hub/FirstShow.h"
#include "menu/hub/MenuBook.h"
#include "progression/achievements/AchievementDataController.h"
#include "progression/missions/MainMenuMissionArea.h"
#include "progression/missions/MissionDataController.h"
#include "progression/missions/MissionUtility.h"
#include "protocol/UserService.h"
#include "protocol/tutorial/TutorialManager.h"
#include "startup/profile/NewcomersName.h"
#include "ui/Hooks.h"
#include "ui/application/ImageShare.h"
#include "ui/header/NormalHeader.h"
#include "ui/hub/BannerArea.h"
#include "ui/hub/PumoInfoAnimation.h"
#include "ui/panels/PanelAnimation.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/SceneSwitcher.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ {

using engine::Vec2;

DESCRIBE_LAYOUT(ZQMainMenuButton, Nuvo::UI::UIComponent, FIELDS(buttonAction), ACTIONS())
DESCRIBE_LAYOUT(ZQMainMenuPanel, Nuvo::UI::ViewPanel,
                FIELDS(book, UIToggle, SocialConnectButton, TipsBtn, MyRoomContent, TownContent, underHeader, banners,
                       UpperRightAreaRect, Frame, m_CoinText, m_DiamondText, m_PumoInfoAnimation, missionArea,
                       FriendCookingMask),
                ACTIONS(OnMenuButton, OnSocialConnect, OnTips))

namespace {

constexpr double UI_HIDE_ANIMATE_SPEED = 0.3;  // seconds
// The frame's lower corner goes from 0 to -500 and its upper corner from 0 to 500, so each edge
// moves 500 units outward.
constexpr float HIDE_CANVAS_OFFSET = -500;
// Both stand at the same height; in the room the area lies 102.5508 units further to the left.
constexpr Vec2 upperRightAreaMyRoomRt{-298.5508f, -64.1f}, upperRightAreaTownRt{-196, -64.1f};

// What outlasts the panel.
struct HubState {
    // Kept apart from the panel, so that listeners can connect without a hub at hand.
    Signal<> refreshed;
    // Empty until the first Enter or SetMode; OnInit then sets no mode at all.
    std::optional<MenuMode> mode;
};

bool IsSwitching() { return Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching(); }

}  // namespace

Signal<>& ZQMainMenuPanel::Refreshed() { return engine::The<HubState>().refreshed; }

// ---- coming and going ----

Task<> ZQMainMenuPanel::Enter(MenuMode mode) {
    engine::The<HubState>().mode = mode;  // a new hub comes in with it
    auto hub = PanelController::Get<ZQMainMenuPanel>();
    // A hub that exists but is not yet initialized is shown and awaited as well, since SetMode
    // needs its parts.
    if (!hub || !hub->isInitialize) hub = co_await PanelController::ShowTask<ZQMainMenuPanel>();
    if (!hub) co_return;
    // A hub that already stood does not come in anew, so the mode must be set here too.
    hub->SetMode(mode);
    MainMenuDataController::Instance().RunFirstShow();  // a newcomer's hub has stood since before the first bonus
    // Enter ends only after the newcomer has been asked, so whoever awaits it for the room waits
    // for that as well.
    if (mode == MenuMode::MyRoom) co_await UserRegist::AskNewcomersName();
}

bool ZQMainMenuPanel::IsPanelActive() {
    const auto hub = PanelController::Get<ZQMainMenuPanel>();
    // Looks at the node's own flag: a hub that is sliding out still counts as active until its
    // slide has ended.
    return hub && hub->node->IsActiveSelf();
}

void ZQMainMenuPanel::SetPanelActive(bool active) {
    if (const auto hub = PanelController::Get<ZQMainMenuPanel>()) hub->Slide(active);
}

void ZQMainMenuPanel::Slide(bool in) {
    const auto animation = node->Get<Nuvo::UI::PanelAnimationController>();
    if (in) node->SetActive(true);
    // A slide that is cut short does not reach its callback, so its listeners stay in their list
    // until a later slide in the same direction completes.
    InOutTween.Kill();
    InOutTween = engine::Tween::Sequence(*this);
    InOutTween.Append(in ? animation->InTween() : animation->OutTween()).AppendCallback([this, in] {
        // The list is emptied before the first listener runs, so a listener may register another
        // for the next slide without disturbing this loop.
        for (auto& listener : std::exchange(in ? OnCompleteInMainMenuEvent : OnCompleteOutMainMenuEvent, {}))
            listener();
        // Comes last, so the slide is seen to its end and the listeners still find the node
        // active.
        if (!in) node->SetActive(false);
    });
    if (!in && node->IsActive()) CloseBookpanel();  // behind a story it stays as it was
}

void ZQMainMenuPanel::SetMode(MenuMode mode) {
    // The shared copy serves a later hub, the member serves the presses on this one.
    engine::The<HubState>().mode = currentMode = mode;
    book->SubPanelForceClose();
    const bool isRoom = mode == MenuMode::MyRoom;
    for (auto& part : MyRoomContent) part->SetActive(isRoom);
    for (auto& part : TownContent) part->SetActive(!isRoom);
    UIToggle->SetActive(isRoom);
    TipsBtn->SetActive(isRoom);
    UpperRightAreaRect->SetAnchoredPosition(isRoom ? upperRightAreaMyRoomRt : upperRightAreaTownRt);
    if (!isRoom && isInterfaceHidden) {  // a jump has led here, where no button brings it back
        // ToggleInterface does nothing while its tween runs, so a hiding that is still under way
        // is finished first; otherwise the town would be left without its interface.
        uiToggleTween.Complete();
        ToggleInterface();
    }
}

// ---- hooks ----

void ZQMainMenuPanel::OnAwake() {
    // Appears only once the interface has been hidden, at the end of the tween in ToggleInterface.
    SocialConnectButton->SetActive(false);
    FriendCookingMask->SetInteractable(ClientConfig("CanPairCooking").ToBool(false));
    engine::The<HubHooks>().isPurseFollowed = true;
}

void ZQMainMenuPanel::OnInitApiReq() { Mission::MissionDataController::GetQueryListApi(); }

void ZQMainMenuPanel::OnInit() {
    Achievement::AchievementDataController::UpdateBadge();
    if (const auto mode = engine::The<HubState>().mode) SetMode(*mode);  // it may take the place of a lost one
}

void ZQMainMenuPanel::OnShow() {
    // Set again at every showing, so a purse that was stopped meanwhile follows the player's
    // amounts once more.
    engine::The<HubHooks>().isPurseFollowed = true;
    ShowPurse();
    MainMenuDataController::Instance().RunFirstShow();
    banners->Set();
    RefreshState();
}

void ZQMainMenuPanel::OnHide() {
    missionArea->OnUnSelected(false);
    banners->Rest();
}

Task<> ZQMainMenuPanel::Refresh() {
    // All the work is done before the return, so the task handed back is already finished.
    RefreshState();
    return engine::Finished<>();
}

// The guide keeps away from every change of scene, however it begins or ends.
void ZQMainMenuPanel::OnUpdate() {
    ShowPurse();
    for (auto& part : underHeader) Header::NormalHeader::MakeWay(*part);
    // The flag holds what the last frame saw, so the steps below run once at the start of a switch
    // and once at its end. The start resets the guide; the end asks again whether it is called
    // for, but only if the hub is shown.
    if (isSceneSwitch == IsSwitching()) return;
    isSceneSwitch = !isSceneSwitch;
    if (isSceneSwitch)
        m_PumoInfoAnimation->Init();
    else if (IsShow())
        SetTaskPumoAnimation();
}

// ---- what it shows ----

void ZQMainMenuPanel::RefreshState() {
    missionArea->Refresh();
    missionArea->OnUnSelected(false);
    // Sent after the mission area has been refreshed, so listeners find it up to date.
    Refreshed().Emit();
    if (IsShow()) SetTaskPumoAnimation();
}

void ZQMainMenuPanel::ShowPurse() {
    if (!engine::The<HubHooks>().isPurseFollowed) return;
    const auto show = [](int amount, int& shown, engine::Label& label) {
        // Stores the new amount and compares the old one, which keeps the call in every frame
        // cheap: 1200 to 1500 writes the label once, and the next 1500 writes nothing. As the
        // stored amounts begin at -1, a purse of 0 is written too.
        if (std::exchange(shown, amount) != amount) label.text = engine::Format("{0:N0}", amount);
    };
    const auto& user = UserService::Instance();
    show(user.CoinAmount(), shownCoins, *m_CoinText);
    // The amount is capped before it is compared, so changes above the limit leave the label
    // alone.
    show(std::min(user.TotalCurrencyAmount(), engine::The<HubHooks>().DiamondDisplayLimit.Value()), shownDiamonds,
         *m_DiamondText);
}

void ZQMainMenuPanel::SetTaskPumoAnimation() {
    // A call during a change of scene is dropped; OnUpdate makes up for it when the switch ends.
    if (!Tutorial::TutorialManager::IsEndAllStep() || IsSwitching()) return;
    const bool isCalledFor = PlayerState().PlayerPlayTask().empty() && Mission::MissionUtility::IsShowTask(true);
    const bool isThere = m_PumoInfoAnimation->IsThere();  // every answer leads here
    if (isThere && !isCalledFor) m_PumoInfoAnimation->OutPumoInfo();
    // Coming in also waits until no panel action is stacked, while leaving above does not.
    if (!isThere && isCalledFor && PanelController::StackActionCount() == 0) m_PumoInfoAnimation->InPumoInfo();
}

// ---- buttons ----

Ref<ZQMainMenuButton> ZQMainMenuPanel::GetZQMainMenuButton(EMainMenuButton action) const {
    // Inactive buttons are searched too, so those of the other mode are found; the first match
    // wins.
    for (auto& button : node->GetAllInChildren<ZQMainMenuButton>(engine::Inactive::Include))
        if (button->buttonAction == action) return button;
    return nullptr;
}

void ZQMainMenuPanel::OnMenuButton(Ref<engine::Button> button) {
    if (IsSwitching()) return;
    const EMainMenuButton action = button->node->Get<ZQMainMenuButton>()->buttonAction;
    // Sent before the action is carried out, and also for presses that Act then ignores.
    engine::The<HubHooks>().OnMainMenuButton.Emit(action);
    Act(action);
}

void ZQMainMenuPanel::Act(EMainMenuButton action) {
    using enum EMainMenuButton;
    switch (action) {
        case Book:
            ToggleBookpanel();
            return engine::The<UiHooks>().playSound("se_fortuneTelling_crack");
        case Collection:
            return book->ToggleSubpanel();
        case UIToggle:
            // The town has no toggle to bring the interface back, so it is not hidden there.
            if (currentMode == MenuMode::MyRoom) ToggleInterface();
            return;
        case CollectionMagic:
        case CollectionStory:
        case CollectionPicture:
            // A press while the collections are still fading, say at an alpha of 0.9, does
            // nothing.
            if (book->IsSubpanelReady()) engine::The<HubHooks>().Open(action);
            return;
        case Remodeling:  // the room listens for these
        case DressUp:
            return;
        default:
            return engine::The<HubHooks>().Open(action);
    }
}

void ZQMainMenuPanel::OnSocialConnect() { Go(Social::ImageShare::ShareCameraCapture(engine::Camera::Main())); }

void ZQMainMenuPanel::OnTips() {
    // The help opens at its start when the hook answers that it showed no tips.
    if (!engine::The<UiHooks>().showTips(HubTipsId, true, nullptr)) Help::HelpPanel::Open(0);
}

// ---- the book ----

MenuState ZQMainMenuPanel::State() const {
    // Hidden comes before the book's own state, so OpenBookpanel and CloseBookpanel leave the book
    // alone while the interface is away.
    if (isInterfaceHidden) return MenuState::Hidden;
    return book->IsOpen() ? MenuState::BookOpen : MenuState::BookClosed;
}

void ZQMainMenuPanel::ToggleBookpanel() { book->Toggle(); }

void ZQMainMenuPanel::SetCloseLock(bool isLock) { book->isCloseLock = isLock; }

bool ZQMainMenuPanel::OpenBookpanel() {
    // The answer tells how the book stood before the call; Toggle may still drop the request while
    // the bar is moving.
    const bool wasClosed = State() == MenuState::BookClosed;
    if (wasClosed) book->Toggle();
    return wasClosed;
}

void ZQMainMenuPanel::CloseBookpanel() {
    // The state is asked first, because Toggle would open a closed book.
    if (State() == MenuState::BookOpen) book->Toggle();
}

// All of the hub hangs on the edges of its frame, which grows beyond the screen; the toggle lies outside of it.
void ZQMainMenuPanel::ToggleInterface() {
    if (uiToggleTween.IsActive()) return;
    // Must come before the flag is turned: after that State would answer Hidden and the book would
    // stay open.
    CloseBookpanel();
    isInterfaceHidden = !isInterfaceHidden;
    uiToggleTween =
        engine::Tween::Of<ZQMainMenuPanel, float>(*this, UI_HIDE_ANIMATE_SPEED, Frame->OffsetMin().x,
                                                  isInterfaceHidden ? HIDE_CANVAS_OFFSET : 0, [this](float n) {
                                                      // At n = -500 the corners lie at (-500, -500) and
                                                      // (500, 500), which makes the frame 1000 units wider
                                                      // and higher than at 0.
                                                      Frame->SetOffsets({n, n}, {-n, -n});
                                                  });
    uiToggleTween.SetEase(engine::Ease::OutQuad).OnComplete([this] {
        // Waits for the end of the tween, so the button comes once the frame is out and goes once
        // it is back.
        SocialConnectButton->SetActive(isInterfaceHidden);
    });
}

}  // namespace ZQ
