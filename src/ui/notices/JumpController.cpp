#include "ui/notices/JumpController.h"

#include "engine/scene/Scenes.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "ui/hub/Hub.h"
#include "ui/notices/AutoDialog.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

using engine::Seconds;

void JumpController::Register(EJump jump, Open open) { engine::The<Places>().open[jump] = std::move(open); }

void JumpController::Jump(EJump jump, std::function<void()> callback, int arg1, int arg2) {
    ::Go(Instance().Go(jump, arg1, arg2, std::move(callback)));
}

void JumpController::Jump(int mFunctionJumpId, std::function<void()> callback) {
    if (const auto row = MasterDataManage::Get<MFunctionJump>(mFunctionJumpId))
        return Jump(row->jump, std::move(callback), row->arg1, row->arg2);
    GDebug::Error.LogFormat("Not Find MFunctionJumpId == {0}", mFunctionJumpId);
    if (callback) callback();
}

Task<> JumpController::OpenPlace(EJump jump, int arg1, int arg2) {
    auto& places = engine::The<Places>().open;
    if (auto place = places.find(jump); place != places.end()) return place->second(arg1, arg2);
    if (int(jump) % 100 != 0) AutoDialog::Show(Localized("JumpPlaceClosed"));  // whole hundreds name the scene alone
    return engine::Finished<>();
}

Task<> JumpController::Go(EJump jump, int arg1, int arg2, std::function<void()> callback) {
    struct End {
        int& running;
        ~End() { --running; }
    } end{++running};
    InputGuard guard;
    try {
        co_await Travel(jump, arg1);
        co_await OpenPlace(jump, arg1, arg2);
        co_await Seconds{0.1};
    } catch (const engine::CutOffError&) {  // its screens have gone, with a restart perhaps
    } catch (...) {
        engine::ReportFault("jump to " + engine::NameOf(jump), std::current_exception());
    }
    if (callback) callback();
}

static bool IsSceneChanging() {
    return Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching() ||
           engine::The<JumpController::Places>().isSceneComing();
}

// Waits until no change of scene is under way. New content may have been demanded meanwhile: nothing leads the player
// away from its download, and the jump ends here.
static Task<> AwaitScene() {
    co_await engine::Until([] { return !IsSceneChanging(); });
    if (engine::The<engine::Scenes>().ActiveName() == SceneName::GetSceneName(ESceneName::DOWNLOADING))
        throw engine::CutOffError("a download has begun");
}

// Jumps take turns only this far, so a place may itself jump on, and wait for that.
Task<> JumpController::Travel(EJump jump, int arg1) {
    for (const int mine = nextTurn++; turn < mine;) co_await engine::Frames{1};
    struct Turn {
        int& turn;
        ~Turn() { ++turn; }
    } end{turn};
    do {
        co_await AwaitScene();
        co_await Seconds{0.1};
        co_await engine::FromCallback<>(
            [](engine::Callback<> back) { PanelController::FullReturn([back](bool) { back(); }); });
    } while (IsSceneChanging());  // the new one brings screens of its own
    co_await ChangeScene(jump, arg1);
    co_await AwaitScene();
}

// The hub outlives the change of scene, and has to know where it stands now. The scene before may be putting it away.
static Task<> FollowUp(ESceneName scene) {
    auto& hub = engine::The<HubHooks>();
    if (scene == ESceneName::GACHA_LIST || !hub.panel || !PanelController::Find(hub.panel)) return engine::Finished<>();
    hub.setPanelActive(true);
    return hub.enter(scene == ESceneName::NELIA_ROOM ? MenuMode::MyRoom : MenuMode::Town);
}

Task<> JumpController::ChangeScene(EJump jump, int arg1) {
    ESceneName target;
    switch (int(jump) / 100) {
        case 2:
            target = ESceneName::NELIA_ROOM;
            break;
        case 3:
            target = ESceneName::NELIA_TOWN2D;
            break;
        case 4:
            if (!engine::The<Places>().chooseGacha(arg1)) co_return;
            target = ESceneName::GACHA_LIST;
            break;
        default:  // over the hub, which the fortune-teller has put away
            if (engine::The<engine::Scenes>().ActiveName() != SceneName::GetSceneName(ESceneName::DIVINATION))
                co_return;
            target = ESceneName::NELIA_ROOM;
    }
    if (engine::The<engine::Scenes>().ActiveName() == SceneName::GetSceneName(target)) co_return;
    SceneSwitch(target).OnComplete([target] { return FollowUp(target); }).Play();
    co_await AwaitScene();
    co_await Seconds{0.8};
}

}  // namespace ZQ
