// How far the player is in the first-play lessons. Nearly every feature asks before it acts.
#pragma once
#include "protocol/tutorial/TutorialStepData.h"

namespace ZQ::Tutorial {

// There are two answers: the server's step, which comes with the player's record, and the local one, which runs ahead
// of it between two reports. A question is answered with yes when either says so. The local step outlives a restart.
class TutorialManager {
  public:
    TutorialManager();
    static TutorialManager& Instance();

    static bool CanGetTutorialStep();  // the player's record is there
    static int TutorialStep();         // the server's step; 0 without a record

    static bool IsEndAllStep() { return IsOver(ETutorialStep::TS_End); }
    static bool IsOver(ETutorialStep defStep);
    static bool IsSame(ETutorialStep defStep);
    static bool IsInDeckEffectTutorialStep();
    static bool IsStoryPlayStep(ETutorialStep step);

    // The local step, tips included.
    ETutorialStep CurrentStep() const { return ETutorialStep(step); }
    bool IsSameStep(ETutorialStep defStep) const { return step == int(defStep); }
    bool IsOverStep(ETutorialStep defStep) const { return step >= int(defStep); }
    // Goes back only when forced.
    void SetStep(int newStep, bool force);

    const TutorialStepData& StepData() const { return tutorialStepData; }

    // The only card that the lesson about decks uses.
    static constexpr int DeckIllustrationMId = 330005;

  private:
    int step = 0;
    TutorialStepData tutorialStepData;
};

}  // namespace ZQ::Tutorial
