/*
 * Sends queued requests from the loop's update, one exchange at a time. SendAPI only stores a
 * request; Pump takes the head, and Exchange sends it and ends in Answered or Fail. isSending
 * stays set from the start of an exchange until Release, so after a failure nothing else goes out
 * before the failed request is let go. A success releases by itself.
 */
#include "protocol/requests/APIManager.h"

#include "frame/Run.h"
#include "frame/json/JsonWriter.h"
#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "protocol/GameModel.h"

namespace GameEngine::API {

APIManager::APIManager() {
    engine::The<engine::Loop>().update.Connect(scope, [this] { Pump(); });
}

APIManager& APIManager::Instance() { return OfRun<APIManager>(); }

bool APIManager::CheckLastApiEquals(const IApiLogic& iApiLogic) const {
    return !iApiLogicList.empty() && iApiLogicList.back()->ApiPath() == iApiLogic.ApiPath();
}

// The check counts for a resend too: a request that is still last in the queue cannot join again
// before Release has taken it out.
bool APIManager::SendAPI(Request iApiLogic, bool isResend) {
    if (CheckLastApiEquals(*iApiLogic)) return false;
    ++asked;
    if (isResend)
        iApiLogicList.push_front(std::move(iApiLogic));
    else
        iApiLogicList.push_back(std::move(iApiLogic));
    return true;
}

// A null request matches no current one, so between exchanges it clears only isError.
void APIManager::Release(const IApiLogic* request) {
    const bool isCurrent = request && currentIApiLogic.get() == request;
    if (isCurrent || !isSending) isError = false;  // else it is the failure of another, which still stands
    if (!isCurrent) return;
    std::erase(iApiLogicList, currentIApiLogic);
    currentIApiLogic = nullptr;
    isSending = false;
}

void APIManager::Pump() {
    if (isSending || isStopped || iApiLogicList.empty()) return;
    isError = false;
    if (!engine::The<engine::Network>().reachable.Value()) return WaitForNetwork();
    offlineSince.reset();
    isSending = true;
    currentIApiLogic = iApiLogicList.front();
    Go(Exchange(currentIApiLogic));
}

// It may come back within half the time that an answer may take.
void APIManager::WaitForNetwork() {
    const double now = engine::The<engine::Clock>().Unscaled();
    const Request head = iApiLogicList.front();
    if (!offlineSince) offlineSince = now;
    // timeout() is in whole seconds, so the half is rounded down: 15 allows 7 seconds from the
    // first frame without a network.
    if (now - *offlineSince < head->timeout() / 2) return;
    offlineSince.reset();
    // Marked as an exchange although nothing is sent, so that the queue waits for Release as after
    // any other failure.
    isSending = true;
    currentIApiLogic = head;
    Fail(head, long(ENetworkStatus::NoNetwork), "");
}

static engine::HttpRequest HttpOf(const IApiLogic& request) {
    engine::HttpRequest http{
        .url = request.ApiPath(), .headers = request.Headers(), .timeout = double(request.timeout())};
    switch (request.RequestMethod()) {
        case ERequestMethod::HEAD:
            http.method = engine::HttpMethod::Head;
            break;
        case ERequestMethod::POST:
            http.fields = request.Parameters();
            break;
        case ERequestMethod::GET:
            http.method = engine::HttpMethod::Get;
            http.url += '?';
            // Each pair ends in &, so a=1 and b=2 give ?a=1&b=2& and the clock follows as a last
            // part without a name.
            for (auto& [name, value] : request.Parameters())
                http.url += engine::UrlEncode(name) + '=' + engine::UrlEncode(value) + '&';
            http.url += std::to_string(engine::The<engine::Clock>().Scaled());  // so that no cache answers
    }
    return http;
}

// The log masks the secrets in it.
static void LogFields(const IApiLogic& request) {
    if (!Lumeria::ILog::LogOutput::Current().IsOn(Lumeria::ILog::EILogType::TRACE)) return;
    GameJson::JsonWriter writer;
    auto write = [&writer](const char* name, const IApiLogic::Fields& fields) {
        writer.WritePropertyName(name);
        writer.WriteObjectStart();
        for (auto& [field, value] : fields) writer.WritePropertyName(field), writer.Write(value);
        writer.WriteObjectEnd();
    };
    writer.WriteObjectStart();
    write("Headers", request.Headers());
    write("Parameters", request.Parameters());
    writer.WriteObjectEnd();
    GDebug::Trace.LogFormat("{0} send:apiPath={1}>>>>{2}", GameTime::Timestamp(), request.ApiPath(), writer.ToString());
}

Task<> APIManager::Exchange(Request request) {
    // InitHeader comes first, since both the log and HttpOf read the headers.
    request->InitHeader();
    GDebug::API.LogFormat("send: {0}", request->ApiPath());
    LogFields(*request);
    auto exchange = engine::Send(HttpOf(*request));
    const engine::HttpAnswer answer = co_await exchange;
    // A status of 0 becomes NoAnswer, so that the failure has a code to look up.
    if (answer.IsGood())
        Answered(request, answer.body);
    else
        Fail(request, answer.status ? answer.status : long(ENetworkStatus::NoAnswer), answer.error);
}

void APIManager::Answered(const Request& request, const std::string& text) {
    GDebug::Trace.LogFormat("Api data:{0}", text);
    try {
        Model::ModelBase::Parse(text);
    } catch (const std::exception& e) {
        return Fail(request, long(ENetworkStatus::BrokenAnswer), e.what());
    }
    // Released before OnComplete, so that the handler finds the queue free and can send to the
    // same path again. Both stand outside the try: what the handler throws is not taken for a
    // broken answer.
    Release(request.get());
    request->OnComplete(text);
}

void APIManager::Fail(const Request& request, long status, const std::string& error) {
    // Set before OnError, which may release the request and thereby clear it.
    isError = true;
    request->OnError(status, error);
}

}  // namespace GameEngine::API
