/*
 * Moves and turns a node with tweens and shows particle effects on it, as tasks that take a skip
 * stream. MoveTo and RotateTo prepare their steps and leave the timing to Timed. Their tweens
 * share one list, which the end of a move empties. Animations go through Request, which does
 * nothing if the node had no UnitAnimation at creation.
 */
#include "story/drama/character/StoryUnit.h"

#include "engine/world/ParticleSystem.h"
#include "frame/log/GDebug.h"
#include "story/drama/character/EffectOffset.h"
#include "townsfolk/unit/UnitAnimation.h"

namespace Graywick::AI {

using namespace engine;
using namespace ZQ::Story;

DESCRIBE_LAYOUT(StoryUnit, Component, FIELDS(), ACTIONS())

void StoryUnit::OnCreate() {
    GDebug::Warning.Log("StoryUnit is deprecated. Use KyaragekiCharacter instead");
    mUnitAnimation = node->Get<UnitAnimation>();
}

void StoryUnit::Request(std::string_view motion) const {
    if (mUnitAnimation) mUnitAnimation->Request(motion);
}

Task<> StoryUnit::MoveTo(Vec3 target, ZQ::MoveStyle moveStyle, double delay, double duration, SkipStream skipStream) {
    // The step runs later than the call, so it copies the arguments. The starting position is read
    // inside it and is therefore the one after the delay.
    const auto start = [=, this] {
        Request(moveStyle == ZQ::MoveStyle::Run ? "run" : "walk");
        // For a duration of 2.7 the tween takes 2 seconds but the step lasts 2.7, so the unit is
        // at its target before idle is requested. Below 1 the tween has no length.
        tweens.push_back(Tween::Of<Component, Vec3>(*this, std::floor(duration), node->Position(), target,
                                                    [this](Vec3 at) { node->SetPosition(at); }));
    };
    const auto end = [this] {
        Request("idle");
        // The list is emptied before the loop, so a tween added meanwhile cannot disturb it.
        // Tweens of a turn are completed here as well.
        for (auto& tween : std::exchange(tweens, {})) tween.Complete();
    };
    return Timed(node, delay, skipStream, {start, duration, end});
}

Task<> StoryUnit::RotateTo(float degrees, double delay, double duration, SkipStream skipStream) {
    GDebug::Important.LogFormat("RotateTo({0})", degrees);
    const auto start = [=, this] {
        // The angle is a final heading about the vertical axis, not an amount to add, and a tilt
        // the node had is turned away with it.
        const Quat from = node->LocalRotation(), to = Quat::Euler({0, degrees, 0});
        tweens.push_back(Tween::Of(*this, std::floor(duration),
                                   [=, this](float t) { node->SetLocalRotation(Quat::Slerp(from, to, t)); }));
        Request("idle");
    };
    return Timed(node, delay, skipStream, {start, duration, [this] { Request("idle"); }});
}

Task<> StoryUnit::PlayMotion(ZQ::EStoryCharacterMotion, double, SkipStream, int) {
    GDebug::Warning.Log("StoryUnit is deprecated. Use KyaragekiCharacter instead.");
    return Finished<>();
}

static Task<> Show(Ref<ParticleSystem> effect, Vec2 screenOffset, double delay, StoryUnit::SkipStream skipStream) {
    const Ref<Node> object = effect->node;
    // Set up before the first wait, so that the object is removed however this coroutine ends.
    const EndStep end([object] { Remove(object); });
    co_await Pause(delay, skipStream, object);
    // The object may have been destroyed during the delay.
    if (!IsThere(object)) co_return;
    // Worked out after the delay, so the offset fits the camera as it stands when the effect
    // appears.
    object->SetPosition(object->Position() + EffectOffset(*Camera::Main(), screenOffset));
    object->SetActive(true);
    effect->Play();
    co_await Until([effect, isSkipped = skipStream.Listen()] { return !effect || !effect->IsAlive() || isSkipped(); });
}

Task<> StoryUnit::PlayEffect(Ref<ParticleSystem> effect, Vec2 screenOffset, double delay, SkipStream skipStream) {
    // Done at the call and not after the delay: the effect hangs on the unit at once and moves
    // with it while waiting.
    effect->node->SetParent(*node, false);
    effect->node->SetLocalPosition({});
    return Show(effect, screenOffset, delay, skipStream);
}

}  // namespace Graywick::AI
