// A card in brief, as a draw has brought it: its picture, its words, and its skills at the level that it came to.
#pragma once
#include "cards/icons/LimitBreakIcon.h"
#include "cards/widgets/SkillCell.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "frame/single/DataController.h"
#include "protocol/cards/MCardInfo.h"
#include "ui/panels/PanelKinds.h"
#include "ui/resources/SeriesIcon.h"

namespace ZQ {

struct GachaResultDetailDataController : Nuvo::DataController<GachaResultDetailDataController> {
    int CardId = 0, Level = 1;
};

// The skills at the level that is shown, and the limit breaks of the player's own card.
class GachaResultCardDetailState : public Nuvo::UI::UIComponent {
  public:
    void Setup(const MCardInfo& card);
    DESCRIBED

  private:
    std::vector<Ref<Deck::EffectCell::SkillCell>> skillCells;
    Ref<Node> LimitBreakIconParent;
    Ref<ZQ::LimitBreakIcon> LimitBreakIcon;
};

class GachaResultCardDetailPanel : public Nuvo::UI::DialogPanel {
  public:
    static void Open(int mCardId, int level);
    void OnShow() override;
    DESCRIBED

  private:
    void ShowFavourite();
    void OnFavoriteBtn() { Go(ToggleFavourite()); }
    Task<> ToggleFavourite();
    void OnCardImageBtn();

    Ref<Node> FavoriteOnImg, FavoriteOffImg, SeriesIconParent;
    Ref<engine::Image> CardImg;
    Ref<engine::Label> CardNameAndNubmer, CardDescription;
    Ref<GachaResultCardDetailState> m_enhanceState;
    Ref<SeriesIcon> m_SeriesIcon;
    int mCardId = 0;
};

}  // namespace ZQ
