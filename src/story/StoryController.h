// The one way to show a story: its scenarios in order, behind its title card, and then back to the scene and the music
// that the player came from.
//
//     StoryController::Play(mStoryId, [] { ... }, [] { ... });
//     const bool wasTold = co_await StoryController::PlayTask(mStoryId);
#pragma once
#include <functional>

#include "frame/single/DataController.h"
#include "master/Row.h"
#include "master/StoryRows.h"
#include "ui/scenes/BackKeyController.h"

namespace ZQ::Story {

class StoryController : public Nuvo::DataController<StoryController> {
  public:
    using Action = std::function<void()>;

    // Exactly one of `onComp` and `onError` runs, once the previous scene is back. A story that has no rows, or is
    // asked for while another one plays, gets its `onError` at once. `onStart` runs as the story's scene is entered.
    static void Play(int mStoryId, Action onComp = nullptr, Action onError = nullptr, Action onStart = nullptr);
    // Ends with whether every scenario has played.
    static Task<bool> PlayTask(int mStoryId);

    bool IsPlaying() const { return backKey.has_value(); }

    int mStoryId = 0;
    // The reader lets the text go on by itself. It holds from one scenario of a story to the next.
    bool IsStoryAuto = false;

  private:
    void mPlay(int id, Action onComp, Action onFail, Action onStart);
    bool SetMaster();
    Task<> Enter(Action onStart);
    void NextScenario();
    Task<> PlayDrama(std::string fileName);
    void OnComplete();
    void OnError();
    Task<> Leave(Action then);
    void RestoreSurroundings();
    void End(const Action& then);

    Row<MStory> mStory;
    Row<MStoryEpisode> mStoryEpisode;
    std::vector<Row<MStoryScenario>> mStoryScenarioList;
    int Idx = 0;                 // of the next scenario
    std::string StartSoundName;  // the music before the story
    Action onComplete, onError;
    bool isLeaving = false;
    // The screens below a story are only hidden: the key must not close them.
    std::optional<Nuvo::BackKeyController::Block> backKey;
};

}  // namespace ZQ::Story
