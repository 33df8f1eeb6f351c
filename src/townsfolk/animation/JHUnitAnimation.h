// Decides what a character does next, and drives its animator. After each loop of its idle it makes a move or plays a
// motion drawn from its table, by turns; some of those motions are moves too, or lead to a seat or a bed.
#pragma once
#include <functional>
#include <memory>

#include "master/CharacterRows.h"
#include "master/Row.h"
#include "townsfolk/unit/UnitCore.h"

namespace engine {
class Animator;
}

namespace ZQ {

struct Company;

class JHUnitAnimation : public Component {
  public:
    static constexpr const char* StandIdle = "stand_idle_base";

    virtual bool isRoom() const { return false; }
    std::shared_ptr<Company> company;   // of its scene
    ELogicAction ExecuteLogicAction{};  // of the motion that was drawn last
    bool isMove = false;                // its last act was a move

    // The next act, unless it is still at one or its scene holds everybody still.
    void ExecuteAction();
    // Aborts what it is doing.
    void DeleteAllAction();
    // The same, and it gives up a seat that it has booked: nothing is left of its act.
    void LetGo();

    // ---- motions at once. `isForceChange`: the state begins anew, without waiting for a transition ----
    void ForcePlay(ELogicAction logicAction, bool isForceChange);
    void ForcePlay(const std::string& stateName, bool isForceChange);
    void ForcePlay(const Row<MAnimation>& row, bool isForceChange);
    void Play(const Row<MAnimation>& row);
    void ForcePlayStandIdle();
    void ForcePinched();
    void UnPinched();
    void ForceWalk();
    void ForceRun();
    void ForceUnWalk() { Reset(); }
    void ForceUnRun() { Reset(); }
    void ForceUseCard();
    void ForceMeet() { ForcePlay(ELogicAction::Meet, false); }
    void ForceUnMeet() { Reset(); }
    virtual void SitDown() {}
    virtual void UnSitDown() {}
    virtual void ForceSleep() {}
    virtual void ForceUnSleep() {}
    // All parameters as they were at first, but for the one that keeps it hanging from a finger, and the way in which
    // it is standing.
    void Reset();

    // ---- what it plays ----
    Row<MAnimation> GetMAnimationByELogicAction(ELogicAction logicAction, bool isLottery = false);
    Row<MAnimation> GetMAnimationByStateName(const std::string& stateName);
    // Whether the name of the clip that plays contains this one.
    bool CheckCurrentState(const std::string& stateName);
    // Seconds of the first clip whose name fits; 0 without one.
    float ClipLength(const std::function<bool(const std::string&)>& fits);

    // ---- its habits; times are seconds ----
    ELogicAction RandomWalkOrRun() const;
    float GetWalkTime() const;
    float GetRunTime() const;
    float GetSitDownTime() const;
    engine::Vec3 GetRandomStopEulerAngle() const;
    // It has its back to the player.
    bool IsInside() const;

    // ---- its voice ----
    void PlayFaceVoice(int faceId, int unitId);
    virtual bool IsPlayingVoice() const { return false; }

    // The character's row of the scene's table, or what the configuration has for everybody.
    virtual MCharacterMoveConfig MoveConfig() const = 0;

  protected:
    using Candidates = std::vector<Row<MCharacterAnimation>>;
    // The motions of its table that it may play here and now.
    virtual Candidates GetAnimations() const = 0;
    virtual const std::vector<int>& GetCharaEulerAngleRange() const = 0;
    static MCharacterMoveConfig DefaultMoveConfig(int walkWeight, int runWeight);
    UnitCore& Unit() const;

  private:
    void MoveTo(ELogicAction kind, std::optional<float> height);
    void PlayRandomAnimation();
    bool CarryOut(const MCharacterAnimation& candidate);
    const std::vector<Row<MAnimation>>& Animations();
    void SetParameters(const MAnimation& row);
    Ref<engine::Animator> FindAnimator() const;

    std::optional<std::vector<Row<MAnimation>>> animations;  // that suit the character
    std::string KeepAnimStateName;
};

}  // namespace ZQ
