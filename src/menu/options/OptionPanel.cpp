/*
 * Lets the player edit the stored options. A volume goes into the shared record and is heard at
 * each change, while the notice switches stay in their widget until Save collects them. Both ways
 * of closing pass through OnReturnBtn, which takes the volumes from the file again, so only what
 * Save has written lasts.
 */
#include "menu/options/OptionPanel.h"

#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "menu/help/HelpPanel.h"
#include "shop/ShopLawDlg.h"
#include "startup/account/PasswordDialog.h"
#include "ui/Hooks.h"
#include "ui/application/AppSettingController.h"
#include "ui/application/ImageShare.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Option {

DESCRIBE_LAYOUT(OptionPanel, Nuvo::UI::DialogPanel, FIELDS(m_saveAnCloseButtonMask, m_sound, m_notice, movie),
                ACTIONS(OnChangeValue, OnClickSaveAndCloseBtn, OnClickNoSaveCloseBtn, OnClickOpMovieBtn, OnClickHelpBtn,
                        OnClickTransferBtn, OnClickSupportBtn, OnClickTermsBtn, OnClickPrivacyBtn,
                        OnClickRightNotationBtn, OnClickCreditBtn, OnClickGoStartSceneBtn))

namespace {

using Options = PersistentUserOptionSetting;
using Shop::ETerms;
using Shop::ShopLawDlg;

// One notch of a gauge in stored units: OnShow divides by it to set the gauge, and OnChangeVolume
// multiplies by it to store.
constexpr int VolumeStep = Options::MaxVolume / OptionSound::MAX_GAUGE_VALUE;

// In the order of OptionSound::Type and OptionNotice::Type.
constexpr int Options::*Volumes[] = {&Options::BgmVolume, &Options::SeVolume, &Options::VoiceVolume};
// The loops use the place in the table as the enum's value, so a new type needs its entry at the
// matching place.
constexpr bool Options::*Notices[] = {&Options::CraftEndNotice, &Options::ProductionEndNotice,
                                      &Options::InfomationNotice, &Options::DeckCoolTimeEndotice};

}  // namespace

void OptionPanel::OnInit() {
    m_sound->changed.Connect(*this, [this](OptionSound::Type type, int gauge) { OnChangeVolume(type, gauge); });
}

void OptionPanel::OnShow() {
    // Coming back from the help or the terms keeps the changes that are not saved yet.
    if (isReturn()) return;
    for (int i = 0; i < std::ssize(Volumes); ++i)
        m_sound->SetParam(OptionSound::Type(i), Options::DB().*Volumes[i] / VolumeStep);
    for (int i = 0; i < std::ssize(Notices); ++i) m_notice->SetParam(OptionNotice::Type(i), Options::DB().*Notices[i]);
    // Nothing differs from the record yet, so there is nothing to save.
    m_saveAnCloseButtonMask->SetInteractable(false);
}

void OptionPanel::OnReturnBtn() {
    // During the movie the back key concerns the movie alone, and the options stay open.
    if (movie->IsPlaying()) return movie->AskToEnd();
    // The fade has to end before the volumes are synced; its later steps would set those from
    // before the movie over them.
    movie->FinishFade();
    SoundCueManager::Instance().VolumeSync();  // reads the file again
    DialogPanel::OnReturnBtn();
}

void OptionPanel::OnChangeVolume(OptionSound::Type type, int gauge) {
    Options::DB().*Volumes[int(type)] = gauge * VolumeStep;
    GDebug::LogFormat("ChangeValue : {0} Volume : {1}", int(type), gauge * VolumeStep);
    const auto level = [=](OptionSound::Type of) {
        // Only the gauge that was moved gets a share from 0 to 1, the other two get -1. The cast
        // matters: whole division would give 0 for every notch below the top.
        return of == type ? float(gauge) / OptionSound::MAX_GAUGE_VALUE : -1;
    };
    using enum OptionSound::Type;
    SoundCueManager::Instance().UpdateVolume(level(BGM), level(SE), level(VOICE));
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    OnChangeValue();
}

void OptionPanel::Save() {
    // Only the notices are collected, as OnChangeVolume has already put the volumes into the
    // record.
    for (int i = 0; i < std::ssize(Notices); ++i) Options::DB().*Notices[i] = m_notice->GetParam(OptionNotice::Type(i));
    Options::Save();
    SoundCueManager::Instance().VolumeSync();
}

void OptionPanel::OnClickSaveAndCloseBtn() {
    // Must come first, since OnReturnBtn reads the file again and would lose volumes that are not
    // written.
    Save();
    OnReturnBtn();
}

void OptionPanel::OnClickHelpBtn() { Help::HelpPanel::Open(0); }
void OptionPanel::OnClickTransferBtn() { PanelController::Show<Password::PasswordDialog>(); }
void OptionPanel::OnClickSupportBtn() { UrlUtility::OpenUrl(ClientConfig("SupportUrl").ToString()); }
void OptionPanel::OnClickTermsBtn() { ShopLawDlg::Open(ETerms::TermsOfService); }
void OptionPanel::OnClickPrivacyBtn() { ShopLawDlg::Open(ETerms::Privacy); }
void OptionPanel::OnClickRightNotationBtn() { ShopLawDlg::Open(ETerms::RightNotation); }
void OptionPanel::OnClickCreditBtn() { ShopLawDlg::Open(ETerms::Credit); }

void OptionPanel::OnClickGoStartSceneBtn() {
    DialogController::Simple::Show(
        Localized("ReturnToTitleDialog"),
        {ParentBtn(EBtnSprite::GOLD, Localized("CloseIconText")),
         ParentBtn(EBtnSprite::PINK, Localized("ReturnToTitleButton"), [self = Ref<OptionPanel>(this)] {
             // The panel may be gone when the question is answered; then the restart comes at
             // once, without the wait.
             self ? Go(self->ReturnToTitle()) : AppSettingController::ReStart();
         })});
}

// The question has time to close; nothing new begins meanwhile.
Task<> OptionPanel::ReturnToTitle() {
    // Lives as long as the coroutine, so input is held back through the 0.8 seconds and the call
    // to restart.
    InputGuard guard;
    co_await engine::Seconds{0.8};
    AppSettingController::ReStart();
}

}  // namespace ZQ::Option
