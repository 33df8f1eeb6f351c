/*
 * Runs the title scene. OnStart begins two tasks side by side: one signs the player in, the other
 * copies sounds, shows the logos and brings up the title. Dialogs that come too early are queued
 * and shown by Stand. A start tap goes to OnGameStart, which shows the terms if they are new and
 * otherwise begins Leave. Leave waits for the sign-in held in signIn, starts another after a
 * failure, and moves on to the download or the game.
 */
#include "startup/title/StartUp.h"

#include "content/Res.h"
#include "engine/canvas/Input.h"
#include "frame/Application.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "protocol/GameModel.h"
#include "protocol/TimeUtilityDataController.h"
#include "protocol/UserService.h"
#include "protocol/attribution/AttributionTracking.h"
#include "protocol/requests/Requests.h"
#include "protocol/tutorial/TutorialManager.h"
#include "startup/Hooks.h"
#include "startup/account/AccountTransferDataDialog.h"
#include "startup/title/DebugLanguage.h"
#include "startup/title/SoundFileCopy.h"
#include "startup/title/TermsOfServiceDialog.h"
#include "ui/Hooks.h"
#include "ui/application/AppSettingController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::StartUp {

using engine::Seconds;
using engine::The;

DESCRIBE_LAYOUT(StartUp, Nuvo::UI::UIComponent,
                FIELDS(appVersion, playerId, startUiCanvasGroup, debugLangBtn, m_neliaEffect, firstPublisherLogo,
                       secondPublisherLogo, titleGroup, m_logoObject, m_tapControl, minWaitTime, maxWaitTime,
                       animWaitTime, fadeTimeValue, startWaitTime),
                ACTIONS(OnGameStart, ClearCache, OnDataTransfer, DebugLangSwitch))

void StartUp::OnCreate() {
    for (auto& group : {startUiCanvasGroup, firstPublisherLogo, secondPublisherLogo, titleGroup}) group->alpha = 0;
    m_tapControl->SetActive(true);
    if (debugLangBtn) debugLangBtn->node->SetActive(false);
    // The hook can outlive this component, so it holds a Ref and tests it. Once the title stands,
    // or the component is gone, a question is asked at once instead of being queued.
    The<UiHooks>().whenTitleStands = [self = Ref<StartUp>(this)](std::function<void()> question) {
        if (self && !self->stands)
            self->questions.push_back(std::move(question));
        else
            question();
    };
}

void StartUp::OnStart() {
    appVersion->text = engine::Format("Ver. {0}", The<Application>().version);
    auto& user = UserService::Instance();
    user.Init();
    user.UserFriendId.Observe(
        *this, [this](const std::string& id) { playerId->text = id.empty() ? id : engine::Format("ID : {0}", id); });
    The<StartupHooks>().prepareLessons();
    // Account comes first because it fills signIn, which Leave later uses without asking whether
    // it is there.
    Go(Account());
    Go(Title());
}

// ---- the account ----

Task<> StartUp::Account() {
    // Kept in a member so that a start tap can wait for this same run instead of beginning a
    // second one.
    signIn = SignIn();
    // A copy, since Leave may put a new task into signIn.
    const auto running = *signIn;
    co_await running;
}

// The key stays until the player says otherwise: the server may get its file back.
static void OfferNewAccount(const char* reason) {
    const auto beginAnew = [] {
        // The game restarts only when the empty account could be stored; otherwise the player is
        // told so and stays at the title.
        if (PersistentUserAuthInfo::TransferAccount({})) return AppSettingController::ReStart();
        DialogController::Simple::Show(Localized("AccountNotStored"));
    };
    DialogController::Simple::Show(
        Localized(reason),
        {ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, Localized("StartUpAccountAnew"), beginAnew)});
}

