/*
 * Shows one material with its time, amount and limit, and passes taps on to whoever opened it. The
 * caller first fills the shared ManufactureDetailDC with SetData; OnShow then reads it, fills the
 * widgets and keeps the two button functions for the taps.
 */
#include "production/manufacture/ManufactureDetailPanel.h"

#include "cards/decks/ECardSkillExtension.h"
#include "content/ResName.h"
#include "content/picturebook/PictureBookDataController.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "production/SkillUtility.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(ManufactureDetailPanel, Nuvo::UI::DialogPanel,
                FIELDS(MaterialNameText, MaterialIconPosition, durationObj, amountObj, timeIcon, amountIcon, limitIcon),
                ACTIONS(OnTapProduction, OnTapQuickProduction))

void ManufactureDetailDC::SetData(int mMaterialId, std::function<int()> seconds, std::function<int()> amount,
                                  std::function<void()> production, std::function<void()> quickProduction) {
    // An unknown id leaves no row, which shows only later, when OnShow logs it and fills nothing.
    MMaterial = MasterDataManage::Get<ZQ::MMaterial>(mMaterialId);
    TimeCorrectionValue = std::move(seconds);
    NumCorrectionValue = std::move(amount);
    ProductionBtnEvent = std::move(production);
    QuickProductionBtnEvent = std::move(quickProduction);
}

void ManufactureDetailPanel::OnShow() {
    const auto& input = ManufactureDetailDC::Instance();
    const auto material = input.MMaterial;
    if (!material) return GDebug::Error.Log("Not set MMaterial Data.");
    // Copied into the panel, so a later SetData for another material doesn't change what the
    // buttons on show do.
    productionBtnEvent = input.ProductionBtnEvent;
    quickProductionBtnEvent = input.QuickProductionBtnEvent;

    limitIcon->Show(material);
    MaterialNameText->text = ResName::Material(material->id);
    MaterialIconPosition->Show(EResourceType::Material, material->id);
    // The row's time is multiplied by 60, so 30 is passed as 1800. The correction is handed on as
    // a function, not as a number worked out here.
    durationObj->ShowDuration(material->production_time * 60, input.TimeCorrectionValue);
    amountObj->ShowAmount(material->production_amount, input.NumCorrectionValue);
    ImageUtility::LoadAsync(timeIcon,
                            ECardSkillExtension::GetIconPath(SkillUtility::GetTimeSkillType(material->category)));
    ImageUtility::LoadAsync(amountIcon,
                            ECardSkillExtension::GetIconPath(SkillUtility::GetAmountSkillType(material->category)));
    // Comes after the check for a row, so only a material that was really found is marked as seen.
    PictureBook::PictureBookDataController::Instance().SetSee(EResourceType::Material, material->id);
}

void ManufactureDetailPanel::OnTapProduction() {
    // Calls a local copy, which stays alive even if the call replaces the member or ends the
    // panel. A tap does nothing without a function or while the panel isn't shown.
    if (const auto call = productionBtnEvent; call && IsShow()) call();
}

void ManufactureDetailPanel::OnTapQuickProduction() {
    if (const auto call = quickProductionBtnEvent; call && IsShow()) call();
}

}  // namespace ZQ
