// Messages for the time when the player is away. They are collected first, handed to the system when the game goes to
// the background, and withdrawn when the player comes back.
#pragma once
#include <map>
#include <memory>

#include "frame/notification/IMobileNotification.h"

namespace Nuvo::LocalMobileNotification {

class MobileNotificationManager {
  public:
    MobileNotificationManager() : iMobileNotification(std::make_unique<DesktopNotification>()) {}
    static MobileNotificationManager& Instance();

    // In so many seconds from now. It takes the place of an earlier message of the channel. The systems that we know
    // show no subtitle.
    void SendMessage(const std::string& title, const std::string& subTitle, const std::string& message, int second,
                     int channelId);
    // Under the game's own name.
    void SendMessage(const std::string& message, int second, int channelId);
    // Hands over what is still to come, the earliest first.
    void Register();
    void CancelALLMessage();
    bool IsEmpty() const { return NotificationTable.empty(); }

    // The app tells when it goes to the background and when it comes back; before it quits it calls Register.
    void OnPause(bool paused);

    std::unique_ptr<IMobileNotification> iMobileNotification;

  private:
    std::map<int, MobileNotification> NotificationTable;
};

}  // namespace Nuvo::LocalMobileNotification
