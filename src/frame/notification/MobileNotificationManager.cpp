/*
 * Keeps one message per channel in a table, and sends nothing on until Register. Register leaves
 * the messages in the table, so it can run again, on a pause and once more before the end. Coming
 * back clears both the table and what was handed over.
 */
#include "frame/notification/MobileNotificationManager.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "frame/Application.h"
#include "frame/log/GDebug.h"

namespace Nuvo::LocalMobileNotification {

static DateTime UtcNow() { return {std::int64_t(std::floor(engine::The<engine::Clock>().Utc()))}; }

MobileNotificationManager& MobileNotificationManager::Instance() { return engine::The<MobileNotificationManager>(); }

void MobileNotificationManager::SendMessage(const std::string& title, const std::string&, const std::string& message,
                                            int second, int channelId) {
    // An earlier message of the channel may already be handed over, and replacing the table entry
    // alone would not take it back.
    iMobileNotification->Cancel(channelId);
    const DateTime now = UtcNow();
    NotificationTable[channelId] = {channelId, title, message, now, {now.seconds + second}};
}

void MobileNotificationManager::SendMessage(const std::string& message, int second, int channelId) {
    SendMessage(engine::The<Application>().productName, {}, message, second, channelId);
}

void MobileNotificationManager::Register() {
    GDebug::Log("メッセージの登録処理を行う");
    const DateTime now = UtcNow();
    // A message that is due this very second is dropped too.
    std::erase_if(NotificationTable, [now](auto& entry) { return entry.second.TriggerUtcDate <= now; });

    // Pointers into the map stay valid, since nothing is added or erased below. For equal times
    // the stable sort keeps the order of the channel ids.
    std::vector<MobileNotification*> order;
    for (auto& [id, notification] : NotificationTable) order.push_back(&notification);
    std::stable_sort(order.begin(), order.end(),
                     [](auto* a, auto* b) { return a->TriggerUtcDate < b->TriggerUtcDate; });
    int badge = 0;
    for (auto* notification : order) {
        iMobileNotification->Cancel(notification->Id);
        // Messages due at 100 and 200 get the badges 1 and 2.
        notification->badge = ++badge;
        iMobileNotification->Send(*notification);
    }
}

void MobileNotificationManager::CancelALLMessage() {
    GDebug::Log("ローカルメッセージを削除する");
    NotificationTable.clear();
    iMobileNotification->CancelAll();
}

void MobileNotificationManager::OnPause(bool paused) {
    GDebug::Log(paused ? "バックグラウンドへ行く - プッシュ通知を登録する"
                       : "アプリに戻ってくる - プッシュ通知を登録する");
    if (paused)
        Register();
    else
        CancelALLMessage();
}

}  // namespace Nuvo::LocalMobileNotification
