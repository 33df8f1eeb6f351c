// What the engine looks up for the commands.
#include "content/Res.h"
#include "engine/world/ParticleSystem.h"
#include "frame/log/GDebug.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/panel/KyaragekiPanel.h"
#include "story/drama/stage/StorySceneManager.h"

namespace ZQ {

using engine::Vec3;

// Guards the lists that are looked up by number: with five items 0 to 4 pass, -1 and 5 do not, and
// an empty list has no valid index.
template <class Items>
static bool IsAmong(int index, const Items& items) {
    return index >= 0 && std::size_t(index) < items.size();
}

Ref<Story::IStoryCharacter> StoryEngine::GetStoryCharacter(ECharacter characterId) const {
    GDebug::Trace.LogFormat("StoryEngine.GetStoryCharacter( {0} )", engine::NameOf(characterId));
    // Holds only the cast named in the drama's header, and is empty from Start until PrepareScene
    // has placed it.
    if (const auto found = currentCast.find(characterId); found != currentCast.end()) return found->second;
    GDebug::Error.LogFormat("Character not loaded: {0}", engine::NameOf(characterId));
    return nullptr;
}

std::string StoryEngine::GetString(int stringId) const {
    GDebug::Trace.LogFormat("StoryEngine.GetString( {0} )", stringId);
    if (IsAmong(stringId, RawStoryData.strings)) return RawStoryData.strings[std::size_t(stringId)];
    GDebug::Error.LogFormat("stringId is not available: {0}", stringId);
    // The caller cannot tell this from a stored line that is empty; only the log does.
    return {};
}

Vec3 StoryEngine::GetStoryPosition(int positionId) const {
    if (!currentScene)
        GDebug::Error.Log("GetStoryPosition called with no currentScene");
    else if (!IsAmong(positionId, currentScene->CharacterPositions))
        GDebug::Error.LogFormat("positionId is not available {0}", positionId);
    else
        return currentScene->CharacterPositions[std::size_t(positionId)]->Position();
    return {};
}

// Falls back on the main camera's present place where the scene, the index or the mark is missing,
// so a move to a bad mark aims at where that camera already is. The default vector is left for the
// case that there is no main camera either.
Vec3 StoryEngine::GetCameraPosition(int positionId) const {
    if (!currentScene)
        GDebug::Error.Log("GetCameraPosition called with no currentScene");
    else if (!IsAmong(positionId, currentScene->CameraPositions))
        GDebug::Error.LogFormat("positionId is not available: {0}", positionId);
    else if (const auto mark = currentScene->CameraPositions[std::size_t(positionId)])
        return mark->Position();
    else
        GDebug::Error.LogFormat("positionId is null transform: {0}", positionId);
    const auto camera = engine::Camera::Main();
    return camera ? camera->node->Position() : Vec3{};
}

Vec3 StoryEngine::GetStoryGridPosition(int h, int v) const {
    if (currentScene) return currentScene->GetStoryGridPosition(h, v);
    GDebug::Error.Log("GetStoryGridPosition called with no currentScene");
    return {};
}

// An empty list is told apart from a bad index only for the log; both give null.
Ref<Node> StoryEngine::GetChair(int chairIndex) const {
    if (!currentScene)
        GDebug::Error.Log("GetChair called with no current scene.");
    else if (currentScene->Chairs.empty())
        GDebug::Error.Log("current scene does not contain any chairs.");
    else if (!IsAmong(chairIndex, currentScene->Chairs))
        GDebug::Error.LogFormat("chairIndex is not available: {0}", chairIndex);
    else
        return currentScene->Chairs[std::size_t(chairIndex)];
    return nullptr;
}

Ref<Node> StoryEngine::GetStorySleepingNeliaBed() const {
    GDebug::Trace.Log("StoryEngine.GetStorySleepingNeliaBed()");
    // A backdrop without a bed gives null and a warning, where the other lookups log errors.
    if (currentScene && currentScene->SleepingNeliaBed) return currentScene->SleepingNeliaBed;
    GDebug::Warning.Log("SleepingNeliaBed not found");
    return nullptr;
}

// Null before a scene has been entered, or where the scene has no camera; PrepareScene then leaves
// out the fit to the screen.
Ref<engine::Camera> StoryEngine::SceneCamera() const { return currentScene ? currentScene->sceneCamera : nullptr; }

void StoryEngine::ShowLocation(const std::string& locationRename) const {
    // Needs the panel, which PrepareScene fetches before it reports success, and so before a
    // playback is built.
    uiPanel->ShowLocation(RawStoryData.header.area, locationRename);
}

Ref<engine::ParticleSystem> StoryEngine::CreateEffectParticles(EStoryCharacterEffect effect) {
    const std::string path = EFFECT_ROOT_PATH + Story::EnumExtensions::Name(effect) + ".prefab";
    const auto copy = Nuvo::Res::Instantiate(path);
    // Switched off before it is handed out, so that the caller can place it before it shows.
    if (copy) copy->SetActive(false);
    if (const auto particles = copy ? copy->Get<engine::ParticleSystem>() : nullptr) return particles;
    GDebug::Error.LogFormat("CreateEffectParticles Error. effect: {0}. particlePath: {1}.", engine::NameOf(effect),
                            path);
    return nullptr;
}

}  // namespace ZQ
