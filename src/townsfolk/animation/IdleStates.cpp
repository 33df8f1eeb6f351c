/*
 * Drives the animator's loop from idle to act and back. The standing idle has the chooser pick an
 * act, whose parameters lead to another state, and a state with isAutoNextState has the chooser
 * reset them. Both reach the chooser through the unit that is looked up when the state is entered,
 * and do nothing without it.
 */
#include "townsfolk/animation/IdleStates.h"

#include "master/DrawByWeight.h"
#include "master/RowsBy.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/animation/Reactions.h"

namespace ZQ {

using engine::Animator;

DESCRIBE_LAYOUT(NormalState, engine::StateBehaviour, FIELDS(isAutoNextState), ACTIONS())
DESCRIBE_LAYOUT(StandIdleState, NormalState, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(SitIdleState, NormalState, FIELDS(), ACTIONS())

void NormalState::OnStateEnter(Animator&) {
    mUnitCore = node->GetInParents<UnitCore>();
    armedAt = 0.5;
}

Ref<JHUnitAnimation> NormalState::Chooser() const { return mUnitCore ? mUnitCore->unitAnimationNew : nullptr; }

bool NormalState::HasPassed(const Animator& animator) {
    const double beyond = animator.NormalizedTime() - armedAt;
    if (beyond < 0) return false;
    // Armed at 0.5 and seen at 2.7, it goes to 3.5: loops skipped by a slow frame count once.
    armedAt += std::floor(beyond) + 1;
    return true;
}

void NormalState::OnStateUpdate(Animator& animator) {
    if (isAutoNextState && HasPassed(animator) && Chooser()) Chooser()->Reset();
}

void StandIdleState::OnStateEnter(Animator& animator) {
    NormalState::OnStateEnter(animator);
    armedAt = 1;
    if (!mUnitCore) return;
    const auto blend =
        DrawByWeight(*RowsBy<MCharacterBlendTree, &MCharacterBlendTree::m_character_id>(mUnitCore->unitId));
    if (!blend) return;
    animator.SetFloat("idle_X", float(blend->Pos_X));
    animator.SetFloat("pumo_idle_X", float(blend->Pos_X));
    animator.SetFloat("idle_Y", float(blend->Pos_Y));
    if (mUnitCore->characterReactionService) mUnitCore->characterReactionService->ReactionFinish();
}

void StandIdleState::OnStateUpdate(Animator& animator) {
    // The base update is not called, so isAutoNextState has no effect here.
    if (HasPassed(animator) && Chooser()) Chooser()->ExecuteAction();
}

void SitIdleState::OnStateEnter(Animator& animator) {
    NormalState::OnStateEnter(animator);
    if (animator.IsName("982002_sit_chair_idle") || animator.IsName("972002_sit_chair_idle"))
        animator.SetBool(animator.StateName(), true);
}

}  // namespace ZQ
