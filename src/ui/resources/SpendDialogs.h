// What stands in the frame when the player is asked before something is spent, or told that something has come.
//
//     DialogController::Simple::ShowUsed(std::make_shared<UseDialog::UseDiaDialogData>(text, 50, 0), cancel, buy);
#pragma once
#include "ui/dialogs/DialogController.h"
#include "ui/resources/AmountFields.h"

namespace ZQ {

// A message above a field with amounts.
class AmountDialog : public Nuvo::UI::ChildPanel {
  public:
    DESCRIBED

  protected:
    // Makes the field at the first call and returns the same one afterwards, so a dialog shown
    // again writes new numbers into the old field. A dialog must therefore ask for the same TField
    // every time: with another one the cast to a reference throws std::bad_cast.
    template <class TField>
    TField& Field() {
        if (!m_UsedField) m_UsedField = Nuvo::Res::Instantiate<TField>(fieldParent);
        return dynamic_cast<TField&>(*m_UsedField);
    }
    Ref<engine::Label> msgTxt;
    Ref<Node> fieldParent;

  private:
    // Kept as the base type, so that one member serves every kind of field; Field casts it back to
    // the kind that was asked for.
    Ref<AmountField> m_UsedField;
};

// The data of such a dialog.
template <class TDialog>
class SpendData : public Nuvo::UI::ChildData<TDialog>, public IUsedFieldData {
  public:
    // The size is common to all dialogs built on this data. OverrideSize comes from a base that
    // depends on TDialog, so without this-> the compiler would not find the name.
    explicit SpendData(std::string msg) : Msg(std::move(msg)) { this->OverrideSize = {1040, 650}; }
    std::string Msg;
};

namespace UseDialog {

class UseResDialog final : public AmountDialog {
  public:
    void OnShow() override;
    DESCRIBED
};
// The cost in one resource, named by type and id. The receipt is made anew at each call, from the
// same three members that UseResDialog hands to its field, so both speak of the same cost.
struct UseResDialogData final : SpendData<UseResDialog> {
    UseResDialogData(std::string msg, EResourceType type, int id, int amount, bool autoGoShop)
        : SpendData(std::move(msg)), mResType(type), mResId(id), useAmount(amount), mIsAutoGoShop(autoGoShop) {}
    ResEnable::Any iResReceipt() const override { return ResEnable::Receipt(mResType, mResId, useAmount); }
    // The caller decides here. For diamonds and for cool-downs the answer is fixed to true, for
    // event items to false.
    bool isAutoGoShop() const override { return mIsAutoGoShop; }

    EResourceType mResType;
    int mResId, useAmount;
    bool mIsAutoGoShop;
};

class UseDiaDialog final : public AmountDialog {
  public:
    void OnShow() override;
    DESCRIBED
};
struct UseDiaDialogData final : SpendData<UseDiaDialog> {
    UseDiaDialogData(std::string msg, int free, int chg)
        : SpendData(std::move(msg)), useFreeAmount(free), useChgAmount(chg) {}
    ResEnable::Any iResReceipt() const override {
        // Both amounts go in separately, in the same order in which UseDiaDialog gives them to its
        // field.
        return std::make_shared<ResUsedDiaReceipt>(useFreeAmount, useChgAmount);
    }
    bool isAutoGoShop() const override { return true; }

    int useFreeAmount, useChgAmount;
};

// Mint drops that wake cards.
class UseCoolDownDialog final : public AmountDialog {
  public:
    void OnShow() override;
    DESCRIBED
};
struct UseCoolDownDialogData final : SpendData<UseCoolDownDialog> {
    UseCoolDownDialogData(std::string msg, int amount, bool result)
        : SpendData(std::move(msg)), useAmount(amount), isResult(result) {}
    ResEnable::Any iResReceipt() const override {
        return std::make_shared<ResUsedReceipt>(ResEnable::EffectItemReceipt(1, useAmount));
    }
    bool isAutoGoShop() const override { return true; }

    int useAmount;
    bool isResult;
};

// Adds an icon and two labels to what the base offers. Its OnShow leaves the inherited msgTxt
// alone.
class UseEventItemDialog final : public AmountDialog {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<Node> eventItemIconParent;
    Ref<engine::Label> msgTxtTop, msgTxtUnder;
};
// Takes no message, unlike the other data here: UseEventItemDialog builds both its texts itself,
// from UseAmount and GachaName.
struct UseEventItemDialogData final : SpendData<UseEventItemDialog> {
    UseEventItemDialogData(int id, int amount, std::string gacha)
        : SpendData({}), ResId(id), UseAmount(amount), GachaName(std::move(gacha)) {}
    ResEnable::Any iResReceipt() const override {
        return ResEnable::Receipt(EResourceType::EventItem, ResId, UseAmount);
    }
    bool isAutoGoShop() const override { return false; }

    int ResId, UseAmount;
    std::string GachaName;
};

}  // namespace UseDialog

namespace GetDialog {

class GetResDialog final : public AmountDialog {
  public:
    void OnShow() override;
    DESCRIBED
};
// Something received, yet it rests on SpendData like the costs and so has to supply a receipt too,
// made from the amount received. autoGoShop may be left out and is then false.
struct GetResDialogData final : SpendData<GetResDialog> {
    GetResDialogData(std::string msg, EResourceType type, int id, int amount, bool autoGoShop = false)
        : SpendData(std::move(msg)), mResType(type), mResId(id), getAmount(amount), mIsAutoGoShop(autoGoShop) {}
    ResEnable::Any iResReceipt() const override { return ResEnable::Receipt(mResType, mResId, getAmount); }
    bool isAutoGoShop() const override { return mIsAutoGoShop; }

    EResourceType mResType;
    int mResId, getAmount;
    bool mIsAutoGoShop;
};

}  // namespace GetDialog

}  // namespace ZQ
