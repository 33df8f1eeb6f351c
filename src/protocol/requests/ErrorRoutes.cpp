/*
 * Turns a failed request into a question to the player or into the request's own error action.
 * Handle splits by status: anything but 200 goes to NetworkError, and 200 to ServerError with the
 * code from the merged ApiInfo. ServerError gets a route from RouteOf and builds a Question from
 * the code's row, the server's texts and the buttons of that route. The failed request holds the
 * queue until it is released, which a question leaves to onPressed and the default route does at
 * once.
 */
#include "protocol/requests/ErrorRoutes.h"

#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "frame/texts/StringUtility.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "protocol/APIErrorCode.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"
#include "protocol/requests/APIManager.h"
#include "protocol/requests/ZQApiLogic.h"

using GameEngine::API::APIManager;

namespace ZQ::API {

namespace {

using Request = ErrorRoutes::Request;

constexpr int Maintenance = int(APIErrorCode::ErrorCodeMaintain);

using Nuvo::StringUtility::IsBlank;

// One way out of a failure: what the player is asked, and what the answers do.
class Question {
  public:
    // The lambda shares ownership, so the request lives at least as long as the question, and the
    // pointer given to Release stays valid.
    Question(const Request& request, std::string title, std::string msg) {
        question.title = std::move(title);
        question.msg = std::move(msg);
        question.onPressed = [request] { APIManager::Instance().Release(request.get()); };
    }
    // Counts before it presses: the action may be a restart, which drops the manager of this run
    // with its counter.
    Question& Button(EBtnSprite sprite, std::string text, std::function<void()> press) {
        question.buttons.push_back({sprite, std::move(text), [press = std::move(press)] {
                                        ++APIManager::Instance().givenUp;
                                        press();
                                    }});
        return *this;
    }
    // Adds the button itself instead of going through Button, because a new try is not counted in
    // givenUp.
    Question& Retry(const Request& request) {
        question.buttons.push_back({EBtnSprite::PINK, Localized("Retry"), [request] { request->Resend(); }});
        return *this;
    }
    Question& ReStart() {
        return Button(EBtnSprite::GOLD, Localized("ReStart"), [] { engine::The<ProtocolHooks>().ReStart(); });
    }
    void Ask() { engine::The<ProtocolHooks>().AskAboutError(std::move(question)); }

