// A card that a gacha or an event puts forward: its picture, skills and story, at its first level or at its highest.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "protocol/cards/MCardInfo.h"
#include "ui/lists/CellGrid.h"
#include "ui/resources/SeriesIcon.h"

namespace ZQ {

struct GachaDetailNewCardCellData : Nuvo::UI::ITableViewCellData {
    explicit GachaDetailNewCardCellData(int mCardId, bool isChangeOn = true)
        : mCardInfo(mCardId, 1, 1), IsChangeOn(isChangeOn) {}
    MCardInfo mCardInfo;
    bool IsChangeOn;  // the switch between the levels is offered
};

// One skill or the story of a card, or a mark that there is none.
class CardParameter : public Nuvo::UI::UIComponent {
  public:
    void SetSkill(const MCardSkillInfo* skill);
    void SetStory(const Row<MStoryEpisode>& episode);
    DESCRIBED

  private:
    void Show(bool isFilled);

    Ref<engine::Image> IconImg;
    Ref<engine::Label> NameTxt, ValueTxt;
    Ref<Node> NoBuff, RectTrans, seriesPlace;
    Ref<SeriesIcon> seriesIcon;
};

class GachaDetailNewCardCell : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& cellData) override;
    DESCRIBED

  private:
    void OnSwitchButton();
    void Setup();

    Ref<engine::Label> cardName, switchText;
    Ref<engine::Image> cardImage;
    Ref<CardParameter> firstSkill, secondSkill, story;
    Ref<Node> switchButton;

    std::shared_ptr<const GachaDetailNewCardCellData> data;
    bool isShowMax = false;
};

// An event shows its cards in the same way.
using EventCcardRewardDetailCell = GachaDetailNewCardCell;
using EventCcardRewardDetailCellData = GachaDetailNewCardCellData;

}  // namespace ZQ
