// One of the legal texts, to be scrolled through.
#pragma once
#include "engine/canvas/Label.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::Shop {

// The rows of the table of terms.
enum class ETerms { TermsOfService = 1, SettlementLaw, TransactionLaw, Privacy, RightNotation, Credit };

class ShopLawDlg : public Nuvo::UI::ChildPanel {
  public:
    // A text that the table lacks is shown empty.
    static void Open(ETerms terms);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> LawTxt;
};

struct ShopLawDlgData : Nuvo::UI::ChildData<ShopLawDlg> {
    explicit ShopLawDlgData(std::string lawTxt) : LawTxt(std::move(lawTxt)) { OverrideSize = {1074, 890}; }
    std::string LawTxt;
};

}  // namespace ZQ::Shop
