// The one queue through which all requests to the game server go, one at a time. A restart drops it with all that
// waits.
#pragma once
#include <deque>
#include <optional>

#include "engine/core/Loop.h"
#include "protocol/requests/IApiLogic.h"

namespace GameEngine::API {

class APIManager {
  public:
    using Request = std::shared_ptr<IApiLogic>;

    APIManager();
    static APIManager& Instance();

    // False when the last one in the queue goes to the same address: then the new one is refused. One that is sent
    // again goes to the head.
    bool SendAPI(Request iApiLogic, bool isResend);
    bool CheckLastApiEquals(const IApiLogic& iApiLogic) const;
    // Lets go of the request that is being sent or has failed, and of no other: the queue goes on.
    void RemoveCurrentIApiLogic() { Release(currentIApiLogic.get()); }
    // The same for one that its dialog remembers; nothing when it has left already.
    void Release(const IApiLogic* request);

    // The run is about to end: nothing more is sent.
    void Stop() { isStopped = true; }

    bool IsNoApiPerform() const { return iApiLogicList.empty(); }
    // The last exchange failed, and nobody has dealt with it.
    bool isError = false;
    // How many requests have joined the queue.
    int asked = 0;
    // How many failed requests the player was asked about, and did not try again.
    int givenUp = 0;

    Scope scope;

  private:
    void Pump();
    void WaitForNetwork();
    Task<> Exchange(Request request);
    void Answered(const Request& request, const std::string& text);
    void Fail(const Request& request, long status, const std::string& error);

    std::deque<Request> iApiLogicList;
    Request currentIApiLogic;
    bool isSending = false, isStopped = false;
    std::optional<double> offlineSince;
};

}  // namespace GameEngine::API
