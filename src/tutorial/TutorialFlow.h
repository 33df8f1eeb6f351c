// Moves the lessons on: from step to step, through their stories and the registration, to the end. Where the player
// stands is the TutorialManager's to say, which comes before all features; this comes after them, and a restart forgets
// it.
#pragma once
#include "engine/scene/Node.h"
#include "frame/single/DataController.h"
#include "protocol/tutorial/TutorialManager.h"

namespace ZQ::Tutorial {

class TutorialRecoveryPointRegister;
class TutorialTargetReceiver;

class TutorialFlow : public Nuvo::DataController<TutorialFlow> {
  public:
    static constexpr int tutorialStoryId1 = 1, tutorialStoryId2 = 2, tutorialStoryId3 = 3;

    // Leaves the current step as the table says, at most once in a frame. Gives the new step.
    static int AdvanceNextStep();
    void AdvanceNextStep(bool isUpdateServer, bool isHideUI);
    bool HasAdvancedInThisFrame() const;
    // A mission's story has ended. False when the lessons are over.
    static bool OnEndStory();
    // Skips all that is left.
    void CompleteTutorialStep();
    // As soon as the player's record is there, one of the two is called, if there is one.
    static void TutorialEndCheck(Ref<Component> behaviour, std::function<void()> onEnd,
                                 std::function<void()> onNotEnd = nullptr);

    // Ends with the story, also when that cannot be played.
    Task<> PlayStory(int storyId, bool isFinishToDownload = false);
    void CallUserRegist();
    static void ShowDeckEffect();

    // ---- the overlay; none for a player who has the lessons behind them ----
    void CreatetReceiver();
    void DestroyReceiver();
    void HideUI();
    Ref<TutorialTargetReceiver> TargetReceiver;
    Ref<TutorialRecoveryPointRegister> RecoveryRegister;

    // ---- after a restart ----
    // Goes to where the broken-off lesson can go on, and has the server catch up with what it left undone.
    void CheckTutorialRecovery();
    bool isRecovery = false;  // until the player has been led back
    // The server's step, or a later one whose deed has reached the server although its report has not.
    ETutorialStep recoveredStep = ETutorialStep::TS_Start;
    enum class Repair { Done, Running, Failed };
    Repair repair = Repair::Done;

  private:
    void Finish();
    Task<> PlayLessonStory(int storyId);
    Task<> Register();
    Task<> CrCreateTutorialTargetReceiver();
    Task<> RunRepairs();

    std::int64_t lastAdvanceFrame = -1;
};

}  // namespace ZQ::Tutorial
