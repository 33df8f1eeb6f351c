// The backdrop of a drama: its marked places, its light, its camera, and the grid on which the cast moves. The camera
// looks against z, so a figure that is not turned faces the reader, and steps to the right run against x.
#pragma once
#include <map>

#include "engine/core/Tween.h"
#include "story/drama/Operation.h"
#include "story/drama/RAW_StoryData.h"

namespace engine {
class Camera;
class Light;
class MeshRenderer;
}  // namespace engine

namespace ZQ {

namespace Story {
class IStoryCharacter;
}

class StorySceneManager : public Component {
  public:
    static constexpr const char* Tag = "STORY_SCENE_MANAGER";
    using Cast = std::map<ECharacter, Ref<Story::IStoryCharacter>>;

    // One in each frame. Whoever has no model is left out.
    Task<Cast> AddStoryCharacters(std::vector<Story::StoryCharacterParams> storyCast);
    void SetStoryTime(EStoryTime time);
    engine::Vec3 GetStoryGridPosition(int h, int v) const;

    // Takes the camera over from a move that is still under way.
    engine::Tween GlideCamera(engine::Vec3 target, double seconds, engine::Ease easing);
    // However it ends, the camera is at the target afterwards.
    Task<> MoveCameraTo(engine::Vec3 target, double delay, double duration, Story::SkipStream skipStream);

    // The backdrop of a card's release: made hidden, and shown in place of the stage.
    void PrepareReleaseArea();
    void ToggleReleaseArea(bool isActive);

    std::vector<Ref<Node>> CameraPositions, CharacterPositions, Chairs;
    std::vector<Ref<engine::MeshRenderer>> StreetLights;
    Ref<Node> Stage, MovementBasis, SleepingNeliaBed;
    Ref<engine::Camera> sceneCamera;
    Ref<engine::Light> light;
    engine::Vec2 GridTileSize{1.8f, 2.4f};
    engine::Color morningLightColor, afternoonLightColor, eveningLightColor, nightLightColor;
    engine::Color morningSkyColor, afternoonSkyColor, eveningSkyColor, nightSkyColor;
    float morningLightIntensity = 1, afternoonLightIntensity = 1, eveningLightIntensity = 1, nightLightIntensity = 1;
    DESCRIBED

  private:
    void SetStreetLights(bool isNight);

    Ref<Node> releaseArea;
    engine::Tween cameraMove;
};

}  // namespace ZQ
