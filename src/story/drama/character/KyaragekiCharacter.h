// One figure on the stage of a drama. Its motions are triggers of its animator, which the master tables name; a trigger
// holds until it is reset, and without any the figure stands idle.
#pragma once
#include <map>

#include "engine/scene/Component.h"
#include "story/drama/character/IStoryCharacter.h"

namespace engine {
class Animator;
class MeshRenderer;
}  // namespace engine

namespace ZQ::Story {

class KyaragekiCharacter final : public Component, public IStoryCharacter {
  public:
    static constexpr const char* CLEAR_IDLE_TRIGGER = "CLEAR_IDLE";

    // Builds the motion tables.
    static void Init();
    // Standing idle; in its everyday clothes for a costume below 1. None when its model cannot be loaded.
    static Ref<KyaragekiCharacter> Create(ECharacter character, int costumeId);

    Task<> MoveTo(engine::Vec3 target, MoveStyle moveStyle, double delay, double duration, SkipStream skipStream,
                  engine::Ease easing) override;
    Task<> RotateTo(float degrees, double delay, double duration, SkipStream skipStream) override;
    Task<> PlayMotion(EStoryCharacterMotion wanted, double delay, SkipStream skipStream, int loopCount,
                      bool isRestoreToIdle) override;
    Row<MKyaragekiMotion> GetMotionData(EStoryCharacterMotion wanted) const override;
    Task<> PlayEffect(Ref<engine::ParticleSystem> effect, EffectCue cue, SkipStream skipStream) override;
    Task<> ShitMotionAssist(bool isFadeIn, engine::Vec3 target, double delay, double duration,
                            SkipStream skipStream) override;
    Ref<Node> GetGameObject() const override { return node; }
    void SetExpression(EStoryCharacterFace face) override;

    // At once.
    void SetMotion(EStoryCharacterMotion wanted);
    void SetTrigger(const std::string& trigger, bool isSet);
    std::string CurrentClipName() const;
    ECharacter Character() const { return character; }
    DESCRIBED

  private:
    void SetCharacter(ECharacter who);
    void SetIdleTrigger(std::string trigger);
    void RestoreIdle();
    void CleanTriggers();
    engine::Tween Glide(engine::Vec3 target, double seconds, engine::Ease easing);
    engine::Tween SeatAssist(bool isFadeIn, engine::Vec3 target);

    ECharacter character{};
    EStoryCharacterMotion motion{};
    std::string idleMotionTrigger;  // what it returns to in place of standing: sitting on a chair, or on the ground
    std::vector<std::string> setTriggers;
    std::map<EStoryCharacterMotion, int> runningMoves;
    Ref<engine::Animator> animator;
    Ref<engine::MeshRenderer> shadow;
    float shadowAlpha = 0;  // its full one
};

}  // namespace ZQ::Story
