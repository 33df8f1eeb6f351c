/*
 * Fills the buttons that start a draw and passes taps on to the callback they were given.
 * GachaButton picks one of three faces, lets GachaButtonFace write price, count and label, and
 * then decides whether it can be pressed. The tutorial button has a single face and skips limits
 * and steps. Setup must come before a tap, because it stores the cost row that the tap handlers
 * use.
 */
#include "gacha/draw/GachaButton.h"

#include "content/GachaLookups.h"
#include "content/ImagePathFactory.h"
#include "gacha/draw/GachaService.h"
#include "gacha/parts/Manners.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ {

using Nuvo::UI::UIComponent;

DESCRIBE_LAYOUT(GachaButtonFace, UIComponent, FIELDS(labelImage, drawText, priceText, costIcon), ACTIONS())
DESCRIBE_LAYOUT(GachaButton, UIComponent,
                FIELDS(normal, limited, stepUp, announceText, totalText, remainingText, stepImage, onceDailyMessage),
                ACTIONS(TapButton, TapStepUpDetailButton))
DESCRIBE_LAYOUT(GachaButtonForTutorial, UIComponent, FIELDS(face), ACTIONS(TapButton))
DESCRIBE_LAYOUT(GachaStepupTipsDialog, Nuvo::UI::ChildPanel, FIELDS(tipsImage), ACTIONS())

void GachaButtonFace::Set(const MGachaCost& cost, int drawCardNum, bool showsDiscount) {
    // Label and price follow the same flag, so a discounted price comes with the discount's own
    // label. A type below 1 stands for no label and gives an empty path.
    const int label = showsDiscount ? cost.discount_alert_type : cost.alert_type;
    Manners::Load(labelImage, label < 1 ? "" : ImagePathFactory::GetGachaBtnAlertImagePath(label));
    priceText->text = Localized("GachaButtonCost", showsDiscount ? cost.discount_after_price : cost.price);
    drawText->text = Localized("GACHA_EXECUTE", drawCardNum);
    costIcon->Show(cost.res_type, cost.res_id, {.isFrame = false});
}

void GachaButton::Setup(Row<MGachaCost> cost, int drawCardNum, int currentDrawCardNum, int limitDrawCardNum,
                        bool isActive, GachaTap tapCallback) {
    costInfo = std::move(cost);
    OnTapCallback = std::move(tapCallback);
    const auto settings = CsvClassExtensions::MGachaSettings(*costInfo);
    // A step-up gacha keeps its own face even when it also has a limit, so the limit neither
    // blocks the button nor shows its texts there.
    const bool isStepUp = settings && settings->step != 0, isLimit = !isStepUp && limitDrawCardNum > 0;
    const auto face = isStepUp ? stepUp : isLimit ? limited : normal;
    for (auto& other : {normal, limited, stepUp}) other->node->SetActive(other == face);

    const bool isDiscount = GachaService::Instance().CanUseDiscount(*costInfo);
    // The discount is gone and the cost may not be used without it. The face goes on showing the
    // discounted price, but it can't be pressed.
    const bool hasEnded = !isDiscount && costInfo->is_disable_discount_end;
    const bool isUsedUp = isLimit && currentDrawCardNum >= limitDrawCardNum;
    face->Set(*costInfo, drawCardNum, isDiscount || hasEnded);
    face->SetPressable(isActive && !hasEnded && !isUsedUp);
    onceDailyMessage->SetActive(hasEnded && !isStepUp &&
                                costInfo->discount_reset_type == EGachaDiscountResetType::OnceDaily);

    // A step-up face implies that the settings row was found, so it can be read here without
    // another check.
    if (isStepUp)
        Manners::Load(stepImage, ImagePathFactory::GetStepNumberImagePath(settings->m_gacha_id, settings->step));
    if (isLimit) ShowLimit(drawCardNum, currentDrawCardNum, limitDrawCardNum);
}

void GachaButton::ShowLimit(int drawCardNum, int currentDrawCardNum, int limitDrawCardNum) {
    // Converts cards into whole draws. With 10 cards a draw, a limit of 30 and 20 drawn, the total
    // is 3 and 1 remains. A draw size of 0 gives 0 instead of a division by zero.
    const auto draws = [&](int cards) { return drawCardNum ? cards / drawCardNum : 0; };
    const int total = draws(limitDrawCardNum);
    announceText->text = currentDrawCardNum < limitDrawCardNum ? Localized("GachaLimitAnnounceTxt1", total)
                                                               : Localized("GachaLimitAnnounceTxt2");
    totalText->text = Localized("GachaLimitTotalCountTxt", total);
    remainingText->text = std::to_string(total - draws(currentDrawCardNum));
}

void GachaButton::TapButton() {
    if (OnTapCallback) OnTapCallback(costInfo);
}

void GachaButton::TapStepUpDetailButton() {
    // The picture belongs to the gacha and not to the cost, so the id is taken from the settings
    // row, which has to exist.
    const int gachaId = CsvClassExtensions::MGachaSettings(*costInfo)->m_gacha_id;
    DialogController::Show(Localized("GachaStepupDetailTitle"), std::make_shared<GachaStepupTipsDialogData>(gachaId),
                           {}, {.fieldSize = {.Top = 63, .Buttom = 130, .Right = 53, .Left = 53}});
}

void GachaButtonForTutorial::Setup(Row<MGachaCost> cost, int drawCardNum, GachaTap tapCallback) {
    costInfo = std::move(cost);
    OnTapCallback = std::move(tapCallback);
    // The price follows the discount as on the normal button, but the face's pressable state is
    // left as it is.
    face->Set(*costInfo, drawCardNum, GachaService::Instance().CanUseDiscount(*costInfo));
}

void GachaButtonForTutorial::TapButton() {
    if (OnTapCallback) OnTapCallback(costInfo);
}

GachaStepupTipsDialogData::GachaStepupTipsDialogData(int gachaId)
    : TipsImgPath(ImagePathFactory::GetStepupTipsImagePath(gachaId)) {
    OverrideSize = {1800, 900};
}

void GachaStepupTipsDialog::OnShow() { Manners::Load(tipsImage, Data<GachaStepupTipsDialogData>().TipsImgPath); }

}  // namespace ZQ
