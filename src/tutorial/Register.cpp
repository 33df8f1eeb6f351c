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

static Ref<TutorialTargetReceiver> Receiver() { return TutorialFlow::Instance().TargetReceiver; }

void RegisterTutorial() {
    AddComponents();
    StartupSlots().prepareLessons = [] { TutorialFlow::Instance().CreatetReceiver(); };
    StartupSlots().recoverLessons = [] { TutorialFlow::Instance().CheckTutorialRecovery(); };
    UiSlots().showTips = TipsPanel::Show;
    UiSlots().isTutorialHintShown = [] { return Receiver() && Receiver()->IsHintShown(); };
    UiSlots().areListsHeld = [] {
        return Receiver() && !TutorialManager::Instance().IsOverStep(ETutorialStep::TS33_Story_End);
    };
    MyRoomSlots().onItemControl = [](Node& confirmButton, bool isShown) {
        if (!TutorialManager::IsEndAllStep() && Receiver() && Receiver()->TargetObject() == &confirmButton)
            TutorialArrow::IsVisible().Set(isShown);
    };
    CardSlots().showTutorialDeckEffect = TutorialFlow::ShowDeckEffect;
    ProgressionSlots().onEndStory = TutorialFlow::OnEndStory;
}
