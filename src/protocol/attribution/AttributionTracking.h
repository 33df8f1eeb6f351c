// Tells the attribution service of purchases and of who plays.
#pragma once
#include <memory>

#include "protocol/attribution/IAttribution.h"

namespace ZQ {

class AttributionTracking {
  public:
    AttributionTracking();  // with the settings of the game, on a desktop
    static AttributionTracking& Instance();

    // Starts the service. Another one may have been put in place before.
    void SetUp(std::unique_ptr<IAttribution> service = std::make_unique<DesktopAttribution>());

    // A purchase in the store has succeeded; the amount is in yen.
    static void PaymentInfo(double amount);
    // The player begins to play.
    static void UserIDFA();

    Scope scope;

  private:
    Task<> DescribeUser();
    void Track(const AttributionEvent& event);

    AttributionSetUp settings;
    std::unique_ptr<IAttribution> service;
};

}  // namespace ZQ
