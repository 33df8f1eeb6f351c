// The simple way to a notification: each goes to the system at once, and all are withdrawn when the player comes back.
// It shares nothing with the MobileNotificationManager, which collects them first.
#pragma once
#include "frame/notification/IMobileNotification.h"

class LocalNotificationManager {
  public:
    LocalNotificationManager();
    static LocalNotificationManager& Instance() { return engine::The<LocalNotificationManager>(); }

    void Init();
    void SendMessage(const std::string& title, const std::string& message, int second, int id);
    // Under the game's own name.
    void SendMessage(const std::string& message, int second, int id);
    void CancelLocalNotification(int id);
    // Withdraws those that were sent; where none is known, whatever an earlier game has left.
    void CleanNotification();

    std::unique_ptr<Nuvo::LocalMobileNotification::IMobileNotification> localNotification;
    Scope scope;

  private:
    std::vector<int> pushIDs;
};
