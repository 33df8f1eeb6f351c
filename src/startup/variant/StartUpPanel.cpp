/*
 * Runs the title screen. Sign-in starts in OnInitApiReq and goes on by itself while the opening
 * plays. PlayOpening queues the two logos and, if it is ready, the movie as steps of
 * m_DTController, whose completion leads to OpenTitle. Two flags decide what a touch does:
 * IsNextActive lets it cut short the current opening step, and m_isOnClick lets the start, cache
 * and transfer buttons act once the title is up. The start button waits in Leave for the result of
 * the sign-in before it goes on to the download.
 */
#include "startup/variant/StartUpPanel.h"

#include "engine/canvas/Input.h"
#include "frame/Application.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/Localized.h"
#include "protocol/GameModel.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "startup/account/AccountTransferDataDialog.h"
#include "startup/title/DebugLanguage.h"
#include "ui/Hooks.h"
#include "ui/application/AppSettingController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::StartUp {

using engine::The;
using engine::Tween;

DESCRIBE_LAYOUT(StartUpPanel, Nuvo::UI::ViewPanel,
                FIELDS(character, titleLogo, startPlayBtn, debugLangBtn, appVersion, playerId, startUpPanelCanvasGroup,
                       bottomBtnCanvasGroup, videoPlayerCanvasGroup, firstPublisherLogo, secondPublisherLogo,
                       videoPlayer, pvVideoClip, m_DTController, fadeTimeValue, scaleAnimValue, minWaitTime,
                       maxWaitTime),
                ACTIONS(OnGameStart, ClearCache, OnDataTransfer, DebugLangSwitch))

static constexpr float movieFade = 0.5f;

void StartUpPanel::OnAwake() {
    titleLogo->_BloomProgress = -0.5f;
    titleLogo->color.a = character->color.a = firstPublisherLogo->color.a = secondPublisherLogo->color.a = 0;
    for (auto& group : {startPlayBtn, bottomBtnCanvasGroup, startUpPanelCanvasGroup, videoPlayerCanvasGroup})
        group->alpha = 0;
    startUpPanelCanvasGroup->blocksRaycasts = false;  // a touch that skips a logo presses no unseen button
    if (debugLangBtn) debugLangBtn->node->SetActive(false);
}

void StartUpPanel::OnStart() {
    ViewPanel::OnStart();
    appVersion->text = engine::Format("Ver. {0}", The<Application>().version);
    // An empty id leaves the label blank instead of showing a bare "ID : "; the id 123 reads "ID :
    // 123".
    UserService::Instance().UserFriendId.Observe(
        *this, [this](const std::string& id) { playerId->text = id.empty() ? id : engine::Format("ID : {0}", id); });
    Go(PlayOpening());
}

void StartUpPanel::OnUpdate() {
    const auto* touch = The<engine::Input>().Find(0);
    if (IsNextActive && touch && touch->IsDown()) m_DTController->Next();
}

// ---- the account ----

void StartUpPanel::OnInitApiReq() {
    UserService::Instance().Init();
    signIn = SignIn();
}

Task<bool> StartUpPanel::SignIn() {
    using namespace API;
    if (PersistentUserAuthInfo::State() == RecordState::Unreadable) PersistentUserAuthInfo::ReLoad();  // it may be back
    if (PersistentUserAuthInfo::IsUnreadable()) {  // a new account would take the old one's place
        DialogController::Simple::Show(Localized("StartUpAccountUnreadable"));
        co_return false;
    }
    if (PersistentUserAuthInfo::DB().Uuid.empty()) {
        GDebug::Important.Log("Create Account...");
        if (co_await Send<SignUpAPI>() != EResponseStatus::OK) co_return false;
    }
    GDebug::Important.Log("Attempting login");
    const auto status = co_await Send<SignInAPI>();
    // Only the Error status can lead to the dialog about the account. Any other failure just makes
    // the result false, and Leave starts a new attempt at the next tap.
    if (status == EResponseStatus::Error) CheckUserData();
    co_return status == EResponseStatus::OK;
}

void StartUpPanel::CheckUserData() {
    const auto& info = API::ZQGameModel::GetInstance()->ApiInfo;
    if (!info || info->ErrorCode == 0) return;
    const auto registerAnew = [] {
        PersistentUserAuthInfo::DeleteAccount();
        AppSettingController::ReStart();
    };
    DialogController::Show(engine::Format("エラー: {0}", info->ErrorCode),
                           "ユーザーのIDが無効になっています。サーバーのデータがリセットされた可能性が高いので、"
                           "再登録をお勧めします。（このポップアップは、リリースに入れません）",
                           {ParentBtn(EBtnSprite::CLOSE, AppSettingController::ReStart),
                            ParentBtn(EBtnSprite::PINK, "再登録する", registerAnew)});
}

// ---- the opening ----

// The value belongs to one of the panel's own widgets, which outlive its tweens.
Tween StartUpPanel::Slide(float& value, float from, float to, float seconds) {
    return Tween::Of<StartUpPanel, float>(*this, seconds, from, to, [&value](float now) { value = now; });
}

