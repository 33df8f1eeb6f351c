// The table of the lessons' steps: where the target of each is shown, and what leaving it brings about.
#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "frame/SceneName.h"
#include "protocol/tutorial/ETutorialStep.h"

namespace ZQ::Tutorial {

// What a restart in the middle of a lesson has to make good, and which places on the screen lead back into it.
enum class ETutorialRecoveryFlag {
    None = 0,
    Step = 1,   // go back to RecoveryStep
    Story = 2,  // play the recovery story
    Scene = 4,
    MapDraper = 8,
    MapHomecenter = 16,
    MenuSewing = 32,
    MenuCraft = 64,
    MenuDressup = 128,
    MenuPutFurniture = 256,
    MenuDeck = 512,
    PanelMakingCostume = 1024,
    PanelMakingFurniture = 2048,
};
DESCRIBED_ENUM(ETutorialRecoveryFlag)

class TutorialStepData {
  public:
    struct Element {
        ETutorialStep Step = ETutorialStep::TS_Completed;
        bool IsUpdateServer = false;  // leaving the step tells the server the new one
        bool IsHideUI = false;        // leaving it switches the overlay off
        ESceneName TargetScene = ESceneName::NELIA_ROOM;
        ETutorialRecoveryFlag RecoveryFlag = ETutorialRecoveryFlag::None;
        ETutorialStep RecoveryStep = ETutorialStep::TS_Completed;  // TS_Completed: stay
        int DiamondLimitCount = 0;                                 // the hub shows no more diamonds than that
        DESCRIBED
    };

    // From a CSV text whose first line names the members. Throws std::runtime_error at the first cell that does not
    // fit.
    static TutorialStepData Read(std::string_view csv);
    void Set(std::vector<Element> list) { elementList = std::move(list); }

    // None for TS_Completed, and for a number that is no step, such as one with tips on top.
    const Element* Find(ETutorialStep step) const;
    const Element* Find(int step) const;
    // All that have every bit of the flag.
    std::vector<Element> Find(ETutorialRecoveryFlag flag) const;

  private:
    std::vector<Element> elementList;
};

}  // namespace ZQ::Tutorial
