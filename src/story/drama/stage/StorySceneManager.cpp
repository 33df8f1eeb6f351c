/*
 * Runs the stage of a drama: makes the cast, lights the set for a time of day, moves the camera
 * and swaps the stage for a release area. The builder of the scene fills in the street lights,
 * which must be there before SetStoryTime if their glass is to change. Glides share one tween, so
 * a new one ends the one before.
 */
#include "story/drama/stage/StorySceneManager.h"

#include "content/Res.h"
#include "engine/world/Camera.h"
#include "engine/world/Light.h"
#include "engine/world/MeshRenderer.h"
#include "frame/log/GDebug.h"
#include "protocol/UserService.h"
#include "story/drama/character/KyaragekiCharacter.h"

namespace ZQ {

using engine::Tween;
using engine::Vec3;

DESCRIBE_LAYOUT(StorySceneManager, Component,
                FIELDS(CameraPositions, CharacterPositions, Stage, MovementBasis, sceneCamera, light, GridTileSize,
                       morningLightColor, afternoonLightColor, eveningLightColor, nightLightColor,
                       morningLightIntensity, afternoonLightIntensity, eveningLightIntensity, nightLightIntensity,
                       morningSkyColor, afternoonSkyColor, eveningSkyColor, nightSkyColor),
                ACTIONS())

static constexpr const char* STREETLIGHT_DAY_TEXTURE_PATH =
    "_blddeco_model/Tex_Materials/zq_blddeco_0301_streetlight_AB_day_t.png";
static constexpr const char* STREETLIGHT_NIGHT_TEXTURE_PATH =
    "_blddeco_model/Tex_Materials/zq_blddeco_0301_streetlight_AB_night_t.png";
static constexpr const char* ReleaseAreaPath = "Prefabs/Kyarageki/zq_mcbg_00600_Release.prefab";

// ---- the cast ----

static int CostumeOf(const Story::StoryCharacterParams& entry) {
    // An entry can name its costume outright. Otherwise Nelia wears the one that UserService
    // holds, and everyone else gets costume 0.
    if (!entry.currentCostume) return entry.costumeId;
    return entry.characterId == ECharacter::NELIA ? UserService::Instance().NeliaCostumeId : 0;
}

Task<StorySceneManager::Cast> StorySceneManager::AddStoryCharacters(
    std::vector<Story::StoryCharacterParams> storyCast) {
    GDebug::Important.Log("AddStoryCharacters()");
    Cast cast;
    for (auto& entry : storyCast) {
        // Waits before every figure, the first included, so that the making is spread over frames.
        // If an id occurs twice, the later figure replaces the earlier.
        co_await engine::Frames{1};
        if (const auto made = Story::KyaragekiCharacter::Create(entry.characterId, CostumeOf(entry)))
            cast[entry.characterId] = made->node->Get<Story::IStoryCharacter>();
    }
    co_return cast;
}

Vec3 StorySceneManager::GetStoryGridPosition(int h, int v) const {
    // With the initial tile size, h = 2 and v = 1 give (-3.6, 0, 2.4), which MovementBasis then
    // turns into world space.
    return MovementBasis->ToWorld({-GridTileSize.x * float(h), 0, GridTileSize.y * float(v)});
}

// ---- the time of day ----

void StorySceneManager::SetStoryTime(EStoryTime time) {
    light->node->SetPosition({5, 5, 0});
    light->node->SetLocalRotation(engine::Quat::Euler({120, -30, 0}));
    const auto shine = [this](engine::Color color, float intensity, engine::Color sky, float lamps) {
        if (sceneCamera) sceneCamera->background = sky;
        light->color = color;
        light->intensity = intensity;
        light->lamps = lamps;
    };
    switch (time) {
        case EStoryTime::MORNING:
            shine(morningLightColor, morningLightIntensity, morningSkyColor, 0);
            break;
        case EStoryTime::AFTERNOON:
            shine(afternoonLightColor, afternoonLightIntensity, afternoonSkyColor, 0);
            break;
        case EStoryTime::EVENING:
            shine(eveningLightColor, eveningLightIntensity, eveningSkyColor, 0.3f);
            break;
        case EStoryTime::NIGHT:
            shine(nightLightColor, nightLightIntensity, nightSkyColor, 1);
            break;
    }
    // SetStreetLights reads the first lamp, so an empty list must not reach it. In the evening the
    // lamps value is 0.3, but the glass keeps its day texture.
    if (!StreetLights.empty()) SetStreetLights(time == EStoryTime::NIGHT);
}

void StorySceneManager::SetStreetLights(bool isNight) {
    const std::string path = isNight ? STREETLIGHT_NIGHT_TEXTURE_PATH : STREETLIGHT_DAY_TEXTURE_PATH;
    const auto texture = Nuvo::Res::Load<engine::Picture>(path);
    if (!texture) return GDebug::Error.Log("Coudln't find streetlight texture: " + path);
    const auto& first = StreetLights[0]->model.materials;
    const auto glass = engine::MakeMaterial(first.empty() || !first.back() ? engine::Material{} : *first.back());
    glass->picture = texture;
    // Each lamp gets this glass in as many slots as the first lamp has, and at least one. The
    // first round refills the very list that is being counted, but the count stays the same.
    for (auto& lamp : StreetLights) lamp->model.materials.assign(std::max<std::size_t>(first.size(), 1), glass);
}

// ---- the camera ----

Tween StorySceneManager::GlideCamera(Vec3 target, double seconds, engine::Ease easing) {
    // Two live tweens would both set the position. The new one starts from where the camera is
    // now, so a takeover does not jump.
    cameraMove.Kill();
    const Ref<Node> camera = sceneCamera->node;
    cameraMove = Tween::Of<Node, Vec3>(*camera, seconds, camera->Position(), target,
                                       [camera](Vec3 at) { camera->SetPosition(at); });
    return cameraMove.SetEase(easing);
}

static Task<> MoveCamera(Ref<StorySceneManager> scene, Vec3 target, double delay, double duration,
                         Story::SkipStream skipStream) {
    // Declared before the end step and so destroyed after it, which lets that step still kill the
    // glide.
    Tween glide;
    const Story::EndStep end([&] {
        // Killed first, or the glide could pull the camera away from the target again. The scene
        // is tested because it may have gone during a pause.
        glide.Kill();
        if (scene && scene->sceneCamera) scene->sceneCamera->node->SetPosition(target);
    });
    // No glide starts when the pause returns false; the end step then puts the camera at the
    // target.
    if (co_await Story::Pause(delay, skipStream.Listen()))
        glide = scene->GlideCamera(target, duration, engine::Ease::OutExpo);
    co_await Story::Pause(duration, skipStream.Listen());
}

Task<> StorySceneManager::MoveCameraTo(Vec3 target, double delay, double duration, Story::SkipStream skipStream) {
    GDebug::Trace.LogFormat("StorySceneManager.MoveCameraTo( ({0}, {1}, {2}) )", target.x, target.y, target.z);
    return MoveCamera(this, target, delay, duration, skipStream);
}

// ---- the release of a card ----

void StorySceneManager::PrepareReleaseArea() {
    // Made once and hung under the manager's own node, not under Stage, which ToggleReleaseArea
    // switches off while the area shows.
    if (!releaseArea) releaseArea = Nuvo::Res::Instantiate(ReleaseAreaPath, node);
    if (releaseArea) releaseArea->SetActive(false);
}

void StorySceneManager::ToggleReleaseArea(bool isActive) {
    if (releaseArea) releaseArea->SetActive(isActive);
    Stage->SetActive(!isActive);
}

}  // namespace ZQ
