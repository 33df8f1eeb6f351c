// The actions that think of where to go next, and the little scenes at the places that a character visits.
#include "ai/fsm/FiniteStateMachine.h"
#include "master/CharacterRows.h"
#include "townsfolk/actions/MoveTarget.h"
#include "townsfolk/fsm/RoomUnitAI.h"
#include "townsfolk/fsm/UnitAction.h"
#include "townsfolk/furniture/FurnitureChoice.h"

namespace Graywick::AI::FSM {
namespace {

using engine::Random;
using engine::The;
using engine::Vec3;

// ---- roaming ----

// Looks for a target every now and then, and raises its condition when it has one.
class LoopMoveTargetAction : public UnitAction {
  public:
    LoopMoveTargetAction(Condition raised, float soonest, float latest)
        : condition(raised), mMinScaneInterval(soonest), mMaxScaneInterval(latest) {}

    // The wait is drawn anew on each entry, so a time left over from an earlier stay in the state
    // cannot trigger a search at once.
    void OnEnter() override { UnitAction::OnEnter(), Schedule(); }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        // The wait is measured on the scaled clock, so it stretches or stands still together with
        // the game's time.
        if (mNextScaneTime >= GameTime()) return;
        // The target is stored before the condition is raised, so whatever reacts to the condition
        // already finds the new position.
        if (const auto target = GetNextMoveTargetPos()) {
            mUnitCore->moveTargetPos = *target;
            SetCondition(condition, true);
        }
        // This also runs after a search that found nothing, so a failed search waits out another
        // interval and is not repeated in every update.
        Schedule();
    }

  protected:
    virtual std::optional<Vec3> GetNextMoveTargetPos() = 0;

  private:
    void Schedule() { mNextScaneTime = GameTime() + The<Random>().Range(mMinScaneInterval, mMaxScaneInterval); }

    Condition condition;
    float mMinScaneInterval, mMaxScaneInterval;
    double mNextScaneTime = 0;
};

// By chance it runs to a seat and sits down there; otherwise it walks to some piece of furniture.
struct LoopMoveTargetAtRoomAction : LoopMoveTargetAction {
    LoopMoveTargetAtRoomAction() : LoopMoveTargetAction(Condition::Run, 5, 20) {}

    // There are two ways out. A booked seat returns the point in front of it, and the base class
    // then stores that and raises Run. For a mere look at something, Walk() has already set the
    // target and its own condition, so the result stays empty and Run is not raised on top of it.
    std::optional<Vec3> GetNextMoveTargetPos() override {
        using namespace ZQ::FurnitureChoice;
        const auto brain = GO->Get<RoomUnitAI>();
        if (!brain) return {};
        // The filter also writes the row into the piece, for the loop below and for later readers.
        // Candidates() has gone through all rows before the loop starts, so a piece that fits
        // several rows is judged by the last of them.
        const auto seating = Candidates([](auto& piece, auto& action, bool isOfType) {
            if (isOfType) piece.MCharacterRoomAction = action;
            return isOfType;
        });
        for (const auto& piece : seating) {
            const auto& action = *piece->MCharacterRoomAction;
            // The integer range leaves out its upper end, so the roll is 0 to 999: a probability
            // of 300 passes 300 rolls in 1000, 0 passes none and 1000 passes all. Each entry rolls
            // for itself.
            if (action.action_type != Sit || The<Random>().Range(0, 1000) >= action.probability) continue;
            // Booking comes last because it takes the seat; a piece turned down by an earlier test
            // must not keep one occupied. When it fails, the search goes on with the next piece.
            if (!piece->IsSeatDownable() || !Book(*mUnitCore, *piece)) continue;
            brain->SetDownAndSitUp();
            return mUnitCore->Seat()->BeforeSitDownPos();
        }
        // A piece is listed once for each row of another type, which weights the choice. With
        // three rows, a piece that matches one of them is in the list twice, and one that matches
        // none is in it three times.
        const auto sights = Candidates([](auto&, auto&, bool isOfType) { return !isOfType; });
        if (!sights.empty()) brain->Walk(AnyOf(sights)->node->Position());
        return {};
    }
};

struct LoopMoveTargetAtTownAction : LoopMoveTargetAction {
    LoopMoveTargetAtTownAction() : LoopMoveTargetAction(Condition::Travel, 0.01f, 0.1f) {}

    void OnEnter() override {
        LoopMoveTargetAction::OnEnter();
        mUnitCore->conditionForMove = Condition::Travel;
        // The way points need mUnitCore, which is set in OnAwake, so they are made on the first
        // entry and then kept for later ones.
        if (!wayPoints) wayPoints.emplace(*mUnitCore);
    }
    std::optional<Vec3> GetNextMoveTargetPos() override {
        return wayPoints ? wayPoints->GetMoveTargetPos() : std::nullopt;
    }

    std::optional<ZQ::MoveTargetAtTown> wayPoints;
};

// ---- visits ----

// Sends the unit to the place where it has been least, and raises that place's condition when it is there.
class NextBuildingAction : public UnitAction {
  public:
    static constexpr int COMMON_WAITING_DURATION = 20;