// Goes through the steps in a fixed order: system information, the state of the stored account,
// sign-up if there is none, sign-in. The first step that fails ends it with false, and Leave may
// then run it all again.
Task<bool> StartUp::SignIn() {
    using namespace API;
    auto status = co_await Send<SystemInfoLogic>();
    if (status != EResponseStatus::OK) co_return false;
    // The stored record is judged before the empty Uuid is looked at, so that a damaged record is
    // not taken for a new player.
    if (PersistentUserAuthInfo::State() == RecordState::Broken) {  // and so is its copy
        The<UiHooks>().whenTitleStands([] { OfferNewAccount("StartUpAccountBroken"); });
        co_return false;
    }
    if (PersistentUserAuthInfo::IsUnreadable()) {  // a new account would take the old one's place
        The<UiHooks>().whenTitleStands([] { DialogController::Simple::Show(Localized("StartUpAccountUnreadable")); });
        co_return false;
    }
    if (PersistentUserAuthInfo::DB().Uuid.empty()) {
        GDebug::Important.Log("Create Account...");
        status = co_await Send<SignUpAPI>();
        if (status != EResponseStatus::OK) co_return false;
        // A member, not a local: if the sign-in below fails, the next run still knows that this
        // player is new.
        isNewPlayer = true;
    }
    GDebug::Important.Log("Attempting login");
    status = co_await Send<SignInAPI>();
    const auto& info = ZQGameModel::GetInstance()->ApiInfo;
    // Only this error code leads to the offer of a new account. Other failures just end the
    // attempt, and the next start tap repeats it.
    if (status == EResponseStatus::Error && info && APIErrorCode(info->ErrorCode) == APIErrorCode::ErrorCodeUnauth)
        The<UiHooks>().whenTitleStands([] { OfferNewAccount("StartUpAccountUnknown"); });
    if (status != EResponseStatus::OK) co_return false;
    TimeUtilityDataController::Instance().Initialize();
    Tutorial::TutorialManager::InitStep(Tutorial::TutorialManager::TutorialStep());
    The<StartupHooks>().recoverLessons();
    if (isNewPlayer && Tutorial::TutorialManager::IsEndAllStep()) {  // a server without lessons
        PersistentUserAuthInfo::DB().DidWatchStartVideo = EMovieType::TutorialComplete;
        PersistentUserAuthInfo::Save();
    }
    co_return true;
}

// ---- the title ----

engine::Tween StartUp::Fade(Ref<engine::CanvasGroup> group, float to, float seconds) {
    // Starts from the present alpha: a group at 0.4 that goes to 1 does not jump back to 0. The
    // caller may await the tween or let it run on, as Title does with titleGroup.
    return engine::Tween::Of<StartUp, float>(*this, seconds, group->alpha, to, [group](float a) { group->alpha = a; });
}

static bool IsTouched() {
    auto& touches = The<engine::Input>().Touches();
    return std::any_of(touches.begin(), touches.end(), [](auto& touch) { return touch.IsDown(); });
}

// A touch shortens it once it has been seen for a moment.
Task<> StartUp::ShowLogo(Ref<engine::CanvasGroup> logo, std::string voice) {
    // Timed apart from the fade, so the voice begins while the logo is still appearing.
    engine::After(*this, 0.3, [voice] { The<UiHooks>().playSound(voice); });
    co_await Fade(logo, 1, 1);
    co_await Seconds{minWaitTime};
    // With the defaults 1 and 10, up to 9 seconds follow the first one. With both fades a logo
    // takes between 3 and 12 seconds. A touch that ended before this loop does not count.
    const double end = The<engine::Clock>().Unscaled() + maxWaitTime - minWaitTime;
    while (The<engine::Clock>().Unscaled() < end && !IsTouched()) co_await engine::Frames{1};
    co_await Fade(logo, 0, 1);
}

Task<> StartUp::PlayMusic() {
    co_await Seconds{1.3};
    The<UiHooks>().playSound("bgm_top");
}

