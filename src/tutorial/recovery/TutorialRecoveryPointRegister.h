// After a restart every player begins in the room. This leads them back into their lesson: it points at the buttons
// that the lesson's step names, one after another, and goes when that is done.
#pragma once
#include <compare>
#include <map>
#include <optional>

#include "protocol/tutorial/TutorialStepData.h"
#include "tutorial/overlay/TutorialTargetSender.h"

namespace ZQ::Tutorial {

inline bool HasFlag(ETutorialRecoveryFlag set, ETutorialRecoveryFlag flag) {
    return (int(set) & int(flag)) == int(flag);
}

class TutorialRecoveryPointRegister final : public Component {
  public:
    static constexpr int RecoveryStoryId = 300100;

    struct RecoveryPointKey {
        ETutorialStep step;
        ETutorialRecoveryFlag flag;
        auto operator<=>(const RecoveryPointKey&) const = default;
    };
    void Regist(RecoveryPointKey key, Ref<Node> point) { recoveryPoints[key] = std::move(point); }
    Ref<Node> GetValue(RecoveryPointKey key) const;

    // Shows one hint. False when the overlay does not take it.
    bool SendFromRecoveryPoint(RecoveryPointKey key);
    static std::optional<TutorialTargetData> GetTutorialRecoverySendData(RecoveryPointKey key);
    void AdvanceNextInduction() { canAdvanceNextInduction = true; }

    void OnCreate() override;
    DESCRIBED

  private:
    Task<> CrRecoveryInduction();
    Task<> Guide(RecoveryPointKey key);

    std::map<RecoveryPointKey, Ref<Node>> recoveryPoints;
    bool isStarted = false, canAdvanceNextInduction = false;
};

// Makes its node known to the register, for every step that has its flag, and goes.
class TutorialRecoveryPoint final : public Component {
  public:
    ETutorialRecoveryFlag flag = ETutorialRecoveryFlag::None;
    void OnStart() override;
    DESCRIBED

  private:
    Task<> Regist();
};

// Shows one hint; its tap lets the guidance go on, and leaves the step as it is.
class TutorialRecoverySender final : public TutorialTargetSender {
  public:
    void OnUpdate() override {}
    bool CanSend() const override;
    void DestroyMe() override;
    bool IsHint() const override { return true; }
    DESCRIBED
};

}  // namespace ZQ::Tutorial
