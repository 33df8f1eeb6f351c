// What shows messages to a player who is not in the game: the desktop's notifications, or nothing at all.
#pragma once
#include <map>
#include <string>

#include "engine/core/Signal.h"
#include "frame/time/Date.h"

namespace Nuvo::LocalMobileNotification {

struct MobileNotification {
    int Id = 0;  // its channel; a channel has one message at a time
    std::string title, message;
    DateTime RegisterUtcDate, TriggerUtcDate;
    int badge = 0;  // how many there are with this one
};

class IMobileNotification {
  public:
    virtual ~IMobileNotification() = default;
    // Shows it when its time has come.
    virtual void Send(const MobileNotification& notification) = 0;
    // Shown or not yet.
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
    // The game ends: what has been sent must come all the same.
    virtual void Outlive() {}
};

class SilentNotification : public IMobileNotification {
  public:
    void Send(const MobileNotification&) override {}
    void Cancel(int) override {}
    void CancelAll() override {}
};

// Keeps the time itself while the game runs, and after its end by a small process each. The next start withdraws what is
// left of them, shown or not. Where the desktop has no notifications, they go to the log.
class DesktopNotification : public IMobileNotification {
  public:
    DesktopNotification();
    void Outlive() override;
    void Send(const MobileNotification& notification) override;
    void Cancel(int id) override;
    void CancelAll() override;

    Scope scope;

  private:
    struct Waiting {
        MobileNotification notification;
        engine::Connection timer;
    };
    std::map<int, Waiting> waiting;
    std::map<int, std::string> shown;  // and by which ticket
};

}  // namespace Nuvo::LocalMobileNotification
