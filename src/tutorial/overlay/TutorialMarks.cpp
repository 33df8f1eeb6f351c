/*
 * Watches, frame by frame, how long the screens have rested in the current step, and then puts a
 * copy of that step's model where its mark says. During a recovery it plants the recovery points
 * instead, without the wait for a rest. Otherwise IsPlanted first checks whether the last copy
 * still serves, and PlantStep runs when it does not. The fields restingStep, rested and planted
 * carry this from one frame to the next.
 */
#include "tutorial/overlay/TutorialMarks.h"

#include "engine/core/Clock.h"
#include "menu/hub/ZQMainMenuPanel.h"
#include "tutorial/TutorialFlow.h"
#include "tutorial/overlay/Screens.h"
#include "tutorial/overlay/TutorialTargetFinders.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"
#include "tutorial/recovery/TutorialRecoveryPointRegister.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Tutorial {

using engine::Inactive;

static constexpr float ShortestRest = 0.3f;  // seconds for which the screens must have stood still

DESCRIBE_ENUM(EBookState, Any, Open, Closed)
DESCRIBE_LAYOUT(TutorialMark, Component, FIELDS(place, book), ACTIONS())
DESCRIBE_LAYOUT(TutorialMarks, Component, FIELDS(marks), ACTIONS())

// With all that its class has described of itself.
static Component* CopyOnto(Node& place, Component& model) {
    // A layout lists the fields of its own class, with offsets from that class's part of the
    // object. So the loop climbs the bases and shifts both pointers with toBase at each turn; the
    // type without a toBase ends it and is not copied.
    const auto fill = [&](Component& copy) {
        void *to = copy.Described(), *from = model.Described();
        for (auto* type = &model.Type(); type->toBase; type = type->base) {
            for (auto& field : type->fields)
                field.type->copy(static_cast<char*>(to) + field.offset, static_cast<char*>(from) + field.offset);
            to = type->toBase(to);
            from = type->toBase(from);
        }
    };
    return place.Add(model.Class(), fill).Get();
}

// False while it has yet to move.
static bool SetBook(EBookState wanted) {
    // Without a hub there is no book to move, so the step is not held up.
    const auto hub = PanelController::Get<ZQMainMenuPanel>();
    if (!hub || wanted == EBookState::Any) return true;
    if ((hub->State() == MenuState::BookOpen) == (wanted == EBookState::Open)) return true;
    hub->ToggleBookpanel();
    return false;
}

void TutorialMarks::OnUpdate() {
    const auto& flow = TutorialFlow::Instance();
    const ETutorialStep step = TutorialManager::Instance().CurrentStep();
    const bool isResting =
        Screens::IsInLessonScene() && Screens::IsAtRest() && flow.repair == TutorialFlow::Repair::Done;
    // The exchange has to run even while the screens move: IsPlanted relies on restingStep being
    // the step of this frame. A new step starts again with no rest.
    const bool isSameStep = std::exchange(restingStep, step) == step;
    rested = isResting && isSameStep ? rested + engine::The<engine::Clock>().UnscaledDelta() : 0;
    if (!isResting) return;
    if (flow.isRecovery)
        PlantRecoveryPoints();
    else if (!IsPlanted())
        PlantStep(step);
}

void TutorialMarks::PlantRecoveryPoints() {
    for (auto& model : marks->GetAllInChildren<TutorialRecoveryPoint>(Inactive::Include)) {
        const auto mark = model->node->Get<TutorialMark>();
        if (mark->plantedOn) continue;
        if (const auto places = Screens::Find(mark->place); !places.empty())
            CopyOnto(*(mark->plantedOn = places.front()), *model);
    }
}

// One whose node has been switched off is given up.
bool TutorialMarks::IsPlanted() {
    if (!planted || planted->IsDying()) return false;
    // A copy that the receiver holds as its target is withdrawn through the receiver; otherwise it
    // is destroyed directly. False then lets OnUpdate plant anew in the same frame.
    if (planted->IsActive() && planted->sendData.step == restingStep) return true;
    const auto receiver = TutorialFlow::Instance().TargetReceiver;
    if (receiver->CurrentTargetSender().Get() == planted.Get())
        receiver->Withdraw();
    else
        planted->Destroy();
    return false;
}

void TutorialMarks::PlantStep(ETutorialStep step) {
    for (auto& model : marks->GetAllInChildren<TutorialStepMarker>(Inactive::Include)) {
        if (model->sendData.step != step || !TutorialTargetSender::IsTargetScene(step)) continue;
        const auto mark = model->node->Get<TutorialMark>();
        // Having to move the book takes back the rest gathered so far, so the copy waits until the
        // screens have settled again. With a delay of 0.1 the rest must reach 0.3 seconds, with a
        // delay of 1 a full second.
        if (!SetBook(mark->book)) rested = 0;
        const bool hasRested = rested >= std::max(ShortestRest, TutorialTargetSender::DelayOf(step));
        const auto place = hasRested ? PlaceFor(*mark, *model) : nullptr;
        if (!place) continue;
        planted = static_cast<TutorialStepMarker*>(CopyOnto(*place, *model));
        // A finder destroys itself once it has sent, so planted moves on to the sender that it
        // added. Without this the step would look lost and be planted again.
        if (auto* finder = dynamic_cast<TutorialTargetFinderInChildren*>(planted.Get()))
            finder->found.Connect(*this, [this](Ref<TutorialTargetSender> sender) { planted = sender; });
    }
}

Ref<Node> TutorialMarks::PlaceFor(const TutorialMark& mark, const TutorialStepMarker& model) const {
    if (mark.place.empty()) return node;
    // A finder stands on a container and looks for the real target inside, so the container itself
    // need not be reachable by a finger.
    const bool isContainer = dynamic_cast<const TutorialTargetFinderInChildren*>(&model);
    for (auto& place : Screens::Find(mark.place))
        if (isContainer || Screens::IsReachable(*place)) return place;
    return nullptr;
}

}  // namespace ZQ::Tutorial
