/*
 * Asks for agreement to the terms of service and records the agreed version. The agree button
 * stays locked until the player has opened the text and pressed its close button. Agreeing saves
 * the version, closes the dialog and calls the title's OnGameStart again.
 */
#include "startup/title/TermsOfServiceDialog.h"

#include "engine/scene/World.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "startup/title/StartUp.h"
#include "startup/title/StartUpEmptyPanel.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::StartUp {

DESCRIBE_LAYOUT(StartUpEmptyPanel, ViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(TermsOfServiceDialog, DialogPanel, FIELDS(AgreeBtn, MaskAgree), ACTIONS(OnTeamsOfServiceBtn))
DESCRIBE_LAYOUT(TermsOfServiceScrollDialog, ChildPanel, FIELDS(Description), ACTIONS())

static constexpr int TermsInForce = 1;

void TermsOfServiceDialog::OnShow() {
    if (isReturn()) return;  // from the text
    MaskAgree->SetInteractable(false);
    // The same dialog can be shown more than once, and agreeing must run OnComplete a single time.
    AgreeBtn->onClick.RemoveAllListeners();
    AgreeBtn->onClick.AddListener(*this, [this] { OnComplete(); });
}

void TermsOfServiceDialog::OnTeamsOfServiceBtn() {
    const auto terms = MasterDataManage::Get<MTerms>(TermsInForce);
    // The button holds the mask and not this dialog, and tests it first in case it is gone. If the
    // terms are not found, an empty text is shown.
    DialogController::Simple::Show(
        std::make_shared<TermsOfServiceScrollDialogData>(terms ? Localized(terms->description) : std::string()),
        {ParentBtn(EBtnSprite::CLOSE, [mask = MaskAgree] {
            if (mask) mask->SetInteractable(true);
        })});
}

void TermsOfServiceDialog::OnComplete() {
    // Stored before OnGameStart is called below, because that compares this version and would show
    // the dialog again.
    if (const auto terms = MasterDataManage::Get<MTerms>(TermsInForce))
        PersistentUserAuthInfo::DB().TarmsOfServiceVersion = terms->version;
    PersistentUserAuthInfo::Save();
    OnReturnBtn();
    if (auto title = engine::The<engine::World>().Find<StartUp>()) title->OnGameStart();
}

// Works only when the panel was opened with this type of data, as OnTeamsOfServiceBtn does.
void TermsOfServiceScrollDialog::OnShow() { Description->text = Data<TermsOfServiceScrollDialogData>().Description; }

}  // namespace ZQ::StartUp
