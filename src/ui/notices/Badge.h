// Marks on buttons: something is waiting there. All of them follow from the player's state, and are counted anew after
// each answer and when a production is due.
#pragma once
#include <map>

#include "frame/single/DataController.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

enum class EBadge {
    ProductionFinishedCooking = 1,
    ProductionFinishedCraft = 2,
    ProductionFinishedCostume = 3,
    Divination = 4,
    Mission = 5,
    Present = 6,
    Trophy = 7,
    Information = 8,
    ManufactureFinished = 9,
};
DESCRIBED_ENUM(EBadge)

class BadgeBroadcaster : public Nuvo::DataController<BadgeBroadcaster> {
  public:
    BadgeBroadcaster();
    // How many things wait there; 0 as long as nobody knows.
    Observable<int>& Count(EBadge badge) { return counts[badge]; }
    // What only a feature can count: divination, missions, achievements.
    static void Register(EBadge badge, std::function<int()> count);

  private:
    void Check();
    void CountProductions();
    void WatchProduction();
    std::map<EBadge, Observable<int>> counts;
    engine::Connection watch;
    std::int64_t lastCheckFrame = -1;
};

// Shows its node while something is waiting.
class Badge : public Nuvo::UI::UIComponent {
  public:
    void OnCreate() override;
    DESCRIBED

  private:
    EBadge badge = EBadge::Present;
};

}  // namespace ZQ
