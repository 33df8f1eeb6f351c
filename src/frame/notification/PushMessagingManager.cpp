/*
 * Takes over the client, waits for its check and listens to its messages only if that ends with
 * "available"; otherwise the status is logged as an error.
 */
#include "frame/notification/PushMessagingManager.h"

#include "engine/core/App.h"
#include "frame/log/GDebug.h"

PushMessagingManager& PushMessagingManager::Instance() { return engine::The<PushMessagingManager>(); }

Task<> PushMessagingManager::Initialize(std::unique_ptr<IPushMessaging> made) {
    // Held by the manager, so that the client outlives the wait below.
    client = std::move(made);
    const std::string status = co_await client->CheckAndFixDependencies();
    if (status != "available") {
        GDebug::Error.LogFormat("push messages: {0}", status);
        co_return;
    }
    client->MessageReceived.Connect(*this, [](const IPushMessaging::Message& message) {
        GDebug::LogFormat("From: {0}", message.From);
        GDebug::LogFormat("Message ID: {0}", message.MessageId);
    });
    GDebug::Log("push messages are on");
}
