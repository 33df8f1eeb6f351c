// What follows when a request fails. An exchange that failed ends in the offer to start anew; what the server refused
// goes the way that the table of error codes names.
#pragma once
#include <memory>
#include <string>
#include <string_view>

namespace ZQ {
struct MErrorCode;
}

namespace ZQ::API {

class ZQApiLogic;

class ErrorRoutes {
  public:
    using Request = std::shared_ptr<ZQApiLogic>;
    // A status of 200 stands for an answer with an error code, which has been merged.
    static void Handle(const Request& request, long networkStatus, std::string_view error);
    // No question is asked about this refusal: whoever sent the request says what it means.
    static bool IsLeftToCaller(std::string_view relativePath, int code);

    // What the player reads about a code. The row may be none.
    static std::string ErrorTitle(const MErrorCode* row, int code);
    static std::string ErrorText(const MErrorCode* row, int code);
    // Fills in every <UserUUID>. The id is the key to the account: its beginning is enough to be found by, and opens
    // nothing.
    static std::string WithUserId(std::string text);
};

}  // namespace ZQ::API
