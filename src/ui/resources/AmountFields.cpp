/*
 * Fills the before and after texts from a receipt or, for a box, from its capacity. A field gets
 * or is handed a receipt for the change, and the shared base turns its holding and remainder into
 * texts. A lack selects another after text and, in some fields, the warning. Where the change is
 * already booked, the earlier amount is worked out backwards from the present one.
 */
#include "ui/resources/AmountFields.h"

#include "content/ResName.h"
#include "content/ResSlot.h"
#include "content/ResUtility.h"
#include "frame/log/GDebug.h"

namespace ZQ {

DESCRIBE_LAYOUT(AmountField, Nuvo::UI::UIComponent, FIELDS(warningTxt, beforeTxt, afterTxt, useResTitle, iconParent),
                ACTIONS())

void AmountField::ShowAmounts(const std::string& key, int before, int after, bool enabled) {
    // The endings are joined on here: "CoinUsedDlgField" with a lack asks for
    // "CoinUsedDlgFieldAfterLackAmount". A field that can pass false for enabled needs that third
    // text under its key.
    beforeTxt->text = Localized(key + "BeforeAmount", before);
    afterTxt->text = Localized(key + (enabled ? "AfterAmount" : "AfterLackAmount"), after);
}

void AmountField::ShowWarning(bool on) {
    if (warningTxt) warningTxt->node->SetActive(on);
}

void AmountField::ShowIcon(EResourceType mType, int mId, int amount, bool isFrame) {
    // Made once and refilled afterwards, so setting a field again does not pile up icons under
    // iconParent.
    if (!m_ResIcon) m_ResIcon = ResIcon::Create(iconParent);
    auto icon = std::make_shared<ResIconData>(mType, mId, amount);
    icon->Param.IsAmount = false;
    icon->Param.IsFrame = isFrame;
    m_ResIcon->Set(icon);
}

// What a receipt says of the holding. Of diamonds: of the paid ones, or of all together.
static std::pair<int, int> Amounts(const IResReceipt& any, int mId) {
    if (auto* dia = dynamic_cast<const ResUsedDiaReceipt*>(&any)) {
        if (ResUtility::IsDiamond(EResourceType::Diamond, mId, EDiamondType::Charge))
            return {dia->Chg.amount, dia->Chg.remaining()};
        return {dia->amount(), dia->remaining()};
    }
    // A cast to a reference throws std::bad_cast when the type does not fit, so a further kind of
    // receipt needs its own branch above.
    auto& receipt = dynamic_cast<const ResUsedReceipt&>(any);
    return {receipt.amount, receipt.remaining()};
}

namespace UsedField {

DESCRIBE_LAYOUT(ResUsedField, AmountField, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(DiaUsedField, AmountField, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(CoinUsedField, AmountField, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(CoolDownUsedField, AmountField, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(EventItemUsedField, AmountField, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(BoxAddCapacityField, AmountField, FIELDS(), ACTIONS())

void ResUsedField::Set(EResourceType mType, int mId, int amount) {
    ShowIcon(mType, mId, amount, false);
    const auto receipt = ResEnable::Receipt(mType, mId, amount);
    warningTxt->text = Localized("ResUsedDlgFieldWarning", ResName::Get(mType, mId, 1));
    ShowWarning(!receipt->enabled());
    const auto [before, after] = Amounts(*receipt, mId);
    ShowAmounts("ResUsedDlgField", before, after, receipt->enabled());
    const bool isPaid = ResUtility::IsDiamond(mType, mId, EDiamondType::Charge);
    GDebug::Editor.LogFormat("ResType: {0}, ResId: {1}, IsDiamond: {2}", engine::NameOf(mType), mId, isPaid);
    useResTitle->text = Localized(isPaid ? "ChargeDiamondUsedDlgFieldTitle" : "ResUsedDlgFieldTitle");
}

void DiaUsedField::Set(const ResUsedDiaReceipt& receipt) {
    ShowWarning(!receipt.enabled());
    ShowAmounts("DiamondUsedDlgField", receipt.amount(), receipt.remaining(), receipt.enabled());
}

void CoinUsedField::Set(const ResUsedReceipt& receipt) {
    ShowWarning(!receipt.enabled());
    ShowAmounts("CoinUsedDlgField", receipt.amount, receipt.remaining(), receipt.enabled());
}

void CoinUsedField::SetAfterUsing(int amount) {
    // A receipt for 0 serves only to read the holding, which already includes the sale: 130 held
    // after a sale for 30 shows 100, then 130. The amount is positive here, while Set takes a sale
    // as negative.
    const int held = ResEnable::CoinReceipt(int(ECoinType::PumoCoin), 0).amount;
    ShowWarning(false);
    ShowAmounts("CoinUsedDlgField", held - amount, held);
}

void CoolDownUsedField::Set(int amount, bool isResult) {
    const auto receipt = ResEnable::EffectItemReceipt(1, amount);
    // After the use, the receipt asks whether the same amount could be spent once more, so its
    // verdict says nothing about the use itself and is ignored.
    ShowWarning(!receipt.enabled() && !isResult);
    // The holding is already reduced, so the used amount is added back: 2 left after using 3 shows
    // 5, then 2.
    if (isResult)
        ShowAmounts("CoolDownItemUsedDlgField", receipt.amount + amount, receipt.amount);
    else
        ShowAmounts("CoolDownItemUsedDlgField", receipt.amount, receipt.remaining(), receipt.enabled());
}

void EventItemUsedField::Set(int mId, int amount) {
    ShowIcon(EResourceType::EventItem, mId, amount, false);
    const auto receipt = ResEnable::EventItemReceipt(mId, amount);
    useResTitle->text = Localized("ResUsedDlgFieldTitle");
    ShowAmounts("ResUsedDlgField", receipt.amount, receipt.remaining(), receipt.enabled());
}

void BoxAddCapacityField::Add(EProductionCategory category) {
    // Read after the enlargement, so the step is taken off for the old value: 120 now with a step
    // of 20 shows 100, then 120.
    const int now = ResSlot::MaterialBox::Amount(category);
    ShowAmounts("MaterialBoxAddCapacityDlgField", now - ResSlot::MaterialBox::AddNum(category), now);
}

}  // namespace UsedField

namespace GotField {

DESCRIBE_LAYOUT(ResGotField, AmountField, FIELDS(), ACTIONS())

void ResGotField::Set(EResourceType mType, int mId, int amount) {
    ShowIcon(mType, mId, -amount, true);
    // Receiving is treated as spending a negative amount: 10 held and 5 received shows 10, then
    // 15. This has to run before the gain is booked, or it would be counted twice.
    const auto [before, after] = Amounts(*ResEnable::Receipt(mType, mId, -amount), mId);
    ShowAmounts("ResGotDlgField", before, after);
}

}  // namespace GotField

}  // namespace ZQ
