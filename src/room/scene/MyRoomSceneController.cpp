/*
 * Runs the player's own room as a set of coroutines. OnStart begins the welcome, which settles the
 * login bonus and then enters the hub; a menu button or a long press later starts edit mode or the
 * wardrobe. The member mode ties them together: both refuse to begin unless it is Hub, and an Away
 * object holds it at another value for as long as the coroutine lives. In a visit's view mode
 * neither the welcome nor the menu button is set up.
 */
#include "room/scene/MyRoomSceneController.h"

#include "ai/input/DrugEventPublisher.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "protocol/TimeUtility.h"
#include "protocol/TimeUtilityDataController.h"
#include "protocol/requests/Requests.h"
#include "protocol/tutorial/TutorialManager.h"
#include "room/Hooks.h"
#include "room/decorate/MyroomDecoratePanel.h"
#include "room/fitting/Fitting.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomCamera.h"
#include "room/scene/RoomController.h"
#include "room/scene/RoomGrids.h"
#include "room/tiles/FloorWallController.h"
#include "ui/hub/Hub.h"
#include "ui/notices/AutoDialog.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/QuietMoment.h"

using namespace ZQ;
using engine::Until;
using Room::TheRoom;
using Tutorial::TutorialManager;

DESCRIBE_LAYOUT(MyRoomSceneController, Component, FIELDS(), ACTIONS())

class MyRoomSceneController::Away {
  public:
    // Made as a local of a mode's coroutine, so the destructor brings the hub back on every way
    // out, an exception included.
    Away(MyRoomSceneController& flow, Mode mode) : flow(flow) {
        flow.mode = mode;
        engine::The<HubHooks>().setPanelActive(false);
    }
    // A copy would run the destructor twice and bring the hub back while the mode is still open.
    Away(const Away&) = delete;
    ~Away() {
        flow.mode = Mode::Hub;
        engine::The<HubHooks>().setPanelActive(true);
    }

  private:
    MyRoomSceneController& flow;
};

// ---- coming home ----

void MyRoomSceneController::OnStart() {
    engine::Camera::Main()->node->GetOrAdd<DrugEventPublisher>()->SetDrugObserver();
    if (TheRoom().roomDataManager->visit.isViewMode()) return;
    engine::The<HubHooks>().OnMainMenuButton.Connect(
        *this, [this](EMainMenuButton button) { mainmenuButtonListener(button); });
    Go(Welcome());
}

void MyRoomSceneController::mainmenuButtonListener(EMainMenuButton button) {
    GDebug::Important.Log("mainmenuButtonListener( " + engine::NameOf(button) + " )");
    if (button == EMainMenuButton::Remodeling) Go(startEditMode());
    if (button == EMainMenuButton::DressUp) Go(enterDressingRoomMode());
}

bool MyRoomSceneController::IsGetLoginBonus() {
    return TimeUtility::IsCurrentResetDay(PlayerProfile().LastLoginBonusAt);
}

Task<> MyRoomSceneController::Welcome() {
    // A player without a name enters the hub twice: here for the name, and again at the end once
    // the bonus is settled.
    if (PlayerProfile().Name.empty())
        co_await engine::The<HubHooks>().enter(MenuMode::MyRoom);  // which asks a newcomer's name
    if (!TutorialManager::IsEndAllStep())
        GDebug::Info.Log("チュートリアル中なのでログインボーナス判定はスキップする");
    else if (!co_await SettleLoginBonus())
        co_return;
    else if (IsGetLoginBonus() &&
             TutorialManager::IsSame(ETutorialStep::TS_Completed))  // also by a run that ended early
        TutorialManager::InitStepWithServer(int(ETutorialStep::TS_Completed) + 1);
    GDebug::Trace.Log("NeliaRoomSceneController.startUi()");
    co_await engine::The<HubHooks>().enter(MenuMode::MyRoom);
}

// False when a new day has begun, and the game has to start anew.
Task<bool> MyRoomSceneController::SettleLoginBonus() {
    GDebug::Trace.Log("NeliaRoomSceneController.startLoginBonus()");
    // With a jump under way the bonus waits for three things at once: the jump is over, no mode is
    // open, and the hub is the top screen.
    if (JumpController::DoJumping())
        co_await Until([this] { return !JumpController::DoJumping() && mode == Mode::Hub && IsHubOnTop(); });
    if (IsGetLoginBonus()) {
        GDebug::Log("本日のログボは受け取り済です。");
        co_return true;
    }
    // A failure behind the loading screen would turn the change of scene back.
    co_await Until(QuietMoment::IsSceneThere);
    // Returning false makes Welcome stop before it enters the hub.
    if (TimeUtilityDataController::IsNextDays()) {
        TimeUtilityDataController::NextDayPopup();
        co_return false;
    }
    // A failed request returns true as well, so the player still reaches the hub, only without the
    // bonus panel.
    if (co_await API::Send<API::LoginBonusCrossDay>() != API::EResponseStatus::OK) co_return true;
    try {
        co_await engine::The<MyRoomHooks>().showLoginBonus();
    } catch (const engine::CutOffError&) {  // its panel was swept away; the hub comes all the same
    }
    co_return true;
}

