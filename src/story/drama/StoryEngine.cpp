/*
 * Runs one drama from its file to its end on a single engine object, which static functions reach
 * through Instance. Activate makes that object if needed and calls Start, which reads the file,
 * prepares the stage and builds the playback; Play then runs on its own and hands over to
 * onFinish. Taps and skips are passed on only while a playback exists, and resetting it ends the
 * drama. Release clears the playing flag and brings back a hub that was hidden.
 */
#include "story/drama/StoryEngine.h"

#include "ai/Hooks.h"
#include "content/Res.h"
#include "content/sound/SoundCueManager.h"
#include "engine/canvas/Control.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Pointer.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "frame/log/GDebug.h"
#include "story/Arrives.h"
#include "story/StoryController.h"
#include "story/drama/StoryPlayback.h"
#include "story/drama/StoryTransition.h"
#include "story/drama/panel/KyaragekiPanel.h"
#include "story/drama/stage/StorySceneManager.h"
#include "ui/hub/Hub.h"
#include "ui/widgets/Display.h"

namespace ZQ {

using engine::The;

DESCRIBE_LAYOUT(StoryEngine, Component, FIELDS(), ACTIONS())

static constexpr double TapInterval = 0.2;
static constexpr float MusicFade = 0.5f;
static constexpr double LongestCover = 10;

namespace {
struct Only {
    Ref<StoryEngine> instance;
};
}  // namespace

// ---- its life ----

StoryEngine::StoryEngine() = default;
StoryEngine::~StoryEngine() = default;

Ref<StoryEngine> StoryEngine::Instance() { return The<Only>().instance; }

void StoryEngine::OnCreate() {
    if (Instance()) {
        GDebug::Error.Log("StoryEngine instance already exists, self-destructing.");
        return node->Destroy();
    }
    The<Only>().instance = this;
    The<engine::Scenes>().Keep(*node);
}

void StoryEngine::OnDestroy() {
    // A surplus engine that OnCreate has turned away must not clear the flag of the one that
    // plays.
    if (Instance() != this) return;
    playback.reset();
    The<AiHooks>().StoryIsPlaying.Set(false);
}

// ---- loading ----

Task<bool> StoryEngine::Activate(std::string storyId, std::function<void()> onFinish, std::function<void()> onError) {
    GDebug::Important.Log("async StoryEngine.Activate( " + storyId + " )");
    if (!Instance()) The<engine::World>().Root().AddChild("StoryEngine").Add<StoryEngine>();
    return Instance()->Start(std::move(storyId), std::move(onFinish), std::move(onError));
}

Task<bool> StoryEngine::Start(std::string storyId, std::function<void()> onFinish, std::function<void()> onError) {
    The<AiHooks>().StoryIsPlaying.Set(true);
    playback.reset();
    currentCast.clear();
    const auto file = co_await Nuvo::Res::LoadTask<Nuvo::TextAsset>("Json/Story/" + storyId + ".json");
    try {
        if (file) {
            RawStoryData = Story::RAW_StoryData::Read(file->bytes);
            if (co_await PrepareScene()) playback = std::make_unique<Story::StoryPlayback>(RawStoryData.sequence);
        }
    } catch (const std::exception& e) {
        GDebug::Error.LogFormat("Story ID {0} cannot be played: {1}", storyId, e.what());
    }
    // Reached after a missing file, an unreadable one and a scene that was not entered; only the
    // first calls onError.
    if (!playback) {
        Release();
        if (!file) GDebug::Error.LogFormat("Story ID {0} doesn't exist.", storyId);
        if (!file && onError) onError();
        co_return false;
    }
    // The drama itself takes the loading screen down. A damaged one may not, and the skip button lies below.
    engine::After(*playback, LongestCover, [] { PanelController::HideLongLoading(); });
    Go(Play(storyId, std::move(onFinish)));
    GDebug::Important.Log("Finished Activate");
    co_return true;
}

// All of it happens behind the loading screen, which a command of the drama takes down.
Task<bool> StoryEngine::PrepareScene() {
    GDebug::Important.Log("StoryEngine.prepareScene()");
    // Stays true if an earlier drama hid the hub: when this one replaces it, the hub is already
    // off, and a plain assignment would forget to bring it back.
    hasHiddenHub |= The<HubHooks>().isPanelActive();
    The<HubHooks>().setPanelActive(false);
    const Story::StoryHeaderData header = RawStoryData.header;
    SceneSwitch backdrop(Story::EnumExtensions::SceneName(header.area));
    if (!co_await Story::Arrives<StoryTransition>(backdrop.OnDuplicate(true).BlockHideLoading())) co_return false;

    const auto manager = The<engine::World>().FindTagged(StorySceneManager::Tag);
    currentScene = manager ? manager->Get<StorySceneManager>() : nullptr;
    if (!currentScene) throw std::runtime_error("its backdrop has no scene manager");
    currentCast = co_await currentScene->AddStoryCharacters(header.cast);
    currentScene->SetStoryTime(header.time);
    // The new camera starts at its own size. A difference left from the last drama would be
    // subtracted from it in FitCamera.
    DiffOrthographicSize = 0;
    if (const auto camera = SceneCamera()) {
        const auto fit = [self = Instance(), designSize = camera->orthographicSize] {
            if (self) self->FitCamera(designSize);
        };
        fit();
        The<engine::Screen>().changed.Connect(*camera, fit);
    }
    uiPanel = co_await PanelController::ToggleTask<KyaragekiPanel>(true);
    co_return bool(uiPanel);
}

// A screen that is narrower than the design sees more in height, so that nobody stands outside it.
void StoryEngine::FitCamera(float designSize) {
    const auto camera = SceneCamera();
    if (!camera) return;
    const engine::Vec2 screen = The<engine::Screen>().Size();
    // Above 1 for a screen narrower than NarrowestAspect: 1000 by 1000 gives 1.25 and a size of
    // 4.99 * 1.25 = 6.2375, while 1600 by 1200 gives 0.9375 and leaves the size to the other
    // cases.
    const float narrowness = NarrowestAspect * screen.y / screen.x;
    float size = designSize;
    if (narrowness > 1)
        size = TabletOrthographicSize * narrowness;
    else if (Nuvo::Display::MatchWidthOrHeight() == 0)
        size = TabletOrthographicSize;
    // Takes the old difference off and puts the new one on, so a zoom made meanwhile survives a
    // resize. With a design size of 4 and an old difference of 0.99, a camera at 3.99 has a zoom
    // of 3; a new size of 6.2375 makes the difference 2.2375 and the camera 5.2375.
    const float zoom = camera->orthographicSize - std::exchange(DiffOrthographicSize, size - designSize);
    camera->orthographicSize = zoom + DiffOrthographicSize;
}

// ---- playing ----

Task<> StoryEngine::Play(std::string storyId, std::function<void()> onFinish) {
    try {
        co_await playback->Run();
        playback->FinishParallel();
    } catch (const engine::CutOffError&) {
        co_return;  // another drama has taken its place
    } catch (...) {
        // After a failure the steps below still run, so the hub returns and onFinish is called.
        engine::ReportFault("the drama " + storyId, std::current_exception());
    }
    GDebug::Important.Log("キャラ劇終了： " + storyId);
    Release();
    SoundCueManager::Instance().FadeOutBGM(MusicFade);
    engine::After(*playback, MusicFade, [this, onFinish] {
        // Copied out first, since the reset destroys the playback that this callback is tied to,
        // and may take the callback and its captures with it.
        const auto then = onFinish;
        playback.reset();
        if (then) then();
    });
}

// The hub comes back unseen: its layer is off until the story has returned.
void StoryEngine::Release() {
    The<AiHooks>().StoryIsPlaying.Set(false);
    // Exchanged, so that the hub is switched on once, and only if a drama had found it on.
    if (std::exchange(hasHiddenHub, false)) The<HubHooks>().setPanelActive(true);
}

// A finger that is lifted from the skip button or the auto switch is not the reader's tap.
static bool IsTap(const engine::Touch& touch) {
    if (touch.phase != engine::TouchPhase::Ended) return false;
    const auto hit = The<engine::Pointers>().Hit(touch.position);
    return !hit || !hit->GetInParents<engine::Control>();
}

void StoryEngine::OnUpdate() {
    const double now = The<engine::Clock>().Unscaled();
    // Unscaled time keeps the interval independent of the game's speed. Several fingers in one
    // frame make one advance, and a tap within 0.2 seconds of the last is dropped, not kept for
    // later.
    if (!playback || IsAuto() || now < nextTapAt || std::ranges::none_of(The<engine::Input>().Touches(), IsTap)) return;
    nextTapAt = now + TapInterval;
    playback->Advance();
}

bool StoryEngine::IsAuto() { return Story::StoryController::Instance().IsStoryAuto; }

void StoryEngine::SetIsAuto(bool isOn) {
    Story::StoryController::Instance().IsStoryAuto = isOn;
    if (const auto self = Instance(); self && self->playback) self->playback->SetAutoNext(isOn);
}

void StoryEngine::FinishStory() {
    if (const auto self = Instance(); self && self->playback) self->playback->Skip();
}

void StoryEngine::HideUI() {
    if (const auto self = Instance(); self && self->uiPanel && self->uiPanel->IsShow())
        PanelController::Toggle<KyaragekiPanel>(false);
}

}  // namespace ZQ
