// Where the player picks a box, sees what is still inside it, and draws: a list of boxes, and the detail of one.
#pragma once
#include "content/EventLookups.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/RawImage.h"
#include "gacha/boxgacha/BoxGachaDataController.h"
#include "production/icons/IconPlace.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/texts/EventLocalizeText.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::Event::BoxGacha {

// One row of the table of boxes. It holds its own copy of the state, so it does not follow later
// changes; setBoxGachaList makes new rows from the new states.
struct BoxGachaListItemCellData : Nuvo::UI::ITableViewCellData {
    BoxGachaListItemCellData(int eventId, BoxGachaInfo state, std::function<void(int)> decide)
        : EventId(eventId), State(std::move(state)), DecideBtnCallback(std::move(decide)) {}
    int EventId;
    BoxGachaInfo State;
    // The panel passes a lambda that captures its own pointer, so this may only be called while
    // the panel exists.
    std::function<void(int boxGachaId)> DecideBtnCallback;
};

class BoxGachaListItem : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& cellData) override;
    DESCRIBED

  private:
    void OnDecideBtn();

    Ref<engine::Label> title, countText;
    Ref<engine::Image> icon;
    Ref<UIMaskDisable> decideButton;
    // Empty until tableViewCell has run, which therefore has to come before a tap on the button.
    std::shared_ptr<const BoxGachaListItemCellData> data;
};

struct BoxGachaRewardItemCellData : Nuvo::UI::ITableViewCellData {
    BoxGachaRewardItemCellData(EventBoxGachaDeckGroup prize, int remaining)
        : Group(prize), RemainingBoxNum(remaining) {}
    EventBoxGachaDeckGroup Group;
    // Below 1 the prize counts as used up: it is sorted behind the others and covered by the mask.
    int RemainingBoxNum;
};

class BoxGachaDetailRewardItem : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& cellData) override;
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<engine::Label> title, countText;
    Ref<Node> usedUpMask;
};

class BoxGachaDetailButton : public Nuvo::UI::UIComponent {
  public:
    void Setup(Row<MEventBoxGachaCost> cost, bool isActive);
    DESCRIBED

  private:
    void TapButton();

    Ref<engine::Label> countText, priceText;
    Ref<IconPlace> costIcon;
    // Set by Setup each time the button is taken from the pool, and handed to the controller on a
    // tap.
    Row<MEventBoxGachaCost> costInfo;
};

class BoxGachaTopPanel : public Nuvo::UI::ViewPanel {
  public:
    void OnShow() override;
    // Has nothing to wait for; the states are fetched by Setup through ShowBoxes.
    Task<> Refresh() override { return engine::Finished<>(); }
    void OnReturnBtn() override;
    // Builds it anew from the states of the boxes. The detail of a box stays while that can be drawn from.
    void Setup();
    DESCRIBED

  private:
    enum class DisplayState { LIST = 0, DETAIL = 1 };
    void ShowHeld();
    Task<> ShowBoxes();
    void setBoxGachaList();
    void showBoxGachaDetail(int boxGachaId);
    // isFromTop is true when the box differs from the one chosen before, and also when the same
    // box is opened again from the list, which had reset the id to -1.
    void setRewardList(const BoxGachaInfo& box, bool isFromTop);
    // LIST also resets selectedBoxGachaId, so a caller that still needs the id has to read it
    // first.
    void DispState(DisplayState state);
    void OnAllLineupBtn();
    void OnCurrentLineupBtn();

    Ref<EventLocalizeGroup> localizer;
    Ref<engine::RawImage> background;
    Ref<Node> ListObject, DetailObject, LineupBtnForList, LineupBtnForDetail, buttonParent, openDateFrame;
    Ref<engine::Image> eventImage, pointIcon;
    Ref<engine::Label> pointNumber, openDateText, boxName, rewardCaption;
    Ref<TableView> boxTable, rewardTable;
    // The pool makes one button from it for each cost, below buttonParent.
    Ref<BoxGachaDetailButton> buttonTemplate;
    Ref<Nuvo::UI::PoolComponent> pool;

    // Set in OnShow and dereferenced nearly everywhere else, so Setup must not be called before
    // the first OnShow.
    Row<MEvent> mEvent;
    // The id of the box whose detail is open, or -1 for the list.
    int selectedBoxGachaId = -1;
};

}  // namespace ZQ::Event::BoxGacha
