// The screen of edit mode: what the player owns, by category, at the foot of the room. From here goods are placed or
// laid, the room is enlarged or emptied, and furniture and tiles take turns. It makes way while something is edited.
#pragma once
#include "room/data/RoomGoods.h"
#include "room/decorate/EDecorateAction.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/UnsavedInput.h"

class Furniture;
class SegmentController;
namespace engine {
class Label;
}
namespace Nuvo::UI {
class TableView;
}

namespace ZQ {

class DecorateItemControl;
class UIMaskDisable;

enum class EDecoratePanelState { CategorySelect, IconsAndCategoryTabs, IconsOnly, Hidden };

class MyroomDecoratePanel : public Nuvo::UI::ViewPanel, public UnsavedInput {
  public:
    // With a piece the list makes way for the control beside it; with none it comes back.
    void HaveSelectedFurnitureUI(Ref<Furniture> furniture);
    void OnDragFurnitureUI();
    void HideDecoratePanel() { setState(EDecoratePanelState::Hidden); }
    void ShowTapMessage(bool isShow) { tapMessage->SetActive(isShow); }
    DecorateItemControl& ItemControl() const;

    void CategoryButton_Object();
    void CategoryButton_Floor() { ShowSurface(true); }
    void CategoryButton_Wall() { ShowSurface(false); }
    void CategoryChangeButton();

    // Every press on the item control.
    Signal<EDecorateAction> DecorateActions;

    void OnInit() override;
    void OnShow() override;
    DESCRIBED

  private:
    void CloseButton();
    void BackButton() { setState(EDecoratePanelState::CategorySelect); }
    void StoreAllButton();
    void ExpandButton();

    void Begin();
    void setState(EDecoratePanelState state);
    void SetFloorWallMode(bool on);
    void ShowModeButtons();
    void ShowSurface(bool isFloor);
    void selectedCategoryTab(int index);
    void updateListIcons(bool isFromTop = false);
    void updatePlacedFurnitureCount();
    void CancelEdit();

    void tappedGoodsIcon(Room::Goods goods);
    void addToRoom(Room::Goods goods);
    void ShowLimitDialog();
    Task<> StoreAll();
    Task<> Expand();
    // For a dialog's button: it does nothing once edit mode is over.
    std::function<void()> WhileOpen(std::function<void()> action);

    Ref<DecorateItemControl> decorateItemControl;
    Ref<Node> categoryButtonsArea, iconsContentArea, panelBackground, tapMessage;
    Ref<Nuvo::UI::TableView> iconsTableView;
    Ref<SegmentController> objectCategoryTabs, wallFloorCategoryTabs;
    Ref<UIMaskDisable> expandButton;
    Ref<engine::Label> iconsListMessage, placedFurnitureCount;
    std::vector<Ref<Node>> bategoryChangeButtons;  // in furniture mode, and in tile mode

    std::vector<EUIGoodsCategory> selectedCategories;
    engine::Connection counting;
};

}  // namespace ZQ
