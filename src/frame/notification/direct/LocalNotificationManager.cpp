/*
 * Passes messages straight to the notifier, which is made when first needed, and remembers their
 * ids for the withdrawal when a pause ends. The constructor ties this to the device's signals, so
 * an instance has to exist before they fire.
 */
#include "frame/notification/direct/LocalNotificationManager.h"

#include "engine/device/Device.h"
#include "frame/Application.h"

using engine::The;

LocalNotificationManager::LocalNotificationManager() {
    auto& device = The<engine::Device>();
    device.paused.changed.Connect(scope, [this](bool paused) {
        if (!paused) CleanNotification();
    });
    device.quits.Connect(scope, [this] {
        // Without a notifier nothing was sent, so nothing has to outlive the game.
        if (localNotification) localNotification->Outlive();
    });
}

void LocalNotificationManager::Init() {
    if (!localNotification) localNotification = std::make_unique<Nuvo::LocalMobileNotification::DesktopNotification>();
}

void LocalNotificationManager::SendMessage(const std::string& title, const std::string& message, int second, int id) {
    Init();
    pushIDs.push_back(id);
    const auto now = std::int64_t(The<engine::Clock>().Utc());
    localNotification->Send({id, title, message, {now}, {now + second}});
}

void LocalNotificationManager::SendMessage(const std::string& message, int second, int id) {
    SendMessage(The<Application>().productName, message, second, id);
}

void LocalNotificationManager::CancelLocalNotification(int id) {
    Init();
    localNotification->Cancel(id);
}

void LocalNotificationManager::CleanNotification() {
    Init();
    if (pushIDs.empty()) localNotification->CancelAll();
    // The list is emptied first. An id that was sent twice is in it twice, and its second Cancel
    // finds nothing left.
    for (int id : std::exchange(pushIDs, {})) localNotification->Cancel(id);
}
