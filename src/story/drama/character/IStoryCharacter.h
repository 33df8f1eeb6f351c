// A member of the cast, as the commands see it. Times are seconds; the tasks are operations (see Operation.h).
#pragma once
#include "engine/core/Tween.h"
#include "master/Row.h"
#include "master/StoryRows.h"
#include "story/StoryEnums.h"
#include "story/drama/DramaEnums.h"
#include "story/drama/Operation.h"

namespace engine {
class ParticleSystem;
}

namespace ZQ::Story {

// How an effect is to be played.
struct EffectCue {
    static constexpr int Endless = 127;  // loops, in a node that waits for the reader
    EStoryCharacterEffect kind{};
    engine::Vec2 screenOffset;  // canvas units
    double delay = 0;
    int loopCount = 0;
    std::function<bool()> isAutoNext;  // whether its node goes on by itself
};

class IStoryCharacter {
  public:
    virtual Task<> MoveTo(engine::Vec3 target, MoveStyle moveStyle, double delay, double duration,
                          SkipStream skipStream = {}, engine::Ease easing = engine::Ease::Linear) = 0;
    // About the vertical axis, the shorter way.
    virtual Task<> RotateTo(float degrees, double delay, double duration, SkipStream skipStream = {}) = 0;
    // One that loops is only started. One that cannot be played is logged, and ends at once.
    virtual Task<> PlayMotion(EStoryCharacterMotion motion, double delay = 0, SkipStream skipStream = {},
                              int loopCount = 0, bool isRestoreToIdle = true) = 0;
    // None for the idles, the scripted motions, and those that it does not know.
    virtual Row<MKyaragekiMotion> GetMotionData(EStoryCharacterMotion motion) const = 0;
    // Takes the effect over, and destroys it at the end.
    virtual Task<> PlayEffect(Ref<engine::ParticleSystem> effect, EffectCue cue, SkipStream skipStream) = 0;
    // Shifts it onto a seat while its shadow fades out, or off one while the shadow fades in.
    virtual Task<> ShitMotionAssist(bool isFadeIn, engine::Vec3 target, double delay, double duration,
                                    SkipStream skipStream = {}) = 0;
    virtual Ref<Node> GetGameObject() const = 0;
    virtual void SetExpression(EStoryCharacterFace face) = 0;

  protected:
    ~IStoryCharacter() = default;
};

}  // namespace ZQ::Story