    ParameterList Parameters() override {
        auto all = UnitAction::Parameters();
        all.insert({{"positions", &positions},
                    {"eulers", &eulers},
                    {"conditions", &conditions},
                    {"dialogs", &dialogs},
                    {"motions", &motions},
                    {"speeds", &speeds},
                    {"waittings", &waittings}});
        return all;
    }
    void OnAwake() override {
        UnitAction::OnAwake();
        // The number of positions decides how many places there are; these lists are padded or cut
        // to it, so that Visit() can index them without a check. Only speeds keeps its own length.
        const std::size_t count = positions.size();
        eulers.resize(count), dialogs.resize(count), motions.resize(count), waittings.resize(count);
        conditions.resize(count, int(Condition::NormalFun));
        while (mScoreList.size() < count) mScoreList.push_back(The<Random>().Range(0, 100));
    }
    void OnEnter() override { UnitAction::OnEnter(), mExitFrame = CurrentFrame() + COMMON_WAITING_DURATION; }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        if (CurrentFrame() > mExitFrame && !positions.empty())
            Visit(std::size_t(std::ranges::min_element(mScoreList) - mScoreList.begin()));
    }

  private:
    void Visit(std::size_t i) {
        // Starting scores lie between 0 and 99, so adding 100 puts a visited place behind all that
        // are still unvisited in this round. Scores of 30, 70 and 5 give the third place, then the
        // first, then the second, and at 130, 170 and 105 the third again.
        mScoreList[i] += 100;
        // The callback can run long after this call, so it holds the conditions, the character and
        // the angles themselves and does not reach back into this action. A condition that the
        // machine does not have is skipped.
        const auto place = finiteStateMachine->GetCondition(Condition(conditions[i]));
        const auto run = finiteStateMachine->GetCondition(Condition::Run);
        mUnitCore->MoveTo(positions[i], [place, run, character = GO, angles = eulers[i]] {
            if (place) place->value = true;
            if (run) run->value = false;
            character->SetRotation(engine::Quat::Euler(angles));
        });
        // NormalFunAction reads these four from the unit when it is entered, so they have to be
        // set before the machine changes to its state.
        mUnitCore->normalFunAnimation = motions[i];
        mUnitCore->normalFunCondition = Condition(conditions[i]);
        mUnitCore->normalFunDialog = dialogs[i];
        mUnitCore->normalFunWaiting = waittings[i];
        // A place without an entry goes at the speed the unit has by then. With three positions
        // and one speed, the second and third places inherit the first one's speed once that has
        // been visited.
        if (i < speeds.size()) mUnitCore->SetSpeed(speeds[i]);
    }

    // An entry a place. What is missing is empty, NormalFun, or the speed that the unit has.
    std::vector<Vec3> positions, eulers;
    std::vector<int> conditions, speeds, waittings;
    std::vector<std::string> dialogs, motions;
    std::vector<int> mScoreList;
    std::int64_t mExitFrame = 0;
};

// Plays what NextBuildingAction has chosen.
struct NormalFunAction : UnitAction {
    void OnEnter() override {
        UnitAction::OnEnter();
        // This replaces the step that the base OnEnter has just worked out, so it must come after
        // that call. A waiting of 3 ends the scene after 180 steps.
        mOneTimeExcuteTimeLong = CurrentFrame() + std::int64_t(mUnitCore->normalFunWaiting) * 60;
        // The base OnUpdate calls this again in each update until the state is left. The closing
        // motion is the opening one's name with "Un" in front, so "Jump" is ended by "UnJump".
        mOneTimeEventAction = [this] {
            SetCondition(mUnitCore->normalFunCondition, false);
            Motion("Un" + mUnitCore->normalFunAnimation);
        };
        Motion(mUnitCore->normalFunAnimation);
        Say(mUnitCore->normalFunDialog);
    }
};

// A place with a scene of its own.
class SightAction : public UnitAction {
  public:
    static constexpr int Duration = 120;
    SightAction(Condition place, std::string motion, bool speaks) : place(place), motion(motion), speaks(speaks) {}

    ParameterList Parameters() override {
        auto all = UnitAction::Parameters();
        all.insert({{"motionParam", &motionParam}, {"dialog", &dialog}});
        return all;
    }
    void OnEnter() override {
        UnitAction::OnEnter();
        mExitFrame = CurrentFrame() + Duration;
        Motion(motion);
        if (speaks) Say(dialog);
    }
    void OnUpdate() override {
        UnitAction::OnUpdate();
        // Entered at step 1000, the scene closes in the first update from step 1121 on, and the
        // closing repeats while the state lasts.
        if (CurrentFrame() <= mExitFrame) return;
        Motion("Un" + motion);
        SetCondition(place, false);
    }

  private:
    Condition place;
    std::string motion, dialog;
    std::string motionParam;  // accepted, and of no effect
    bool speaks;
    std::int64_t mExitFrame = 0;
};

}  // namespace

void AddRoamActions(FSMActionTypes& types) {
    using enum FiniteConditionConstant;
    types.Add<LoopMoveTargetAtRoomAction>("LoopMoveTargetAtRoomAction");
    types.Add<LoopMoveTargetAtTownAction>("LoopMoveTargetAtTownAction");
    types.Add<NextBuildingAction>("NextBuildingAction");
    types.Add<NormalFunAction>("NormalFunAction");
    // One class serves three places; the condition passed here is the one that the action clears
    // at its end. The names are the keys by which actions are created, so a changed name must also
    // be changed wherever it is asked for.
    types.Add<SightAction>("ParkAction", WrenfieldPark, "Jump", true);
    types.Add<SightAction>("MuseumeAction", Museume, "Jump", false);
    types.Add<SightAction>("ShrineAction", HollarinShrine, "HaveCamera", false);
}

}  // namespace Graywick::AI::FSM
