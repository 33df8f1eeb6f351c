/*
 * Chooses what a character does next and turns it into animator parameters and action components.
 * The idle state calls ExecuteAction, which switches between moving and a motion drawn from the
 * character's candidates; walking, running, sitting and sleeping become actions on the node, while
 * other motions only set parameters. The ForcePlay methods cut in by resetting the parameters
 * before they set those of the new row. Actions call back here for their times and stopping
 * angles, and for the Reset that takes the animator out of a motion.
 */
#include "townsfolk/animation/JHUnitAnimation.h"

#include "content/OtherLookups.h"
#include "engine/world/Animator.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "townsfolk/actions/MoveTarget.h"
#include "townsfolk/actions/SleepActions.h"
#include "townsfolk/actions/StrollActions.h"
#include "townsfolk/animation/JHFaceController.h"
#include "townsfolk/animation/Lottery.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/control/Company.h"
#include "townsfolk/unit/UnitAnimation.h"

namespace ZQ {

using namespace engine;
using Config::InGameConfig;
using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_ENUM(ELogicAction, Unknown, Walk, Run, Pinched, SitDown, Sleep, Meet, fitting01, fitting02, fitting03,
              fitting04)

UnitCore& JHUnitAnimation::Unit() const { return *node->Get<UnitCore>(); }

// ---- the next act ----

void JHUnitAnimation::ExecuteAction() {
    constexpr float FloorHeight = 0.02f;
    // While an action is on the node nothing new begins; the idle asks again after its next loop.
    if ((company && !company->isDragable) || node->Get<JHUnitAction>()) return;
    if (isMove)
        PlayRandomAnimation();
    else
        MoveTo(RandomWalkOrRun(), FloorHeight);
    // Flipped even when no target was found, so the next call tries a motion instead.
    isMove = !isMove;
}

void JHUnitAnimation::MoveTo(ELogicAction kind, std::optional<float> height) {
    const auto target = Unit().moveTarget->GetMoveTargetPos();
    if (!target) return;
    Unit().moveTargetPos = {target->x, height.value_or(target->y), target->z};
    JHStrollAction::Begin(*node, kind);
}

void JHUnitAnimation::PlayRandomAnimation() {
    for (auto candidates = GetAnimations();;) {
        const auto drawn = DrawLot(candidates);
        // A candidate that cannot be carried out is struck off and another is drawn, so the loop
        // ends at the latest when the list is empty.
        if (drawn == candidates.end() || CarryOut(**drawn)) return;
        candidates.erase(drawn);
    }
}

template <class Action>
static bool SetOut(UnitCore& unit, MoveTarget::Target target) {
    if (!target) return false;
    unit.moveTargetPos = *target;
    JHUnitAction::AddUnitAction<Action>(*unit.node);
    return true;
}

// False when there is no seat or bed for it.
bool JHUnitAnimation::CarryOut(const MCharacterAnimation& candidate) {
    const auto row = CsvClassExtensions::GetAnimation(candidate);
    if (!row) {
        GDebug::Error.Log("MAnimation not found. anim_name:" + candidate.anim_name);
        // Counts as carried out, so that no other motion is drawn in this turn.
        return true;
    }
    switch (ExecuteLogicAction = ELogicAction(row->logic_action)) {
        case ELogicAction::Walk:
        case ELogicAction::Run:
            MoveTo(ExecuteLogicAction, std::nullopt);
            return true;
        case ELogicAction::Pinched:
            // A pinch is started by ForcePinched and not by the lot, so drawing it does nothing.
            return true;
        case ELogicAction::SitDown:
            // The seat is booked while the target is asked for, so the action is added only for a
            // seat that is held.
            return SetOut<JHSitDownAction>(Unit(), Unit().moveTarget->GetSitDownTargetPos());
        case ELogicAction::Sleep:
            return SetOut<JHGoBedAction>(Unit(), Unit().moveTarget->GetBedTargetPos());
        default:
            SetParameters(*row);
            return true;
    }
}

// A walk that is aborted may want to turn round first; it gets no time for that.
void JHUnitAnimation::DeleteAllAction() {
    for (auto& action : node->GetAll<JHUnitAction>()) {
        // Cancel and not Exit, because the sitting actions add their next step on exit.
        if (!action->IsDying()) action->Cancel();
        // The qualified call bypasses the override in JHStrollAction, which would only start the
        // turn again.
        if (const auto move = dynamic_cast<JHMoveAction*>(action.Get()); move && !move->IsDying())
            move->JHMoveAction::Cancel();
        action->Destroy();
    }
}

void JHUnitAnimation::LetGo() {
    DeleteAllAction();
    // WakeUp does not give back the bed, so it is done here.
    Unit().SitUp();
}

// ---- motions at once ----

void JHUnitAnimation::ForcePlay(ELogicAction logicAction, bool isForceChange) {
    ForcePlay(GetMAnimationByELogicAction(logicAction), isForceChange);
}

void JHUnitAnimation::ForcePlay(const std::string& stateName, bool isForceChange) {
    ForcePlay(GetMAnimationByStateName(stateName), isForceChange);
}

void JHUnitAnimation::ForcePlay(const Row<MAnimation>& row, bool isForceChange) {
    if (!row) return;
    GDebug::Editor.LogFormat("ForcePlay - MCharacterId:{0}, ID:{1}, Name:{2}, LogicAction: {3}", Unit().unitId, row->id,
                             row->anim_name, NameOf(ELogicAction(row->logic_action)));
    Play(row);
    // Without isForceChange the animator gets to the motion by its own transitions; with it the
    // state is entered at once.
    if (const auto animator = isForceChange ? FindAnimator() : nullptr) animator->Play(row->anim_name);
}

void JHUnitAnimation::Play(const Row<MAnimation>& row) {
    // Old parameters go first, or the last motion could still be asked for beside the new one. A
    // null row leaves just the reset.
    Reset();
    if (row) SetParameters(*row);
}

void JHUnitAnimation::ForcePlayStandIdle() {
    Reset();
    if (const auto animator = FindAnimator()) animator->Play(StandIdle);
    Unit().StopMove();
    DeleteAllAction();
}

// The actions go first: a sleeper has no body to pose until it is awake.
void JHUnitAnimation::ForcePinched() {
    GDebug::Editor.Log("ForcePinched");
    LetGo();
    if (const auto pinched = GetMAnimationByELogicAction(ELogicAction::Pinched)) {
        // From here on Reset leaves the parameter of this name alone, so a later Reset does not
        // end the pinch.
        KeepAnimStateName = pinched->anim_name;
        ForcePlay(pinched, true);
    }
    Unit().StopMove();
    if (const auto face = node->Get<JHFaceController>()) face->PinchedFace();
}

void JHUnitAnimation::UnPinched() {
    // Cleared first, so that the Reset in ForcePlayStandIdle drops the pinch too.
    KeepAnimStateName.clear();
    ForcePlayStandIdle();
    if (const auto face = node->Get<JHFaceController>()) face->UnPinchedFace();
}

void JHUnitAnimation::ForceWalk() {
    isMove = true;
    ForcePlay(ELogicAction::Walk, false);
}

void JHUnitAnimation::ForceRun() {
    isMove = true;
    ForcePlay(ELogicAction::Run, false);
}

void JHUnitAnimation::ForceUseCard() {
    isMove = false;
    // Set directly, without a Reset. The number has at least two digits: unit 5 gives
    // 050971_use_card.
    if (const auto animator = FindAnimator()) animator->SetBool(Format("{0:D2}0971_use_card", Unit().unitId), true);
}

// ---- the animator ----

Ref<Animator> JHUnitAnimation::FindAnimator() const {
    const auto animator = Unit().unitAnimation->UnitAnimator();
    if (!animator) GDebug::Error.Log("Null Component _animator");
    return animator;
}

void JHUnitAnimation::Reset() {
    const auto animator = FindAnimator();
    if (!animator) return;
    animator->speed = 1;
    // What comes next is often chosen in the idle's first frame, and its way of standing must last until it is left.
    const bool isIdle = animator->IsName(StandIdle);
    // Each parameter returns to the value in the controller's list. Triggers are left out, as is
    // the one named by KeepAnimStateName.
    for (auto& parameter : animator->controller.parameters)
        if (parameter.type != ParameterType::Trigger && parameter.name != KeepAnimStateName &&
            !(isIdle && parameter.type == ParameterType::Float))
            animator->SetFloat(parameter.name, parameter.value);
}

static ParameterType TypeOf(const MAnimParameters& row, const Animator& animator) {
    // A row without a type of its own takes that of the animator's parameter of the same name;
    // with no such parameter its number is used as it stands.
    if (row.valueType < 1)
        for (auto& parameter : animator.controller.parameters)
            if (parameter.name == row.parameter_name) return parameter.type;
    return ParameterType(row.valueType);
}

void JHUnitAnimation::SetParameters(const MAnimation& row) {
    const auto animator = FindAnimator();
    if (!animator) return;
    for (auto& parameter : CsvClassExtensions::GetAnimParameters(row)) {
        const auto type = TypeOf(*parameter, *animator);
        const int value = parameter->parameter_value;
        // Floats are stored in thousandths: 1500 becomes 1.5.
        if (type == ParameterType::Float) animator->SetFloat(parameter->parameter_name, float(value) * 0.001f);
        if (type == ParameterType::Int) animator->SetInteger(parameter->parameter_name, value);
        if (type == ParameterType::Bool) animator->SetBool(parameter->parameter_name, value == 1);
    }
}

bool JHUnitAnimation::CheckCurrentState(const std::string& stateName) {
    const auto animator = FindAnimator();
    return animator && animator->ClipName().find(stateName) != std::string::npos;
}

float JHUnitAnimation::ClipLength(const std::function<bool(const std::string&)>& fits) {
    if (const auto animator = FindAnimator())
        for (auto& clip : animator->controller.clips)
            if (fits(clip.name)) return clip.length;
    return 0;
}

// ---- its rows ----

// People (1, 2) share the motions of no gender; other creatures (3, 4) have only their own.
const std::vector<Row<MAnimation>>& JHUnitAnimation::Animations() {
    // Read once and kept, so a unitId that changes later would not be noticed. Without a character
    // row the list is empty.
    if (!animations) {
        const auto character = IMasterDataManager::Get<MCharacter>(Unit().unitId);
        const int own = character ? character->motion_gender_type : 0;
        animations = IMasterDataManager::GetList<MAnimation>([own](const MAnimation& row) {
            const int type = CsvClassExtensions::GetGenderType(row);
            return own >= 1 && (type == own || (type == 0 && own <= 2));
        });
    }
    return *animations;
}

Row<MAnimation> JHUnitAnimation::GetMAnimationByStateName(const std::string& stateName) {
    for (auto& row : Animations())
        if (row->anim_name == stateName) return row;
    return nullptr;
}

// With isLottery the row is drawn from the character's own candidates that lead to this action.
// Otherwise, or when none of them does, it is the first matching row in table order.
Row<MAnimation> JHUnitAnimation::GetMAnimationByELogicAction(ELogicAction logicAction, bool isLottery) {
    const auto fits = [logicAction](const Row<MAnimation>& row) {
        return row && row->logic_action == int(logicAction);
    };
    if (isLottery) {
        auto candidates = GetAnimations();
        std::erase_if(candidates,
                      [&](auto& candidate) { return !fits(GetMAnimationByStateName(candidate->anim_name)); });
        if (const auto drawn = DrawLot(candidates); drawn != candidates.end())
            return GetMAnimationByStateName((*drawn)->anim_name);
    }
    const auto first = std::ranges::find_if(Animations(), fits);
    return first == Animations().end() ? nullptr : *first;
}

// ---- its habits ----

static float SecondsBetween(int least, int most) { return float(The<Random>().Range(least, most)) * 0.001f; }

// The times are in thousandths of a second here, and SecondsBetween converts them.
MCharacterMoveConfig JHUnitAnimation::DefaultMoveConfig(int walkWeight, int runWeight) {
    const auto& config = InGameConfig::Single();
    MCharacterMoveConfig row;
    row.walk_speed = config.charaWalkSpeed, row.run_speed = config.charaRunSpeed;
    row.walk_min_time = config.charaWalkTimeRange.at(0), row.walk_max_time = config.charaWalkTimeRange.at(1);
    row.run_min_time = config.charaRunTimeRange.at(0), row.run_max_time = config.charaRunTimeRange.at(1);
    row.walk_weight = walkWeight, row.run_weight = runWeight;
    return row;
}

ELogicAction JHUnitAnimation::RandomWalkOrRun() const {
    const auto row = MoveConfig();
    // Weights of 3 for the run and 7 for the walk make draws 0 to 2 a run. A run_weight of 0 makes
    // it walk.
    return The<Random>().Range(0, row.run_weight + row.walk_weight) < row.run_weight ? ELogicAction::Run
                                                                                     : ELogicAction::Walk;
}

float JHUnitAnimation::GetWalkTime() const {
    const auto row = MoveConfig();
    return SecondsBetween(row.walk_min_time, row.walk_max_time);
}

float JHUnitAnimation::GetRunTime() const {
    const auto row = MoveConfig();
    return SecondsBetween(row.run_min_time, row.run_max_time);
}

float JHUnitAnimation::GetSitDownTime() const {
    const auto& range = InGameConfig::Single().sitDownTimeRange;
    return SecondsBetween(range.at(0), range.at(1));
}

// Whole degrees about the upright axis, drawn from the same range that IsInside tests, so a
// finished turn needs no second one.
Vec3 JHUnitAnimation::GetRandomStopEulerAngle() const {
    const auto& range = GetCharaEulerAngleRange();
    return {0, float(The<Random>().Range(range.at(0), range.at(1))), 0};
}

// Counted from the range's beginning, so that a range may lie anywhere on the circle.
bool JHUnitAnimation::IsInside() const {
    // True when the heading lies outside the range. With 150 to 210, the middle is 180 and the
    // half 30: a heading of -170 differs by -350, which remainder makes 10, and gives false; a
    // heading of 0 differs by 180 and gives true. The small margin absorbs rounding at the edges.
    const auto& range = GetCharaEulerAngleRange();
    const float middle = float(range.at(0) + range.at(1)) / 2, half = float(range.at(1) - range.at(0)) / 2;
    return std::abs(std::remainder(node->Rotation().Euler().y - middle, 360.f)) > half + 0.01f;
}

void JHUnitAnimation::PlayFaceVoice(int faceId, int unitId) {
    if (company) company->faceVoiceController.PlayVoice(faceId, unitId);
}

}  // namespace ZQ
