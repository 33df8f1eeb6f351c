// Rises in rank, for the screens that celebrate them.
#pragma once
#include <optional>

#include "frame/single/DataController.h"
#include "protocol/Records.h"
#include "protocol/ResourceRecords.h"

namespace ZQ {

struct RankRise {
    int From = 0, To = 0;
    std::vector<Rank::RankRewardResChange> Rewards;
};

// The rise that is being celebrated.
class RankUpDC : public Nuvo::DataController<RankUpDC>, public RankRise {
  public:
    // While the answer that raised the rank is the last one. The celebration waits for a mission's rewards, and until
    // the one before has been seen; a rise that comes before it has begun joins it.
    void Celebrate(int from, int to);

  private:
    Task<> Show();

    std::optional<RankRise> next;
};

}  // namespace ZQ
