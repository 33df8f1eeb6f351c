// The latest rise in rank, for the screens that celebrate it.
#pragma once
#include "frame/single/DataController.h"
#include "protocol/Records.h"
#include "protocol/ResourceRecords.h"

namespace ZQ {

class RankUpDC : public Nuvo::DataController<RankUpDC> {
  public:
    // While the answer that raised the rank is the last one. The celebration waits for a mission's rewards; a rise that
    // comes before it has begun joins it.
    void Celebrate(int from, int to);

    int From = 0, To = 0;
    std::vector<Rank::RankRewardResChange> Rewards;

  private:
    Task<> Show();

    bool isWaiting = false;
};

}  // namespace ZQ