  private:
    ErrorQuestion question;
};

void NetworkError(const Request& request, long status) {
    const std::string key = engine::Format("NetworkStatusError_{0}", status);
    std::string msg = Localized(key);
    // Getting the key back means that there is no text for it. Status 404 looks for
    // NetworkStatusError_404 first, and else takes the general text with the number.
    if (msg == key) msg = Localized("NetworkStatusErrorDescription", status);
    Question(request, Localized("NetworkStatusErrorTitle"), msg).ReStart().Ask();
}

// One store dialog at a time is enough. A restart forgets it.
struct StoreDialog {
    bool isVisible = false;
};

void Store(const Request& request, const MErrorCode& row, int code) {
    // exchange sets the flag and gives its old value: the first refusal reads false and asks, a
    // second one reads true and returns.
    if (std::exchange(OfRun<StoreDialog>().isVisible, true)) return;
    Question(request, ErrorRoutes::ErrorTitle(&row, code), ErrorRoutes::ErrorText(&row, code))
        .Button(row.btn_sprite, Localized(row.btn_text),
                [] {
                    OfRun<StoreDialog>().isVisible = false;
                    engine::The<ProtocolHooks>().Store();
                })
        .Ask();
}

void ServerDialog(const Request& request, const MErrorCode& row, int code) {
    const auto& info = *ZQGameModel::GetInstance()->ApiInfo;
    Question(request, Localized(info.ServerTitle),
             info.ServerText.empty() ? "Error Code : " + std::to_string(code) : Localized(info.ServerText))
        .Button(row.btn_sprite, row.btn_text, [request] { request->RunErrorAction(); })
        .Ask();
}

// Three codes have a fixed way whatever the row says: a maintenance whose row says Dlg still leads
// to ReStart.
EErrorProcessType RouteOf(const MErrorCode& row, int code) {
    switch (APIErrorCode(code)) {
        case APIErrorCode::ErrorCodeReview:
            return EErrorProcessType::Review;
        case APIErrorCode::ErrorCodeAppVersion:
            return EErrorProcessType::Store;
        case APIErrorCode::ErrorCodeMaintain:
            return EErrorProcessType::ReStart;
        default:
            return row.type;
    }
}

// The table's way would lead nowhere: the same request is refused for ever, also after a restart.
bool IsFinal(std::string_view path, int code) {
    if (APIErrorCode(code) == APIErrorCode::ErrorCodeUnauth) return path == "player/signIn";
    return APIErrorCode(code) == APIErrorCode::ErrorCodeRequestParamError &&
           (path == "game/player/setPassword" || path == "player/queryInfoByPass");
}

// A code without a row comes out as Default, even one of the fixed three. Any other route
// therefore proves that the row exists, and ServerError relies on that when it dereferences it.
EErrorProcessType RouteOf(std::string_view path, int code) {
    const Row<MErrorCode> row = MasterDataManage::Get<MErrorCode>(code);
    return row && !IsFinal(path, code) ? RouteOf(*row, code) : EErrorProcessType::Default;
}

void ServerError(const Request& request, int code) {
    const Row<MErrorCode> row = MasterDataManage::Get<MErrorCode>(code);
    const EErrorProcessType route = RouteOf(request->RelativeApiPath(), code);
    // A redirect that works ends the matter here. One that fails goes on to the switch, where
    // Review offers only the restart.
    if (route == EErrorProcessType::Review && request->Redirect(ZQGameModel::GetInstance()->ApiInfo->ReviewUrl)) return;
    if (route == EErrorProcessType::Store) return Store(request, *row, code);
    if (route == EErrorProcessType::ServerDlg) return ServerDialog(request, *row, code);

    Question question(request, ErrorRoutes::ErrorTitle(row.get(), code), ErrorRoutes::ErrorText(row.get(), code));
    switch (route) {
        case EErrorProcessType::Dlg:
            question.Button(row->btn_sprite, row->btn_text, [request] { request->RunErrorAction(); });
            break;
        case EErrorProcessType::Retry:
            question.ReStart().Retry(request);
            break;
        case EErrorProcessType::Downloading:
            question.Button(row->btn_sprite, Localized(row->btn_text),
                            [] { engine::The<ProtocolHooks>().ToInDownload(); });
            break;
        case EErrorProcessType::ReStart:
        case EErrorProcessType::Review:
            question.ReStart();
            break;  // a review server that cannot be used
        default:
            if (!request->HasErrorAction()) GDebug::Trace.Log("ZQApiLogic - 345 - OnError");
            // No question is asked here, so onPressed cannot do the release. It comes before the
            // action, which then finds the queue free.
            APIManager::Instance().Release(request.get());
            return request->RunErrorAction();
    }
    question.Ask();
}

// The texts of the answer, in the order in which they count for a maintenance, and then the row's.
std::string TextFor(int code, const std::string& error, const std::string& server, const std::string* rowKey) {
    std::string text;
    // For a maintenance the answer comes first: a blank error text and the server text "Closed"
    // give "Closed", and the row is not asked. For other codes the text is still empty here, so
    // the row goes first, then server, then error.
    if (code == Maintenance) text = IsBlank(error) ? server : error;
    if (IsBlank(text) && rowKey) text = Localized(*rowKey, code);
    if (IsBlank(text)) text = server;
    if (IsBlank(text)) text = error;
    return Localized(text, code);
}

}  // namespace

// Code 0 is ruled out first, because RouteOf gives Default for a code without a row as well.
bool ErrorRoutes::IsLeftToCaller(std::string_view relativePath, int code) {
    return code != 0 && RouteOf(relativePath, code) == EErrorProcessType::Default;
}

std::string ErrorRoutes::ErrorTitle(const MErrorCode* row, int code) {
    const auto& info = *ZQGameModel::GetInstance()->ApiInfo;
    return TextFor(code, info.ErrorTitle, info.ServerTitle, row ? &row->title : nullptr);
}

std::string ErrorRoutes::ErrorText(const MErrorCode* row, int code) {
    const auto& info = *ZQGameModel::GetInstance()->ApiInfo;
    std::string text = TextFor(code, info.ErrorText, info.ServerText, row ? &row->msg : nullptr);
    return code == Maintenance ? WithUserId(text) : text;
}

std::string ErrorRoutes::WithUserId(std::string text) {
    constexpr std::string_view mark = "<UserUUID>";
    // The search starts anew each time and still ends, since at most 8 characters replace the 10
    // of the mark. An id of 0123456789 puts 01234567 in its place; a shorter one goes in whole.
    for (std::size_t at; (at = text.find(mark)) != text.npos;)
        text.replace(at, mark.size(), PersistentUserAuthInfo::DB().Uuid.substr(0, 8));
    return text;
}

void ErrorRoutes::Handle(const Request& request, long networkStatus, std::string_view error) {
    if (networkStatus != 200) {
        GDebug::Error.LogFormat("{0} error:{1}\n{2}", request->ApiPath(), networkStatus, error);
        return NetworkError(request, networkStatus);
    }
    const int code = ZQGameModel::GetInstance()->ApiInfo->ErrorCode;
    GDebug::Error.LogFormat("{0} NetworkStatus: {1}\n{2}: {3}\n{4}", request->ApiPath(), networkStatus,
                            engine::NameOf(APIErrorCode(code)), code, error);
    ServerError(request, code);
}

}  // namespace ZQ::API
