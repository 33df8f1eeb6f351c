// Fields that say how much of something the player has before and after it is spent or received. A field is a snapshot:
// to refresh it, set it again.
#pragma once
#include "content/ResEnable.h"
#include "ui/resources/ResIcon.h"

namespace ZQ {

class AmountField : public Nuvo::UI::UIComponent {
  public:
    DESCRIBED

  protected:
    // `key` begins the keys of the texts.
    void ShowAmounts(const std::string& key, int before, int after, bool enabled = true);
    void ShowWarning(bool on);
    void ShowIcon(EResourceType mType, int mId, int amount, bool isFrame);

    Ref<engine::Label> warningTxt, beforeTxt, afterTxt, useResTitle;
    Ref<Node> iconParent;
    Ref<ResIcon> m_ResIcon;
};

namespace UsedField {

// Any resource, with its icon.
class ResUsedField final : public AmountField {
  public:
    void Set(EResourceType mType, int mId, int amount);
    DESCRIBED
};

class DiaUsedField final : public AmountField {
  public:
    void Set(int free, int chg) { Set(ResEnable::DiaReceipt(free, chg)); }
    void Set(const ResUsedDiaReceipt& receipt);
    DESCRIBED
};

class CoinUsedField final : public AmountField {
  public:
    // A negative amount is a sale.
    void Set(int amount) { Set(ResEnable::CoinReceipt(int(ECoinType::PumoCoin), amount)); }
    void Set(const ResUsedReceipt& receipt);
    // After a sale whose coins the player already has.
    void SetAfterUsing(int amount);
    DESCRIBED
};

class CoolDownUsedField final : public AmountField {
  public:
    // `isResult`: they have already been used.
    void Set(int amount, bool isResult);
    DESCRIBED
};

class EventItemUsedField final : public AmountField {
  public:
    void Set(int mId, int amount);
    DESCRIBED
};

// What a box holds since it was enlarged.
class BoxAddCapacityField final : public AmountField {
  public:
    void Add(EProductionCategory category);
    DESCRIBED
};

}  // namespace UsedField

namespace GotField {

class ResGotField final : public AmountField {
  public:
    void Set(EResourceType mType, int mId, int amount);
    DESCRIBED
};

}  // namespace GotField

}  // namespace ZQ