Task<> StartUp::Title() {
    // Awaited before the first logo, because ShowLogo plays a voice at once.
    co_await syncSoundResourceFiles(true);
    // Awaited only after the logos, so they are not held up by the larger part of the copying. The
    // title does not stand before it is done.
    const auto soundSync = syncSoundResourceFiles(false);
    GDebug::Editor.LogFormat("IsEndAllStep: {0}", Tutorial::TutorialManager::IsEndAllStep());
    co_await ShowLogo(firstPublisherLogo, "zq_voice_010002");
    co_await ShowLogo(secondPublisherLogo, "zq_voice_010003");
    // A task of its own, so that its delay does not add to the waiting below.
    Go(PlayMusic());
    m_logoObject->SetActive(false);
    Fade(titleGroup, 1, 1);
    co_await Seconds{animWaitTime};
    co_await soundSync;
    Stand();
    The<UiHooks>().playSound("zq_voice_010001");
    co_await Fade(startUiCanvasGroup, 1, fadeTimeValue);
}

void StartUp::Stand() {
    // Set before the questions are asked: if one of them raises another, that one runs at once and
    // is not left in the queue. The exchange also keeps the loop away from a list that could
    // change under it.
    stands = true;
    m_tapControl->SetActive(false);
    for (auto& question : std::exchange(questions, {})) question();
}

// ---- what the player can do ----

void StartUp::OnGameStart() {
    using Account = PersistentUserAuthInfo;
    m_neliaEffect->Play();
    if (Account::State() == RecordState::Unreadable) Account::ReLoad();  // it may be back
    // A stored version 2 against 3 in the master data shows the terms; on agreement the dialog
    // stores 3 and calls OnGameStart again, which then passes on to Leave. The flag
    // isSceneSwitchWaiting lets only one Leave run at a time, whatever the number of taps.
    const auto terms = MasterDataManage::Get<MTerms>(1);
    // While the account cannot be read, nobody can tell what the player has agreed to.
    if (!Account::IsUnreadable() && terms && terms->version != Account::DB().TarmsOfServiceVersion)
        PanelController::Show<TermsOfServiceDialog>();
    else if (!std::exchange(isSceneSwitchWaiting, true))
        Go(Leave());
}

Task<> StartUp::Leave() {
    m_tapControl->SetActive(true);
    const double tapped = The<engine::Clock>().Unscaled();
    // A sign-in that is still running is joined, a successful one is used as it is, and only a
    // failed one is started anew.
    if (signIn->Done() && !signIn->Result()) signIn = SignIn();
    const auto running = *signIn;
    const bool isIn = co_await running;
    if (isIn) {
        // Counts from the tap, not from the end of the sign-in: with startWaitTime 1 and a sign-in
        // that took 0.4 seconds, 0.6 remain. After a longer one no time is left.
        co_await Seconds{startWaitTime - (The<engine::Clock>().Unscaled() - tapped)};
        if (Tutorial::TutorialManager::IsEndAllStep()) {
            AttributionTracking::UserIDFA();
            AppSettingController::ToInDownload();
        } else {
            AppSettingController::ToInGame();
        }
        // The pause comes before the loop so that a loading which begins a little late is still
        // waited for.
        co_await Seconds{1};
        while (PanelController::IsLongLoading()) co_await engine::Frames{1};
    }
    // Still here: a request has failed, and the player can try again.
    m_tapControl->SetActive(false);
    // Must be cleared on failure too, or OnGameStart would ignore further taps.
    isSceneSwitchWaiting = false;
}

void StartUp::DebugLangSwitch() { SwitchDebugLanguage(*debugLangBtn); }

void StartUp::OnDataTransfer() { PanelController::Show<AccountTransferDataDialog>(); }

void StartUp::ClearCache() {
    DialogController::Simple::Show(
        Localized("StartUpCacheClearDescription"),
        {ParentBtn(EBtnSprite::GOLD, Localized("StartUpDisableCacheClearBtn")),
         ParentBtn(EBtnSprite::PINK, Localized("StartUpOnCacheClearBtn"), [self = Ref<StartUp>(this)] {
             // The dialog holds this action on its own, so the component is tested before it is
             // used.
             if (self) Go(self->ClearCacheTask());
         })});
}

Task<> StartUp::ClearCacheTask() {
    co_await Seconds{0.8};
    // The downloads go before the restart, so the game starts again without them.
    The<UiHooks>().deleteDownloads();
    AppSettingController::ReStart();
}

}  // namespace ZQ::StartUp
