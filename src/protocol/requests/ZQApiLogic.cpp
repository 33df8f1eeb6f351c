/*
 * Carries a request from its arguments to its end. Get ties the actions to a scope, Send turns the
 * arguments into parameters, and Queue hands the request to APIManager. The answer comes back
 * through OnComplete, which either succeeds or passes to OnError and ErrorRoutes; from there
 * Resend, Redirect or RunErrorAction take it on. What the server said is read from the shared
 * ZQGameModel, so a refusal is copied and put back before anyone is told of it.
 */
#include "protocol/requests/ZQApiLogic.h"

#include "frame/Application.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"
#include "protocol/requests/APIManager.h"
#include "protocol/requests/ErrorRoutes.h"
#include "protocol/requests/PathConfig.h"
#include "protocol/tutorial/TutorialManager.h"

using GameEngine::API::APIManager;

namespace ZQ::API {

// Each bit in without switches one thing off: 5, which is WaitUI and ApiInfoClean, leaves only
// isSeen true. apiPath is built from relativePath, which must therefore stay declared before it.
// The field names are kept as views, so their text has to outlive the request.
ZQApiLogic::ZQApiLogic(Key, std::string_view path, std::initializer_list<std::string_view> names, int without)
    : isShowWaitUI(!(without & WaitUI)),
      isApiInfoClean(!(without & ApiInfoClean)),
      relativePath(path),
      apiPath(PathConfig::API::PATH() + relativePath),
      fields(names),
      isSeen(!(without & SeePictureBook)) {}

// Whoever still waits for a request that is dropped without an answer gets a CutOffError instead
// of waiting for ever.
ZQApiLogic::~ZQApiLogic() {
    if (!awaited) return;
    awaited->Forget();
    awaited->Fail(std::make_exception_ptr(engine::CutOffError("the request was dropped: " + relativePath)));
}

bool ZQApiLogic::isSendSeePictureBook() const { return isSeen && Tutorial::TutorialManager::IsEndAllStep(); }

// An action of a screen that has gone is nobody's business any more.
static ZQApiLogic::Action InItsScope(ZQApiLogic::Action action) {
    // An empty action stays empty instead of being wrapped, because HasErrorAction and the checks
    // before each call test for that.
    if (!action) return action;
    auto* current = engine::ScopeState::Current();
    auto scope = current ? current->shared_from_this() : Run::Current().scope.state;
    // The shared pointer keeps the scope's state alive, so that Ended can still be asked after the
    // scope itself has gone.
    return [scope, action = std::move(action)] {
        if (!scope->Ended()) engine::Guarded("an answer", scope, action);
    };
}

void ZQApiLogic::Expect(std::string_view type, Action complete, Action error) {
    // "ZQ::API::SignInAPI" becomes "SignInAPI"; without a colon, npos + 1 wraps to 0 and the whole
    // name stays. className is a view into type, whose text must outlive the request.
    className = type.substr(type.rfind(':') + 1);
    GDebug::Trace.LogFormat("ZQApiLogic.Get<{0}>( onComplete: {1}, onError: {2} )", className, !complete, !error);
    onComplete = InItsScope(std::move(complete));
    onError = InItsScope(std::move(error));
}

// ---- sending ----

void ZQApiLogic::InitParams(const ApiArgs& args) {
    // Only fields without '=' use up an argument. With the fields "id", "kind=3", "on#" and the
    // arguments 7 and true, this gives id=7, kind=3, on=1.
    std::size_t next = 0;
    for (std::string_view name : fields) {
        if (const std::size_t equals = name.find('='); equals != name.npos) {
            parameters.emplace_back(name.substr(0, equals), name.substr(equals + 1));
            continue;
        }
        if (next == args.size()) throw std::logic_error("an argument is missing for " + relativePath);
        std::string value = args[next++].text;
        if (name.ends_with('#')) {
            name.remove_suffix(1);
            if (value == "True" || value == "False") value = value == "True" ? "1" : "0";
        }
        if (!name.empty()) parameters.emplace_back(name, std::move(value));
    }
}

bool ZQApiLogic::SendArgs(const ApiArgs& args) {
    GDebug::Important.Log("ZQApiLogic.Send()");
    InitParams(args);
    const bool accepted = Queue(false);
    if (isSendSeePictureBook()) engine::The<ProtocolHooks>().SendSeenPictureBook(isShowWaitUI);
    return accepted;
}

Task<EResponseStatus> ZQApiLogic::SendArgsAsync(const ApiArgs& args) {
    auto state = std::make_shared<engine::TaskState<EResponseStatus>>();
    // Set before sending, so that an end that comes during SendArgs already finds somebody
    // waiting.
    awaited = state;
    if (!SendArgs(args)) state->Succeed(EResponseStatus::Refused);
    return state;
}

bool ZQApiLogic::Queue(bool isResend) {
    // shared_from_this needs a request that a shared_ptr owns, which is how Get makes it.
    if (!APIManager::Instance().SendAPI(shared_from_this(), isResend)) return false;
    GDebug::Important.Log("SendAPI() successful");
    if (isShowWaitUI && !APIManager::Instance().isError) engine::The<ProtocolHooks>().ShowApiLoading(true);
    return true;
}

// Goes through Queue and not SendArgs, since InitParams appends and would add every parameter a
// second time.
void ZQApiLogic::Resend() {
    GDebug::Trace.Log("ZQApiLogic - 558 - mSend");
    APIManager::Instance().Release(this);
    if (!Queue(true)) RunErrorAction();  // the same one has been asked for meanwhile
}

bool ZQApiLogic::Redirect(const std::string& reviewUrl) {
    // The flag is tested first, so a second redirect neither changes the address nor sends again;
    // two servers cannot pass a request back and forth.
    if (isRedirected || !PathConfig::API::SetReviewUrl(reviewUrl)) return false;
    isRedirected = true;
    // The constructor stored the full path with the old address, so it has to be put together
    // again.
    apiPath = PathConfig::API::PATH() + relativePath;
    Resend();
    return true;
}

void ZQApiLogic::InitHeader() {
    GDebug::Trace.Log("ZQApiLogic.InitHeader");
    // The assignment replaces the whole list, so calling this again does not pile up headers.
    headers = {{"DevicePlatform", "2"},
               {"ApplicationVersion", engine::The<Application>().version},
               {"AssetsResourceVersion", engine::The<ProtocolHooks>().AssetBundleHash()}};
    if (auto* model = ZQGameModel::GetInstance()) {
        model->IsApiInfoClean = isApiInfoClean;
        if (model->SystemInfo && !model->SystemInfo->OneTimeToken.empty())
            headers.emplace_back("OneTimeToken", model->SystemInfo->OneTimeToken);
    }
    if (const std::string& uuid = PersistentUserAuthInfo::DB().Uuid; !uuid.empty()) headers.emplace_back("Uuid", uuid);
}

// ---- its end ----

void ZQApiLogic::OnComplete(std::string_view data) {
    if (APIManager::Instance().IsNoApiPerform()) engine::The<ProtocolHooks>().ShowApiLoading(false);
    auto* model = ZQGameModel::GetInstance();
    if (!model || !model->ApiInfo) {                                       // it does not even say whether it went well
        if (model) model->ApiInfo = std::make_shared<ZQAPIInformation>();  // senders look there for the reason
        return OnError(long(GameEngine::API::ENetworkStatus::BrokenAnswer), "the answer has no ApiInfo");
    }
    GDebug::Trace.LogFormat("IsError: {0}", model->ApiInfo->IsError());
    // A copy, because later answers may replace ApiInfo before RunErrorAction runs. A good answer
    // clears what an earlier try left here.
    refusal = model->ApiInfo->IsError() ? std::make_shared<ZQAPIInformation>(*model->ApiInfo) : nullptr;
    if (refusal) return OnError(200, data);

    if (!OnSuccess()) return RunErrorAction();
    if (model->UpdateInfo)
        GDebug::API.LogFormat("On Complete - {0}  - IsNUll: {1}", className, !onComplete);
    else
        GDebug::Error.Log("UpdateInfo is null");
    if (const Action& action = model->UpdateInfo ? onComplete : onError) action();
    if (awaited) awaited->Succeed(EResponseStatus::OK);
}

// Does not settle the request: onError and awaited stay untouched until RunErrorAction, so a
// Resend can still bring it to a good end.
void ZQApiLogic::OnError(long networkStatus, std::string_view error) {
    APIManager::Instance().isError = true;
    if (isShowWaitUI) engine::The<ProtocolHooks>().ShowApiLoading(false);
    ErrorRoutes::Handle(shared_from_this(), networkStatus, error);
}

// While the player read about it, others have had their answers.
void ZQApiLogic::RunErrorAction() {
    // Must come before the action and the waiting task, as both may read ApiInfo. The exchange
    // empties refusal, so it is put back only once.
    if (refusal) ZQGameModel::GetInstance()->ApiInfo = std::exchange(refusal, nullptr);
    if (onError) onError();
    if (awaited) awaited->Succeed(EResponseStatus::Error);
}

}  // namespace ZQ::API
