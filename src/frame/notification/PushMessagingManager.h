// Messages that an outside service sends to the device. The game only notes that they came.
#pragma once
#include <memory>
#include <string>

#include "engine/core/Signal.h"
#include "engine/core/Task.h"

class IPushMessaging {
  public:
    struct Message {
        std::string From, MessageId;
    };
    virtual ~IPushMessaging() = default;
    // Ends with "available", or with what is wrong.
    virtual Task<std::string> CheckAndFixDependencies() = 0;

    Signal<const Message&> MessageReceived;
};

// A desktop gets none.
class SilentPushMessaging : public IPushMessaging {
  public:
    Task<std::string> CheckAndFixDependencies() override { return engine::Finished<std::string>("available"); }
};

class PushMessagingManager {
  public:
    static PushMessagingManager& Instance();
    Task<> Initialize(std::unique_ptr<IPushMessaging> client = std::make_unique<SilentPushMessaging>());

    Scope scope;

  private:
    std::unique_ptr<IPushMessaging> client;
};
