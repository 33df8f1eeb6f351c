// One page of the gacha screen: its logo, the cards that it puts forward, its prices, and the ways to its details.
#pragma once
#include "gacha/draw/GachaButton.h"
#include "gacha/draw/GachaPickup.h"
#include "ui/lists/CellGrid.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ {

// Without settings in force it has only its gacha.
struct GachaListItemCellData : Nuvo::UI::ITableViewCellData {
    GachaListItemCellData(Row<MGacha> gachaInfo, GachaTap onTapGachaExecBtnCallback);

    int GachaId = 0;
    Row<MGacha> GachaInfo;
    bool isDisable = false;  // by the server
    std::string LogoImgPath, CatchPhraseImgPath, StepNumberImgPath;
    std::vector<Row<MGachaCost>> GachaCostList;
    std::vector<Row<MCard>> PickupCardList;
    int LimitCount = 0, MultiCount = 0, CurrentExecCount = 0;
    std::string GachaDate;
    GachaTap OnTapGachaExecBtnCallback;
};

class GachaListItem : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& cellData) override;
    DESCRIBED

  private:
    void setupButton();
    void OnGachaDetailBtn();
    void OnCardDetailBtn();
    void OnBonusDetailBtn();

    Ref<engine::Image> logo, catchPhrase, stepNumber;
    Ref<Node> dateLine, bonusButton, buttonArea, tutorialButtonArea;
    Ref<engine::Label> dateText;
    Ref<GachaPickup> pickup;
    Ref<GachaButton> buttonTemplate;
    Ref<GachaButtonForTutorial> tutorialButtonTemplate;
    Ref<Nuvo::UI::PoolComponent> pool;

    std::shared_ptr<const GachaListItemCellData> data;
};

}  // namespace ZQ
