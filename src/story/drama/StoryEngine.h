// Plays one character drama: loads its file, enters its backdrop, places the cast and lets the nodes play, by the
// reader's taps or by themselves. It also looks up for the commands what they act on. It is made on first use, outlives
// scenes, and goes with a restart.
#pragma once
#include <functional>
#include <map>
#include <string>

#include "engine/scene/Component.h"
#include "story/drama/RAW_StoryData.h"

namespace engine {
class Camera;
class ParticleSystem;
}  // namespace engine

namespace ZQ {

class KyaragekiPanel;
class StorySceneManager;
namespace Story {
class IStoryCharacter;
class StoryPlayback;
}  // namespace Story

class StoryEngine : public Component {
  public:
    static constexpr const char* EFFECT_ROOT_PATH = "Prefabs/Emotion/";
    static constexpr float TabletOrthographicSize = 4.99f;
    // A window that is narrower still shows as much of the width as one of this shape, on the stage and on the panel.
    static constexpr float NarrowestAspect = 1.25f;

    StoryEngine();
    ~StoryEngine() override;
    // None before the first drama.
    static Ref<StoryEngine> Instance();

    // Plays "Json/Story/<storyId>.json". True once the first node has started: onFinish then follows, after the last
    // one. False when it cannot be played; onError runs before that where the file does not exist.
    static Task<bool> Activate(std::string storyId, std::function<void()> onFinish,
                               std::function<void()> onError = nullptr);
    // Hides the drama panel, if there is one.
    static void HideUI();
    // The skip button: the current node is the last one.
    static void FinishStory();
    static bool IsAuto();
    static void SetIsAuto(bool isOn);

    // ---- for the commands; what is missing is logged, and gives a neutral value ----
    Ref<Story::IStoryCharacter> GetStoryCharacter(ECharacter characterId) const;
    std::string GetString(int stringId) const;
    engine::Vec3 GetStoryPosition(int positionId) const;
    engine::Vec3 GetCameraPosition(int positionId) const;
    engine::Vec3 GetStoryGridPosition(int h, int v) const;
    Ref<Node> GetChair(int chairIndex) const;
    Ref<Node> GetStorySleepingNeliaBed() const;
    Ref<engine::Camera> SceneCamera() const;
    Ref<StorySceneManager> Scene() const { return currentScene; }
    Ref<KyaragekiPanel> UIPanel() const { return uiPanel; }
    // The caption of the story's area, unless it is given another text.
    void ShowLocation(const std::string& locationRename = {}) const;
    // A new one, switched off.
    static Ref<engine::ParticleSystem> CreateEffectParticles(EStoryCharacterEffect effect);

    // How much further the camera has been zoomed out for this screen.
    float DiffOrthographicSize = 0;

    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;
    DESCRIBED

  private:
    Task<bool> Start(std::string storyId, std::function<void()> onFinish, std::function<void()> onError);
    Task<bool> PrepareScene();
    void FitCamera(float designSize);
    Task<> Play(std::string storyId, std::function<void()> onFinish);
    void Release();

    Story::RAW_StoryData RawStoryData;
    Ref<StorySceneManager> currentScene;
    std::map<ECharacter, Ref<Story::IStoryCharacter>> currentCast;
    Ref<KyaragekiPanel> uiPanel;
    std::unique_ptr<Story::StoryPlayback> playback;
    double nextTapAt = 0;
    bool hasHiddenHub = false;
};

}  // namespace ZQ
