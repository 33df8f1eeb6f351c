/*
 * Shows the collected item, the experience gained and the current rank. Below them stands either
 * the ticket message, for a costume with haveProductionItem set, or the gauge, which runs from the
 * experience before the gain to that of now.
 */
#include "production/dialogs/ProductionCompleteSimpleDialog.h"

#include "content/ResName.h"
#include "protocol/UserService.h"

namespace ZQ {

DESCRIBE_LAYOUT(ProductionCompleteSimpleDialog, Nuvo::UI::ChildPanel,
                FIELDS(iconPosition, message, expGain, changeTicketText, rankText, expGauge, changeTicketMessage),
                ACTIONS())

void ProductionCompleteSimpleDialog::OnShow() {
    const auto& data = Data<ProductionCompleteSimpleChildData>();
    const ResourceInfo& result = data.ProductionResult;
    // An amount is passed only above 1, so a single item carries no number.
    iconPosition->Show(result.MResourceId, result.Mid,
                       {.amount = result.Count > 1 ? std::optional(result.Count) : std::nullopt});
    message->text = Localized("ProductionCompleteText", ResName::Get(result.MResourceId, result.Mid));
    expGain->text = data.Exp > 0 ? Localized("ProductionCompleteExpGain", data.Exp) : "";  // the last rank earns none
    rankText->text = std::to_string(UserService::Instance().Rank()->rank);

    const bool isTicket = data.haveProductionItem && result.ProductionType() == EProductionType::Costume;
    changeTicketMessage->SetActive(isTicket);
    changeTicketText->text = Localized("ProductionCompleteChangeTicket");
    expGauge->node->SetActive(!isTicket);
    if (!isTicket) FillGauge(data.Exp);
}

void ProductionCompleteSimpleDialog::FillGauge(int gained) {
    const auto& user = UserService::Instance();
    // A rank that asks for no experience gives a full gauge, which also avoids dividing by 0.
    const auto share = [most = float(user.Rank()->exp)](int exp) { return most > 0 ? float(exp) / most : 1.0f; };
    // The gain is taken to be in Exp() already. With 30 of 100 now and 50 gained, the start would
    // be -0.2 and becomes 0, so the gauge runs from 0 to 0.3.
    const float from = std::max(0.0f, share(user.Exp() - gained));  // a new rank begins at 0
    const float to = share(user.Exp());
    expGauge->SetValue(from);
    // The two ends are captured by value because the steps run after this method has returned.
    engine::Tween::Of(*this, 0.8, [=, this](float t) {
        expGauge->SetValue(engine::Mix(from, to, t));
    }).SetEase(engine::Ease::Linear);
}

}  // namespace ZQ
