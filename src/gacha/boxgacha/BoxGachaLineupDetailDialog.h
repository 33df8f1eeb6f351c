// What each box of an event was filled with, the best prizes first; a tab for each box.
#pragma once
#include "content/EventLookups.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/ScrollView.h"
#include "engine/core/Tween.h"
#include "frame/single/DataController.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/PanelKinds.h"
#include "ui/texts/EventLocalizeText.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Event::BoxGacha {

// Carries the choice from the static Show to OnShow, which has no parameters to take it.
struct BoxGachaLineupDetailDialogData : Nuvo::DataController<BoxGachaLineupDetailDialogData> {
    int mEventId = 0;
    int mInitBoxId = 0;  // 0, or a box without a tab: the first one
};

// Stands above the prizes of one kind and tells how many there are in all.
class BoxGachaLineupListHeaderCell : public Nuvo::UI::UIComponent {
  public:
    void Set(bool isSpecial, int totalCount);
    DESCRIBED

  private:
    Ref<engine::Label> subtitle, totalText;
};

// One group of equal prizes, shown either as a card or as an icon with a name.
class BoxGachaLineupDetailCell : public Nuvo::UI::UIComponent {
  public:
    void Set(const EventBoxGachaDeckGroup& group);
    DESCRIBED

  private:
    Ref<Node> cardPart, iconPart;
    // The image, rarityText and cardName are filled for cards alone, icon and resName for all
    // other prizes, and amountText for both.
    Ref<engine::Image> cardImage;
    Ref<IconPlace> icon;
    Ref<engine::Label> rarityText, cardName, resName, amountText;
};

class BoxGachaLineupDetailDialog : public Nuvo::UI::DialogPanel {
  public:
    // False for an event without a row.
    static bool Show(int mEventId, int mBoxId);
    void OnShow() override;
    // OnShow has already filled everything, so there is nothing to wait for.
    Task<> Refresh() override { return engine::Finished<>(); }
    DESCRIBED

  private:
    // Has to agree with the number of tabs that the strip really shows, as both the arrows and the
    // length of a step are worked out from it.
    static constexpr int TabsInView = 5;
    void mSetBoxTab();
    void onSelectedBox(int no);
    void AddPrizes(const MEventBoxGachaSettings& settings, EventBoxGachaDeckGroupType kind);
    void OnLeftButton() { moveTabScroll(-1); }
    void OnRightButton() { moveTabScroll(1); }
    void moveTabScroll(int direction);

    Ref<engine::Label> descriptionTitle, descriptionText;
    Ref<engine::ScrollView> listScroll, tabScroll;
    Ref<Node> arrows;
    Ref<EventLocalizeGroup> localizer;
    Ref<SegmentBtn> tabTemplate;
    Ref<BoxGachaLineupListHeaderCell> headerTemplate;
    Ref<BoxGachaLineupDetailCell> cellTemplate;
    Ref<Nuvo::UI::PoolComponent> pool;

    // The tab at an index of boxCells belongs to the box at the same index here, so the two are
    // always rebuilt together.
    std::vector<Row<MEventBoxGacha>> mEventBoxGachas;
    std::vector<Ref<SegmentBtn>> boxCells;
    // Kept so that a press of an arrow can tell whether the last move is still running.
    engine::Tween tabMove;
};

}  // namespace ZQ::Event::BoxGacha
