/*
 * Connects the lessons to startup, interface, room, cards and progression by filling in the
 * callbacks of their hook objects. Component types and the template of the tips panel are added
 * first. The callbacks then reach TutorialFlow, its receiver or the step manager at the time of
 * the call, so they follow the lessons as they stand at that moment. Registering starts no lesson
 * by itself.
 */
#include "tutorial/Register.h"

#include "cards/Hooks.h"
#include "content/TemplatePaths.h"
#include "engine/scene/ComponentTypes.h"
#include "progression/Hooks.h"
#include "room/Hooks.h"
#include "startup/Hooks.h"
#include "tutorial/TutorialFlow.h"
#include "tutorial/TutorialMovie.h"
#include "tutorial/overlay/ProductionSenders.h"
#include "tutorial/overlay/TutorialMarks.h"
#include "tutorial/overlay/TutorialMessageWindow.h"
#include "tutorial/overlay/TutorialPanel.h"
#include "tutorial/overlay/TutorialTargetFinders.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"
#include "tutorial/overlay/TutorialTown.h"
#include "tutorial/overlay/TutorialWatch.h"
#include "tutorial/recovery/TutorialRecoveryPointRegister.h"
#include "tutorial/tips/TipsPanel.h"
#include "ui/Hooks.h"

using namespace ZQ;
using namespace ZQ::Tutorial;

static void AddComponents() {
    auto& types = engine::The<engine::ComponentTypes>();
    types.Add<TutorialTargetReceiver, TutorialPanel, TutorialArrow, TutorialMask, TutorialWatch>();
    types.Add<TutorialMessageController, TutorialMessageWindow, TutorialMarks, TutorialMark>();
    types.Add<TutorialTargetSender, TutorialTargetSenderProductionSlot, TutorialTargetSenderProductionClose>();
    types
        .Add<TutorialTargetFinderInChildren, TutorialTargetFinderInChildrenCraft, TutorialTargetFinderInChildrenDressup,
             TutorialTargetFinderInChildrenProductionSlot, TutorialTargetFinderInChildrenIndex,
             TutorialTargetFinderInChildrenDeckCardList, TutorialTargetFinderInChildrenTask>();
    types.Add<TutorialRecoveryPointRegister, TutorialRecoveryPoint>();
    types.Add<TutorialMapCollider, TutorialTownController, TutorialMovie, TipsButton>();
    TemplatePaths::Add<TipsPanel>("Tips/TipsPanel");
}

// Asked anew each time, as it is null before the overlay has been made and again after
// DestroyReceiver. Callers must test it.
static Ref<TutorialTargetReceiver> Receiver() { return TutorialFlow::Instance().TargetReceiver; }

void RegisterTutorial() {
    AddComponents();
    // This only starts a task that waits for the player's record, so the overlay need not exist
    // when the call returns.
    engine::The<StartupHooks>().prepareLessons = [] { TutorialFlow::Instance().CreatetReceiver(); };
    engine::The<StartupHooks>().recoverLessons = [] { TutorialFlow::Instance().CheckTutorialRecovery(); };
    engine::The<UiHooks>().showTips = TipsPanel::Show;
    engine::The<UiHooks>().isTutorialHintShown = [] { return Receiver() && Receiver()->IsHintShown(); };
    // True only while there is an overlay and TS33_Story_End is not yet over. Without a receiver
    // the answer is false, whatever the step.
    engine::The<UiHooks>().areListsHeld = [] {
        return Receiver() && !TutorialManager::Instance().IsOverStep(ETutorialStep::TS33_Story_End);
    };
    engine::The<MyRoomHooks>().onItemControl = [](Node& confirmButton, bool isShown) {
        // The target is compared by address: the arrow follows this button only while the lesson
        // points at this very node, and other buttons leave it as it is.
        if (!TutorialManager::IsEndAllStep() && Receiver() && Receiver()->TargetObject() == &confirmButton)
            TutorialArrow::IsVisible().Set(isShown);
    };
    engine::The<CardHooks>().showTutorialDeckEffect = TutorialFlow::ShowDeckEffect;
    engine::The<ProgressionHooks>().onEndStory = TutorialFlow::OnEndStory;
}
