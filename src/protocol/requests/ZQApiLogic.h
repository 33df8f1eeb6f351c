// A request to the game server. Each endpoint is a class of its own (Requests.h), which names its path and its fields.
//
//     if (co_await Send<GetGoodsApiLogic>(productionId) != EResponseStatus::OK) co_return;   // the dialog has spoken
//     ZQApiLogic::Get<QueryAllFriendApi>([this] { Refresh(); })->Send();
#pragma once
#include <functional>
#include <vector>

#include "engine/core/Describe.h"
#include "engine/core/Task.h"
#include "protocol/requests/IApiLogic.h"

namespace ZQ::API {

class ZQAPIInformation;

// How an awaited request ended. Refused: the same one is already waiting to be sent.
enum class EResponseStatus { Error = 0, OK = 1, Refused = 2 };

// A positional argument, as the text that is sent: numbers in decimal, truth values as "True" and "False",
// enumerations as their numbers.
struct ApiArg {
    template <class N>
        requires std::is_integral_v<N>
    ApiArg(N v) : text(std::is_same_v<N, bool> ? (v ? "True" : "False") : std::to_string(v)) {}
    template <class E>
        requires std::is_enum_v<E>
    ApiArg(E v) : text(std::to_string(int(v))) {}
    ApiArg(std::string v) : text(std::move(v)) {}
    ApiArg(const char* v) : text(v) {}
    std::string text;
};
using ApiArgs = std::vector<ApiArg>;

class ZQApiLogic : public GameEngine::API::IApiLogic, public std::enable_shared_from_this<ZQApiLogic> {
  public:
    ~ZQApiLogic() override;

    // Only Get makes requests.
    class Key {
        friend class ZQApiLogic;
        Key() = default;
    };
    // What a request leaves undone, of what most do.
    enum Without { Nothing = 0, WaitUI = 1, SeePictureBook = 2, ApiInfoClean = 4 };

    using Action = std::function<void()>;
    // The actions belong to the scope that asks: when it has ended, they are not run.
    template <class T>
    static std::shared_ptr<T> Get(Action onComplete = nullptr, Action onError = nullptr) {
        auto request = std::make_shared<T>(Key());
        request->Expect(engine::TypeName<T>(), std::move(onComplete), std::move(onError));
        return request;
    }

    // Fills in the fields and queues the request, once. False when it was refused; then no action will run.
    template <class... A>
    bool Send(A... args) {
        return SendArgs({ApiArg(std::move(args))...});
    }
    template <class... A>
    Task<EResponseStatus> SendAsync(A... args) {
        return SendArgsAsync({ApiArg(std::move(args))...});
    }
    // Queues it once more, ahead of the others.
    void Resend();
    // Sends it to the review server from now on. False when that address is not allowed, or it went there before.
    bool Redirect(const std::string& reviewUrl);
    // Ends it without success: whoever waits for it goes on, and finds in ApiInfo what the server said to this request.
    void RunErrorAction();
    // Somebody waits for its end, or gave an action for a failure.
    bool HasErrorAction() const { return onError || awaited; }

    bool isShowWaitUI = true;
    bool isApiInfoClean = true;  // the answer begins with a new ApiInfo
    bool isSendSeePictureBook() const;

    const std::string& ApiPath() const override { return apiPath; }
    std::string RelativeApiPath() const override { return relativePath; }
    int timeout() const override { return 10; }
    const Fields& Parameters() const override { return parameters; }
    const Fields& Headers() const override { return headers; }
    GameEngine::API::ERequestMethod RequestMethod() const override { return GameEngine::API::ERequestMethod::POST; }
    void InitHeader() override;
    void OnComplete(std::string_view data) override;
    void OnError(long networkStatus, std::string_view error) override;

  protected:
    // Fields take the arguments in their order. "name=value" is fixed; an argument for "" is not sent; "name#" turns a
    // truth value into 1 or 0.
    ZQApiLogic(Key, std::string_view path, std::initializer_list<std::string_view> fields = {}, int without = Nothing);
    virtual void InitParams(const ApiArgs& args);
    void AddParameter(std::string_view name, std::string value) { parameters.emplace_back(name, std::move(value)); }
    // Before the action of whoever asked. False: it came to nothing after all.
    virtual bool OnSuccess() { return true; }

  private:
    void Expect(std::string_view type, Action complete, Action error);
    bool SendArgs(const ApiArgs& args);
    Task<EResponseStatus> SendArgsAsync(const ApiArgs& args);
    bool Queue(bool isResend);

    std::string_view className;
    std::string relativePath, apiPath;
    std::vector<std::string_view> fields;
    Fields parameters, headers;
    Action onComplete, onError;
    std::shared_ptr<engine::TaskState<EResponseStatus>> awaited;
    std::shared_ptr<ZQAPIInformation> refusal;
    bool isSeen, isRedirected = false;
};

template <class T, class... A>
Task<EResponseStatus> Send(A... args) {
    return ZQApiLogic::Get<T>()->SendAsync(std::move(args)...);
}

}  // namespace ZQ::API
