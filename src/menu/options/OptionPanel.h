// The options: volumes that are heard at once, notifications, and the ways to help, legal texts and the title. Changes
// are kept in memory, and reach the file only by "save and close".
#pragma once
#include "menu/options/OptionMovie.h"
#include "menu/options/OptionParts.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/UnsavedInput.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::Option {

class OptionPanel : public Nuvo::UI::DialogPanel, public UnsavedInput {
  public:
    void OnInit() override;
    void OnShow() override;
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void OnChangeValue() { m_saveAnCloseButtonMask->SetInteractable(true); }
    void OnChangeVolume(OptionSound::Type type, int gauge);
    void Save();

    void OnClickSaveAndCloseBtn();
    void OnClickNoSaveCloseBtn() { OnReturnBtn(); }
    void OnClickOpMovieBtn() { movie->Play(); }
    void OnClickHelpBtn();
    void OnClickTransferBtn();
    void OnClickSupportBtn();
    void OnClickTermsBtn();
    void OnClickPrivacyBtn();
    void OnClickRightNotationBtn();
    void OnClickCreditBtn();
    void OnClickGoStartSceneBtn();
    Task<> ReturnToTitle();

    Ref<UIMaskDisable> m_saveAnCloseButtonMask;
    Ref<OptionSound> m_sound;
    Ref<OptionNotice> m_notice;
    Ref<OptionMovie> movie;
};

}  // namespace ZQ::Option