// ---- the list of screens ----

Ref<Nuvo::UI::PanelRoot> MyRoomSceneController::Screens() {
    // Searched for until it is found, then kept.
    if (!screens) screens = engine::The<engine::World>().Find<Nuvo::UI::PanelRoot>();
    return screens;
}

bool MyRoomSceneController::IsListed(int record) {
    // With no PanelRoot nothing is listed, so a wait for a record to go ends instead of hanging.
    return Screens() && std::ranges::count(screens->stack.Records(), record, &Nuvo::UI::ScreenTransitionInfo::id);
}

bool MyRoomSceneController::IsHubOnTop() {
    // No PanelRoot or an empty stack counts as the hub; a top record without a type does not.
    if (!Screens() || screens->stack.Records().empty()) return true;
    const auto top = screens->stack.Records().back().m_Type;
    return top && top->isMaster;
}

bool MyRoomSceneController::MayLeaveHub() const {
    return mode == Mode::Hub && !TheRoom().roomDataManager->visit.isViewMode();
}

bool MyRoomSceneController::CanOpenEditModeUseLongPress() { return MayLeaveHub() && IsHubOnTop(); }

// ---- edit mode ----

static bool IsCameraAtRest() {
    return !TheRoom().furnitureController->IsMoving() && !TheRoom().fitting->IsFittingMode();
}

// Away is made before the first co_await, so a second call during any of the waits finds mode
// changed and returns. The selected piece is used twice: furniture is handed over before the
// toggle, a tile only in OpenEdit, once the panel is there.
Task<> MyRoomSceneController::startEditMode(Ref<Furniture> selectedFurniture) {
    if (!MayLeaveHub()) co_return;
    GDebug::Important.Log("MyRoomSceneController.startEditMode()");
    const Away away(*this, Mode::Edit);
    auto& furniture = *TheRoom().furnitureController;
    {
        // Lives only to the end of this block, so it is gone before the panel is shown.
        const InputGuard guard;
        co_await Until(IsCameraAtRest);
        // Set ahead of the toggle and of OpenEdit, which picks its branch by this flag.
        furniture.isFloorWallMode = selectedFurniture && Room::IsTile(*selectedFurniture->data);
        if (selectedFurniture && !furniture.isFloorWallMode) furniture.SetFurniture(selectedFurniture);
        furniture.ToggleFurnitureEdit();
    }
    // If no panel comes, the code below still runs and toggles edit mode off again.
    decoratePanel = co_await PanelController::ShowTask<MyroomDecoratePanel>();
    if (decoratePanel) {
        OpenEdit(selectedFurniture);
        // The id is copied because the wait outlasts the panel: the lambda must not reach into a
        // panel that has left.
        const int record = decoratePanel->Record();
        co_await Until([this, record] { return !IsListed(record); });
    }
    decoratePanel = nullptr;
    CloseEdit();
    co_await Until(IsCameraAtRest);
    // The same call leads in and out, so it has to run exactly once on each side, and each time
    // with the camera at rest.
    furniture.ToggleFurnitureEdit();
}

void MyRoomSceneController::OpenEdit(Ref<Furniture> selected) {
    auto& room = TheRoom();
    if (room.furnitureController->isFloorWallMode) return room.furnitureController->SendSelectFloorWallTile(selected);
    room.grids->ShowOrHideViewGrids(true, false);
    room.furnitureController->ShowOrHideFurnitureGridViews(true);
}

// Undoes both kinds of editing without asking which was open, since the player may have changed
// between them. Grids that are already hidden ignore the fade.
void MyRoomSceneController::CloseEdit() {
    auto& room = TheRoom();
    auto& furniture = *room.furnitureController;
    furniture.isFloorWallMode = false;
    room.floorWallController->Cancel();
    furniture.Cancel();
    furniture.ShowOrHideFurnitureGridViews(false);
    for (const bool isFloorWallMode : {false, true}) room.grids->ShowOrHideViewGrids(false, isFloorWallMode);
    Room::RoomCamera::Controller::Instance()->IsPinchable(true);
}

// ---- the wardrobe ----

Task<> MyRoomSceneController::enterDressingRoomMode() {
    if (!MayLeaveHub()) co_return;
    // Checked before Away is made, so the hub stays in place behind the dialog.
    if (!engine::The<MyRoomHooks>().showWardrobe) co_return AutoDialog::Show(Localized("JumpPlaceClosed"));
    GDebug::Important.Log("MyRoomSceneController.enterDressingRoomMode()");
    const Away away(*this, Mode::DressingRoom);
    {
        const InputGuard guard;
        co_await Until(IsCameraAtRest);
    }
    auto& fitting = *TheRoom().fitting;
    fitting.ToggleToFittingMode();
    // Swallowing the cut-off lets the code below run; otherwise the room would stay in fitting
    // mode.
    try {
        co_await engine::The<MyRoomHooks>().showWardrobe();
    } catch (const engine::CutOffError&) {  // it has left without a word
    }
    // The panel may leave while the camera is still on its way in, so the way back waits for it.
    co_await Until([&fitting] { return !fitting.IsCameraMoving(); });
    fitting.UnToggleToFittingMode();
}
