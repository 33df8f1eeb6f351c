/*
 * Plays one story at a time, from its rows to the caller's callback. mPlay loads the rows, blocks
 * the back key and switches to the story scene. NextScenario then starts one scenario after
 * another, each calling it again when done, until Leave switches back and End clears the state and
 * calls the caller. The story counts as playing for as long as backKey is set.
 */
#include "story/StoryController.h"

#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "story/Arrives.h"
#include "story/drama/StoryEngine.h"
#include "story/scenario/CRevaneManager.h"
#include "story/title/StoryTitle.h"
#include "ui/Hooks.h"

namespace ZQ::Story {

void StoryController::Play(int mStoryId, Action onComp, Action onError, Action onStart) {
    Instance().mPlay(mStoryId, std::move(onComp), std::move(onError), std::move(onStart));
}

Task<bool> StoryController::PlayTask(int mStoryId) {
    return engine::FromCallback<bool>([mStoryId](engine::Callback<bool> end) {
        Play(
            mStoryId, [end] { end(true); }, [end] { end(false); });
    });
}

void StoryController::mPlay(int id, Action onComp, Action onFail, Action onStart) {
    GDebug::LogFormat("_mStoryId : {0}", id);
    // This check comes before any member is written, so the running story keeps its own callbacks
    // and place, and only the new caller is told.
    if (IsPlaying()) {
        GDebug::Warning.LogFormat("Story {0} is refused: story {1} is playing.", id, mStoryId);
        if (onFail) onFail();
        return;
    }
    onComplete = std::move(onComp);
    onError = std::move(onFail);
    mStoryId = id;
    Idx = 0;
    IsStoryAuto = false;
    // Missing rows end the story before the key, the music or the scene is touched, so there is
    // nothing to restore.
    if (!SetMaster()) return End(onError);

    backKey.emplace();
    auto& sounds = SoundCueManager::Instance();
    StartSoundName = sounds.BgmDataNow ? sounds.BgmDataNow->SoundName : "";
    sounds.StopBGM();
    Go(Enter(std::move(onStart)));
}

bool StoryController::SetMaster() {
    mStory = MasterDataManage::Get<MStory>(mStoryId);
    mStoryEpisode = mStory ? MasterDataManage::Get<MStoryEpisode>(mStory->m_story_episode_id) : nullptr;
    if (!mStoryEpisode) return false;
    mStoryScenarioList =
        Sorted(RowsBy<MStoryScenario, &MStoryScenario::m_story_id>(mStoryId), &MStoryScenario::order_index);
    if (mStoryScenarioList.empty()) {
        GDebug::Error.LogFormat("シナリオが存在しません\nMStoryId: {0}", mStoryId);
        return false;
    }
    GDebug::Important.LogFormat("{0}", mStoryScenarioList.size());
    return true;
}

Task<> StoryController::Enter(Action onStart) {
    SceneSwitch move(ESceneName::STORY);
    move.BlockHideLoading();
    if (onStart) move.OnStart(onStart);
    auto arrival = mStoryEpisode->is_original ? Arrives<IfStoryTitle>(move) : Arrives<StoryTitle>(move);
    // A switch that was given up leaves no story scene to return from, so this goes round Leave
    // and restores in place.
    if (!co_await arrival) {
        RestoreSurroundings();
        End(onError);
        co_return;
    }
    PanelController::ActiveLayer(false);
    NextScenario();
}

void StoryController::NextScenario() {
    const int count = int(mStoryScenarioList.size());
    // With two rows, Idx is 0 and then 1 for the scenarios; the third call finds 2 and completes
    // the story.
    if (Idx >= count) {
        GDebug::Log("!!!! Clear !!!!");
        return OnComplete();
    }
    const auto row = mStoryScenarioList[Idx];
    GDebug::Log("Story Scenario を読み込みました");
    GDebug::LogFormat("Scenario ID: {0}, Type: {1}, File: {2}, Name: {3}", row->id, engine::NameOf(row->scenario_type),
                      row->file_name, row->start_name);
    GDebug::LogFormat("Scenario Idx: {0}, RemReadNum: {1}", Idx, count - Idx - 1);
    // Moved on before the scenario starts, because its end calls this method again, which must
    // then find the next row.
    ++Idx;
    if (row->scenario_type == EScenarioType::Revane)
        CRevaneManager::Ins()
            .SetScenario(row->id)
            .OnComplete([] { Instance().NextScenario(); })
            .OnError([] { Instance().OnError(); })
            .Play();
    else if (row->scenario_type == EScenarioType::Chara)
        Go(PlayDrama(row->file_name));
    else
        OnError();
}

Task<> StoryController::PlayDrama(std::string fileName) {
    if (!co_await StoryEngine::Activate(
            fileName, [] { Instance().NextScenario(); }, nullptr))
        OnError();
}

void StoryController::OnComplete() { Go(Leave(onComplete)); }
void StoryController::OnError() { Go(Leave(onError)); }

Task<> StoryController::Leave(Action then) {
    // Only the first call gets through, so a late or repeated callback can't start a second return
    // or tell the caller twice.
    if (!IsPlaying() || std::exchange(isLeaving, true)) co_return;
    // Normally the layer and the music come back as the old scene starts. If that switch is given
    // up they are restored below, and the caller is still told through End.
    if (!co_await Arrives(SceneSwitch::Return().OnStart([] { Instance().RestoreSurroundings(); }))) {
        RestoreSurroundings();
        engine::The<UiHooks>().offerRestart();
    }
    StoryEngine::HideUI();
    End(then);
}

void StoryController::RestoreSurroundings() {
    PanelController::ActiveLayer(true);
    if (!StartSoundName.empty()) SoundCueManager::Instance().Play(StartSoundName);
}

// The caller may start the next story from its callback.
void StoryController::End(const Action& then) {
    // `then` may refer to onError itself, which the next line empties, so it is copied first.
    const Action call = then;
    onComplete = onError = nullptr;
    isLeaving = false;
    backKey.reset();
    if (call) call();
}

}  // namespace ZQ::Story
