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
    static bool IsEnd(int step) { return step >= int(ETutorialStep::TS_End); }
    static bool IsOver(ETutorialStep defStep);
    static bool IsSame(ETutorialStep defStep);
    static bool IsInDeckEffectTutorialStep();
    static bool IsStoryPlayStep(ETutorialStep step);
    static bool IsStoryPlayStep(int step) { return IsStoryPlayStep(ETutorialStep(step)); }

    // The player has signed in. Whoever played on this device before may have been further, so the local step begins
    // anew from the server's.
    static void InitStep(int step) { Instance().step = step; }

    // Sets the local step and reports it; `onCompleted` runs when the server has taken it.
    static void InitStepWithServer(int step, std::function<void()> onCompleted = nullptr);
    static void InitStepWithServer(ETutorialStep step, std::function<void()> onCompleted = nullptr) {
        InitStepWithServer(int(step), std::move(onCompleted));
    }

    // The local step, tips included.
    ETutorialStep CurrentStep() const { return ETutorialStep(step); }
    bool IsSameStep(ETutorialStep defStep) const { return step == int(defStep); }
    bool IsOverStep(ETutorialStep defStep) const { return step >= int(defStep); }
    // Goes back only when forced.
    void SetStep(int newStep, bool force);

    const TutorialStepData& StepData() const { return tutorialStepData; }
    // None for a step without settings.
    const TutorialStepData::Element* GetStepData(ETutorialStep defStep) const { return tutorialStepData.Find(defStep); }
    std::vector<TutorialStepData::Element> GetStepDatas(ETutorialRecoveryFlag flag) const {
        return tutorialStepData.Find(flag);
    }
    // What leaving the step brings about.
    bool IsUpdateServer(int step) const;
    bool IsHideUI(int step) const;

    // The only card that the lesson about decks uses.
    static constexpr int DeckIllustrationMId = 330005;

  private:
    int step = 0;
    TutorialStepData tutorialStepData;
};

}  // namespace ZQ::Tutorial

// The same questions, asked of a step.
namespace EnumExtension {

inline bool IsSame(ETutorialStep self, int step) { return step == int(self); }
inline bool IsOver(ETutorialStep self, int step) { return step >= int(self); }
inline const ZQ::Tutorial::TutorialStepData::Element* GetStepData(ETutorialStep self) {
    return ZQ::Tutorial::TutorialManager::Instance().GetStepData(self);
}

}  // namespace EnumExtension
