// The earlier form of a character in a staged story; KyaragekiCharacter has taken its place. It acts only where a
// template attaches it. Its tweens last whole seconds, its waits the full time.
#pragma once
#include "engine/core/Tween.h"
#include "master/Enums.h"
#include "story/drama/DramaEnums.h"
#include "story/drama/Operation.h"

namespace engine {
class ParticleSystem;
}

namespace Graywick::AI {

class UnitAnimation;

class StoryUnit : public Component {
  public:
    using SkipStream = ZQ::Story::SkipStream;

    Ref<Node> GetGameObject() const { return node; }
    Task<> MoveTo(engine::Vec3 target, ZQ::MoveStyle moveStyle, double delay, double duration, SkipStream skipStream);
    Task<> RotateTo(float degrees, double delay, double duration, SkipStream skipStream);
    // Plays nothing.
    Task<> PlayMotion(ZQ::EStoryCharacterMotion motion, double delay, SkipStream skipStream, int loopCount);
    // Until the effect has died down; then it is destroyed.
    Task<> PlayEffect(Ref<engine::ParticleSystem> effect, engine::Vec2 screenOffset, double delay,
                      SkipStream skipStream);
    void SetExpression(int expressionId) {}

    void OnCreate() override;
    DESCRIBED

  private:
    void Request(std::string_view motion) const;

    Ref<UnitAnimation> mUnitAnimation;
    std::vector<engine::Tween> tweens;
};

}  // namespace Graywick::AI
