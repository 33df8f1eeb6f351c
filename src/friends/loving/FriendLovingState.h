// Drives one gauge for one friend: it shows their affection as it is, or its rise by a like.
#pragma once
#include "ui/widgets/LovingGauge.h"

namespace ZQ::Friend {

class FriendLovingState : public Nuvo::UI::UIComponent {
  public:
    void SetLovingGaugeActive(bool isActive) { Gauge->node->SetActive(isActive); }
    void InitSetUpGauge(int rank, const std::string& friendId);
    // Both of them for a friend; for anybody else the gauge is hidden.
    void ShowIfFriend(const std::string& friendId);
    // Fills the bar from these points to those that the friend has now. At its end the dialog that holds the gauge
    // closes, and the rewards of a completed rank follow. At the top of the ladder nothing moves.
    void SetPrevLovingData(int rank, std::int64_t points, const std::string& friendId);

    void OnCreate() override;
    DESCRIBED

  private:
    void ShowTop();
    void ShowBand(int rank, std::int64_t from, std::int64_t to, bool isLocked);
    void RankStep();
    void ShowReward(int rank);

    Ref<LovingGauge> Gauge;
    std::string friendId;
    int prevLovingRank = 1;
    int rankUpCount = 0;  // ranks that the rise completes
};

}  // namespace ZQ::Friend
