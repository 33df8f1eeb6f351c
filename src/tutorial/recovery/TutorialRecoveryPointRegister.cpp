/*
 * Leads a player back into a lesson by pointing at its buttons in turn. Each TutorialRecoveryPoint
 * enters its node in a map under step and flag. Once the room has loaded, a coroutine waits for
 * each node it needs, puts a temporary sender on it and pauses until that sender is dismissed.
 * Both sides meet in the flow's RecoveryRegister and in canAdvanceNextInduction, which the
 * sender's DestroyMe sets.
 */
#include "tutorial/recovery/TutorialRecoveryPointRegister.h"

#include "engine/scene/Scenes.h"
#include "menu/hub/ZQMainMenuPanel.h"
#include "tutorial/TutorialFlow.h"
#include "tutorial/overlay/Screens.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Tutorial {

using engine::Until;
using Flag = ETutorialRecoveryFlag;
using PointRegister = TutorialRecoveryPointRegister;

DESCRIBE_LAYOUT(TutorialRecoveryPointRegister, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(TutorialRecoveryPoint, Component, FIELDS(flag), ACTIONS())
DESCRIBE_LAYOUT(TutorialRecoverySender, TutorialTargetSender, FIELDS(), ACTIONS())

static TutorialFlow& Flow() { return TutorialFlow::Instance(); }

// ---- the guidance ----

void PointRegister::OnCreate() {
    engine::The<engine::Scenes>().loaded.Connect(*this, [this](const std::string& scene) {
        if (scene != SceneName::GetSceneName(ESceneName::NELIA_ROOM) || !Flow().isRecovery) return;
        // The exchange lets the guidance start once, even if the room is loaded again while it
        // runs.
        if (!std::exchange(isStarted, true)) Go(CrRecoveryInduction());
    });
}

Task<> PointRegister::CrRecoveryInduction() {
    const ETutorialStep step = Flow().recoveredStep;
    const auto* element = TutorialManager::Instance().GetStepData(step);
    const Flag flags = element ? element->RecoveryFlag : Flag::None;
    // Pointing earlier could aim at a menu that is not active yet or act on a lesson whose repair
    // is still running.
    co_await Until([] {
        return Flow().repair == TutorialFlow::Repair::Done && Screens::IsAtRest() && ZQMainMenuPanel::IsPanelActive();
    });
    if (HasFlag(flags, Flag::Story)) co_await Flow().PlayStory(RecoveryStoryId);
    // This list, not the value of the bits, sets the order of the hints. A step with Scene and
    // MenuSewing shows the scene's hint first, and the sewing one only after that is dismissed.
    for (const Flag flag :
         {Flag::Scene, Flag::MapDraper, Flag::MenuSewing, Flag::MenuCraft, Flag::MenuDressup, Flag::MenuPutFurniture,
          Flag::MenuDeck, Flag::PanelMakingCostume, Flag::PanelMakingFurniture})
        if (HasFlag(flags, flag)) co_await Guide({step, flag});
    const auto hub = PanelController::Get<ZQMainMenuPanel>();
    if (hub && step <= ETutorialStep::TS32_BookMenu_Open) hub->CloseBookpanel();
    Flow().isRecovery = false;
    Destroy();
}

Task<> PointRegister::Guide(RecoveryPointKey key) {
    // Waits at least one tenth of a second, then polls. The null test has to come before
    // IsReachable, which gets the dereferenced node.
    do co_await engine::Seconds{0.1};
    while (!GetValue(key) || !Screens::IsAtRest() || !Screens::IsReachable(*GetValue(key)));
    // Cleared before sending, so that the dismissal of the previous hint cannot release this one.
    // A hint that is not taken is skipped, since no tap would ever end the wait.
    canAdvanceNextInduction = false;
    if (SendFromRecoveryPoint(key)) co_await Until([this] { return canAdvanceNextInduction; });
}

// Null while no point has registered for the key, which Guide takes as a reason to keep waiting.
Ref<Node> PointRegister::GetValue(RecoveryPointKey key) const {
    const auto found = recoveryPoints.find(key);
    return found == recoveryPoints.end() ? nullptr : found->second;
}

bool PointRegister::SendFromRecoveryPoint(RecoveryPointKey key) {
    const auto data = GetTutorialRecoverySendData(key);
    const auto point = GetValue(key);
    if (!data || !point) return false;
    const auto sender = point->Add<TutorialRecoverySender>();
    sender->Send(*data, false);
    if (!sender->IsSended) sender->Destroy();
    return sender->IsSended;
}

std::optional<TutorialTargetData> PointRegister::GetTutorialRecoverySendData(RecoveryPointKey key) {
    using enum EArrowState;
    static constexpr struct {
        Flag flag;
        EArrowState arrow;
        bool isDark;
    } looks[] = {{Flag::Scene, DirRight, true},
                 {Flag::MenuSewing, DirRight, true},
                 {Flag::MenuDressup, DirRight, true},
                 {Flag::MenuPutFurniture, DirRight, true},
                 {Flag::MenuCraft, DirLeft, true},
                 {Flag::MenuDeck, DirBottom, true},
                 {Flag::PanelMakingCostume, DirRight, false},
                 {Flag::PanelMakingFurniture, DirRight, false}};
    if (key.flag == Flag::None) return std::nullopt;
    // The text key comes from the flag's name, so MenuSewing gives TR_MenuSewing. A flag without a
    // row in looks, such as MapDraper, still gets data, with the default arrow and background.
    TutorialTargetData data{.step = key.step, .messageKeys = {"TR_" + engine::NameOf(key.flag)}};
    for (auto& look : looks)
        if (look.flag == key.flag) {
            data.arrowState = look.arrow;
            data.isShowBlackBackground = look.isDark;
        }
    return data;
}

// ---- a point ----

void TutorialRecoveryPoint::OnStart() {
    TutorialFlow::TutorialEndCheck(
        this, [this] { Destroy(); }, [this] { Go(Regist()); });
}

Task<> TutorialRecoveryPoint::Regist() {
    // A point may start before the register exists, so it waits here.
    co_await Until([] { return bool(Flow().RecoveryRegister); });
    // One node is entered once for each step that has the flag. A second point with the same step
    // and flag replaces the first in the map.
    for (auto& element : TutorialManager::Instance().GetStepDatas(flag))
        Flow().RecoveryRegister->Regist({element.Step, flag}, node);
    Destroy();
}

// ---- a hint ----

bool TutorialRecoverySender::CanSend() const {
    const auto shown = Flow().TargetReceiver ? Flow().TargetReceiver->CurrentTargetSender() : nullptr;
    // Refuses a second sending, and also a hint for a step that the overlay is already showing.
    return !IsSended && !(shown && shown->sendData.step == sendData.step);
}

void TutorialRecoverySender::DestroyMe() {
    // Releases the wait in Guide. The register may be gone by now, hence the test.
    if (Flow().RecoveryRegister) Flow().RecoveryRegister->AdvanceNextInduction();
    Flow().HideUI();
    Destroy();
}

}  // namespace ZQ::Tutorial
