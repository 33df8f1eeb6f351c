/*
 * Shows a resource with its name and the amount held against the amount needed. Both Set overloads
 * go through ShowIcon and ShowAmount; the shorter one first asks for a receipt to learn what is
 * held. The type and id are kept for the tap, which passes them to the hook that opens the
 * details.
 */
#include "ui/resources/ResDetailIcon.h"

#include "content/ResEnable.h"
#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "ui/Hooks.h"

namespace ZQ {

DESCRIBE_LAYOUT(ResDetailIcon, Nuvo::UI::UIComponent, FIELDS(IconParent, amountText, nameText), ACTIONS(OnClick))

void ResDetailIcon::Set(EResourceType mType, int mId, int useAmount) {
    ShowIcon(mType, mId);
    const auto any = ResEnable::Receipt(mType, mId, useAmount);
    // Points into any, which must outlive it. Without a receipt of this class the icon and name
    // are already new, but the amount text stays as it was.
    auto* receipt = dynamic_cast<const ResUsedReceipt*>(any.get());
    if (!receipt)
        return GDebug::LogFormat("Receiptが発行されませんでした  Type: {0}, Id: {1}", engine::NameOf(mType), mId);
    GDebug::Editor.LogFormat("ResDetailIcon -- Res: {0}, Id: {1}, Use: {2}, Amount: {3}", engine::NameOf(mType), mId,
                             receipt->useAmount, receipt->amount);
    ShowAmount(receipt->amount, receipt->useAmount);
}

void ResDetailIcon::Set(EResourceType mType, int mId, int useAmount, int amount) {
    ShowIcon(mType, mId);
    ShowAmount(amount, useAmount);
}

void ResDetailIcon::ShowIcon(EResourceType mType, int mId) {
    m_Type = mType;
    m_Id = mId;
    // Made once, then given new data at each Set.
    if (!m_ResIcon) m_ResIcon = ResIcon::Create(IconParent);
    auto icon = std::make_shared<ResIconData>(mType, mId, 0);
    icon->Param.IsAmount = icon->Param.IsFrame = false;
    m_ResIcon->Set(icon);
    nameText->text = ResName::Get(mType, mId, 1);
}

void ResDetailIcon::ShowAmount(int held, int needed) {
    // Holding exactly enough is a success: 5 of 5 passes, 4 of 5 takes the error text.
    amountText->text = Localized(held < needed ? "ResDetailIconError" : "ResDetailIconSuccess", held, needed);
}

void ResDetailIcon::OnClick() { engine::The<UiHooks>().openItemDetail(m_Type, m_Id); }

}  // namespace ZQ
