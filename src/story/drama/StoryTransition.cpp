/*
 * Runs the loading wipe frame by frame. Showing wipes to white and then hides the story's UI;
 * hiding first waits, in one scene, for the scenario to load, then wipes to clear and switches the
 * node off.
 */
#include "story/drama/StoryTransition.h"

#include "engine/scene/Scenes.h"
#include "frame/SceneName.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/stage/WipeImage.h"

namespace ZQ {

using engine::The;

DESCRIBE_LAYOUT(StoryTransition, LongLoadingPanel, FIELDS(rawImage, speed), ACTIONS())

std::function<bool()>& StoryTransition::IsScenarioLoading() {
    struct Slot {
        std::function<bool()> isLoading = [] { return false; };
    };
    return The<Slot>().isLoading;
}

Task<> StoryTransition::OnShowTask() {
    node->SetActive(true);
    co_await Wipe(true);
    StoryEngine::HideUI();
}

Task<> StoryTransition::OnHideTask() {
    if (The<engine::Scenes>().ActiveName() == SceneName::GetSceneName(ESceneName::REVANE))
        while (IsScenarioLoading()()) co_await engine::Frames{1};
    co_await Wipe(false);
    node->SetActive(false);
}

Task<> StoryTransition::Wipe(bool toWhite) {
    const int mine = ++wipes;
    // At a speed of 1.15 a wipe takes about 0.87 seconds. A newer wipe raises the counter, which
    // stops this one at its next frame.
    for (float done = 0; wipes == mine; done += float(The<engine::Clock>().Delta()) * speed) {
        rawImage->Edge = std::clamp(toWhite ? done : 1 - done, 0.f, 1.f);
        rawImage->Progress = 1 - rawImage->Edge;
        // Tested after the clamped values are set, so a full wipe ends at exactly 0 or 1.
        if (done >= 1) break;
        co_await engine::Frames{1};
    }
}

}  // namespace ZQ
