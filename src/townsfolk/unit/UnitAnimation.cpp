/*
 * Connects animator states that count their loops with the component that is asked about them. A
 * state behaviour reports to the UnitAnimation above it when its state is entered, and is kept
 * there by name. WaitForEnterBehaviour waits for that report and then sets the count, which the
 * behaviour checks in each update of its state.
 */
#include "townsfolk/unit/UnitAnimation.h"

#include "frame/log/GDebug.h"

namespace Graywick::AI {

DESCRIBE_LAYOUT(StateBehaviour, engine::StateBehaviour, FIELDS(stateName, maxCount), ACTIONS())
DESCRIBE_LAYOUT(UnitAnimation, Component, FIELDS(), ACTIONS(OnStateComplete))

void StateBehaviour::OnStateEnter(engine::Animator&) {
    if (const auto animation = node->GetInParents<UnitAnimation>()) animation->AddStateBehaviour(this);
}

void StateBehaviour::OnStateUpdate(engine::Animator& animator) {
    // With a count of 2, the normalized time must go past 2, that is two full plays. Counts below
    // 1 are not checked.
    if (maxCount < 1 || animator.NormalizedTime() <= maxCount) return;
    if (const auto animation = node->GetInParents<UnitAnimation>()) animation->ResetParameters();
    // Emptied before the call, so it fires once, and the callback may set a new one.
    if (onComplete) std::exchange(onComplete, nullptr)();
}

Ref<engine::Animator> UnitAnimation::UnitAnimator() {
    // Looked up again when the remembered animator is gone, for instance with a replaced model.
    if (!mAnimator || mAnimator->IsDying())
        mAnimator = node->GetInChildren<engine::Animator>(engine::Inactive::Include);
    return mAnimator;
}

UnitAnimation::StateInfo UnitAnimation::GetCurentStateInfo() {
    const auto animator = UnitAnimator();
    return animator ? StateInfo{animator->StateName(), animator->NormalizedTime(), animator->Length()} : StateInfo{};
}

void UnitAnimation::AddStateBehaviour(Ref<StateBehaviour> stateBehaviour) {
    auto& known = mStateBehaviourDic[stateBehaviour->stateName];
    // A living holder of the name stays; an empty entry, as the waiting below leaves behind, or a
    // dying one is filled.
    if (!known || known->IsDying()) known = stateBehaviour;
}

void UnitAnimation::OnStateComplete(const std::string& stateName) { GDebug::Log(stateName); }

// The name comes by value, because the task goes on over frames in which the caller's string may
// be gone.
Task<> UnitAnimation::WaitForEnterBehaviour(std::string motionCondition, int loopCount) {
    GDebug::Log("_WaitForEnterBehaviour");
    while (!mStateBehaviourDic[motionCondition]) co_await engine::Frames{1};
    const auto behaviour = mStateBehaviourDic[motionCondition];
    // Leaving the state sets this back to -1, so the count holds for one stay.
    behaviour->maxCount = loopCount;
    behaviour->onComplete = [] { GDebug::Log("StateBehaviour"); };
}

void UnitAnimation::Play(const std::string& motionCondition, int loopCount) {
    GDebug::Important.LogFormat("Play {0} with loopCount: {1}", motionCondition, loopCount);
}

}  // namespace Graywick::AI
