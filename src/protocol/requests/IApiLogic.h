// What the request queue knows of a request.
#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/device/Http.h"

namespace GameEngine::API {

enum class ERequestMethod { HEAD = 0, POST = 1, GET = 2 };

// A failure that comes with no answer of the server.
enum class ENetworkStatus {
    NoNetwork = 110,
    NoAnswer = 404,
    BrokenAnswer = 422,  // it came, but nobody could make anything of it
};

class IApiLogic {
  public:
    using Fields = engine::HttpRequest::Pairs;

    virtual ~IApiLogic() = default;
    virtual const std::string& ApiPath() const = 0;   // the full address
    virtual std::string RelativeApiPath() const = 0;  // without the server's
    virtual int timeout() const = 0;                  // seconds
    virtual const Fields& Parameters() const = 0;
    virtual const Fields& Headers() const = 0;
    virtual ERequestMethod RequestMethod() const = 0;

    // Just before each exchange.
    virtual void InitHeader() = 0;
    // The answer was merged, and the queue is free again.
    virtual void OnComplete(std::string_view data) = 0;
    // The exchange failed. The queue stands still until this request is released.
    virtual void OnError(long networkStatus, std::string_view error) = 0;
};

}  // namespace GameEngine::API