// Queues 1 second of fade-in, a wait that no touch can shorten, a wait that a touch ends, and 1
// second of fade-out. With the default times an untouched logo takes 1 + 1 + 9 + 1 = 12 seconds.
void StartUpPanel::AddLogo(engine::Graphic& logo) {
    m_DTController->Add(Slide(logo.color.a, 0, 1, 1));
    m_DTController->AddDelay(minWaitTime);
    m_DTController->Add([this] { IsNextActive = true; });
    m_DTController->AddDelay(maxWaitTime - minWaitTime);
    // Clearing the flag is a step of its own, so it is off again before the fade-out whether the
    // wait ran out or a touch ended it.
    m_DTController->Add([this] { IsNextActive = false; });
    m_DTController->Add(Slide(logo.color.a, 1, 0, 1));
}

Task<> StartUpPanel::PlayOpening() {
    using Status = engine::Movie::Status;
    engine::Movie& movie = videoPlayer->videoPlayer();
    if (co_await Nuvo::UI::Utility::VideoUtility::LoadTask(movie, pvVideoClip)) movie.Prepare();
    while (movie.status.Value() == Status::Prep) co_await engine::Frames{1};  // only then is its length known

    AddLogo(*firstPublisherLogo);
    AddLogo(*secondPublisherLogo);
    // A movie that isn't ready by now adds no steps, and the title follows the second logo
    // directly.
    if (movie.status.Value() == Status::Ready) {
        m_DTController->Add([this] { StartMovie(); });
        m_DTController->AddDelay(movie.Duration() + 0.5);
        m_DTController->Add([this] { EndMovie(); });
    }
    m_DTController->OnComplete([this] { Go(OpenTitle()); });
    m_DTController->Play();
}

void StartUpPanel::StartMovie() {
    videoPlayerCanvasGroup->node->SetActive(true);
    videoPlayerCanvasGroup->alpha = 1;
    videoPlayer->Play();
    // The movie can be skipped only if the player's record says ViewEnd; otherwise touches do
    // nothing while it plays.
    IsNextActive = PersistentUserAuthInfo::DB().DidWatchStartVideo == EMovieType::ViewEnd;
}

void StartUpPanel::EndMovie() {
    IsNextActive = false;
    const auto fade = [this](float t) {
        videoPlayerCanvasGroup->alpha = 1 - t;
        videoPlayer->videoPlayer().SetVolume(1 - t);
    };
    Tween::Of(*this, movieFade, fade).OnComplete([this] {
        videoPlayerCanvasGroup->node->SetActive(false);
        videoPlayer->Stop();
    });
}

Task<> StartUpPanel::OpenTitle() {
    startUpPanelCanvasGroup->alpha = 1;
    firstPublisherLogo->node->SetActive(false);
    secondPublisherLogo->node->SetActive(false);
    // EndMovie, the last queued step, only starts its fade. This wait of the same length lets the
    // movie vanish before the title appears.
    co_await engine::Seconds{movieFade};
    // The logo's tween is held and not awaited yet, so it runs beside the character's. With the
    // defaults the logo needs 3 seconds for its light and the character 1, so the buttons come
    // after about 3.
    const Tween logo = OpenGameTitleLogo();
    co_await OpenGameTitleCharacter();
    co_await logo;
    m_isOnClick = startUpPanelCanvasGroup->blocksRaycasts = true;
    Slide(bottomBtnCanvasGroup->alpha, 0, 1, fadeTimeValue);
    Slide(startPlayBtn->alpha, 0, 1, fadeTimeValue);
}

Tween StartUpPanel::OpenGameTitleLogo() {
    return Tween::Sequence(*this)
        .Append(Slide(titleLogo->color.a, 0, 1, fadeTimeValue))
        .Join(Slide(titleLogo->_BloomProgress, -0.5f, 1.5f, 3));
}

Tween StartUpPanel::OpenGameTitleCharacter() {
    // The node's present scale is where the movement ends, so it is read before the tween changes
    // it: a scale of 1 starts at 2.5 by default and shrinks back to 1.
    const engine::Vec3 scale = character->node->LocalScale();
    const auto resize = [this](engine::Vec3 now) { character->node->SetLocalScale(now); };
    return Tween::Sequence(*this)
        .Append(Slide(character->color.a, 0, 1, fadeTimeValue))
        .Join(Tween::Of<StartUpPanel, engine::Vec3>(*this, 1, scale * scaleAnimValue, scale, resize)
                  .SetEase(engine::Ease::OutQuad));
}

// ---- what the player can do ----

void StartUpPanel::OnGameStart() {
    // Taking the flag away at the tap keeps a second tap from starting another Leave. It also
    // holds back the cache and transfer buttons until a failed sign-in gives it back.
    if (std::exchange(m_isOnClick, false)) Go(Leave());
}

// There is no game without a player: after a failure the tap tries again.
Task<> StartUpPanel::Leave() {
    // An attempt that is still running or has succeeded is used as it is; a new one starts only if
    // there was none or the last ended in false.
    if (!signIn || (signIn->Done() && !signIn->Result())) signIn = SignIn();
    const auto running = *signIn;
    if (co_await running)
        AppSettingController::ToInDownload();
    else
        m_isOnClick = true;
}

void StartUpPanel::ClearCache() {
    if (!m_isOnClick) return;
    const auto clear = [] {
        The<UiHooks>().deleteDownloads();
        AppSettingController::ReStart();
    };
    DialogController::Show("キャッシュクリア", "キャッシュされたアプリデータを削除します。",
                           {ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, "OK", clear)});
}

void StartUpPanel::OnDataTransfer() {
    if (m_isOnClick) PanelController::Show<AccountTransferDataDialog>();
}

void StartUpPanel::DebugLangSwitch() { SwitchDebugLanguage(*debugLangBtn); }

}  // namespace ZQ::StartUp
