// The outside service that counts where players come from. A desktop has none: there its events go to the log.
#pragma once
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Describe.h"
#include "engine/core/Task.h"

namespace ZQ {

// The game's account at the service. Without a token nothing is sent.
struct AttributionSetUp {
    std::string ATTRIBUTION_SDK_TOKEN;
    bool eventBuffering = false, sendInBackground = false, launchDeferredDeeplink = true;
    // The service's names for our events.
    std::string ANDROID_PAYMENT, USER_INFORMATION_EVENT;
    DESCRIBED
};

struct AttributionEvent {
    struct Revenue {
        double amount;
        std::string currency;
    };
    std::string token;
    std::vector<std::pair<std::string, std::string>> parameters;
    std::optional<Revenue> revenue;
};

class IAttribution {
  public:
    virtual ~IAttribution() = default;
    virtual void Start(const AttributionSetUp& settings) = 0;
    virtual void Track(const AttributionEvent& event) = 0;
    // Empty where the device has none, or the player does not give it out.
    virtual Task<std::string> AdvertisingId() = 0;
};

class SilentAttribution : public IAttribution {
  public:
    void Start(const AttributionSetUp&) override {}
    void Track(const AttributionEvent&) override {}
    Task<std::string> AdvertisingId() override { return engine::Finished<std::string>(""); }
};

class DesktopAttribution : public SilentAttribution {
  public:
    void Track(const AttributionEvent& event) override;
};

}  // namespace ZQ
