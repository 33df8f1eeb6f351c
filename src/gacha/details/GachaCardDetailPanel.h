// What a gacha holds: the cards that it puts forward, and how likely each of its cards is.
#pragma once
#include "content/GachaLookups.h"
#include "engine/canvas/Label.h"
#include "frame/single/DataController.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

// Also for the panel of the bonuses.
struct GachaCardDetailPanelDC : Nuvo::DataController<GachaCardDetailPanelDC> {
    Row<ZQ::MGacha> MGacha;
};

class GachaCardProbabilityCell : public Nuvo::UI::UIComponent {
  public:
    void Setup(const std::string& name, float share, ECardRarity rarity);
    DESCRIBED

  private:
    Ref<engine::Label> cardName, probability;
};

// The cards of one rarity below their heading.
class GachaRarityList : public Nuvo::UI::UIComponent {
  public:
    // Without cards it is not shown.
    void Set(ECardRarity rarity, int count, float share);
    Ref<Node> cellParent;
    DESCRIBED

  private:
    Ref<engine::Label> countText, shareText;
};

class GachaCardDetailPanel : public Nuvo::UI::DialogPanel {
  public:
    enum class ETab { None = -1, NewCard = 0, Probability = 1 };
    enum class EGachaType { None = -1, Regular = 0, Fixed = 1 };
    void OnInit() override;
    void OnShow() override;
    DESCRIBED

  private:
    void ReadContents(const MGacha& gacha);
    void ChangeTab(ETab tab);
    void updateList(EGachaType type);

    Ref<SegmentController> tabSegment, gachaTypeSegment;
    Ref<Node> newCardDialog, probabilityDialog, fixedGachaTab;
    Ref<TableView> newCardList;
    Ref<engine::Label> regularGachaText, fixedGachaText;
    Ref<GachaRarityList> ssrCardList, srCardList, rCardList;
    Ref<GachaCardProbabilityCell> cellBase;
    Ref<Nuvo::UI::PoolComponent> cells;
    Ref<engine::ScrollView> probabilityScroll;

    std::map<EGachaType, std::vector<GachaContent>> gachaContentList;
};

}  // namespace ZQ
