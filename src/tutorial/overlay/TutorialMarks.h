// The whole course of the lessons stands in one layout, Prefabs/Tutorial/TutorialTargets, so that no screen has to know
// of it: a node for each step, with its sender or finder and the place where that belongs. When a step has come and
// the screens are at rest, a copy is put there, and again when that is lost with its cell or its screen.
#pragma once
#include "tutorial/overlay/TutorialTargetSender.h"

namespace ZQ::Tutorial {

enum class EBookState { Any, Open, Closed };
DESCRIBED_ENUM(EBookState)

// Says where the other component of its node belongs.
class TutorialMark final : public Component {
  public:
    std::string place;                  // as Screens::Find takes it; empty for a step that points at nothing
    EBookState book = EBookState::Any;  // how the step needs the hub's book
    DESCRIBED

  private:
    friend class TutorialMarks;
    Ref<Node> plantedOn;
};

class TutorialMarks final : public Component {
  public:
    void OnUpdate() override;
    DESCRIBED

  private:
    void PlantRecoveryPoints();
    void PlantStep(ETutorialStep step);
    bool IsPlanted();
    Ref<Node> PlaceFor(const TutorialMark& mark, const TutorialStepMarker& model) const;

    Ref<Node> marks;  // switched off, with all that it holds
    Ref<TutorialStepMarker> planted;
    ETutorialStep restingStep = ETutorialStep::TS_Error;
    double rested = 0;
};

}  // namespace ZQ::Tutorial
