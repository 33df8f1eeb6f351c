// The wardrobe: the player's costumes by series, beside the room's fitting booth, in which the change is seen.
#pragma once
#include "menu/dressup/DressupSortController.h"
#include "production/icons/IconPlace.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/sort/SortCommonParts.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/SegmentController.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ {

// One row of the list. It shares ownership of the player's record, so the record outlives a refill
// of the box while the list still shows it.
struct DressupCostumeIconCellData : Nuvo::UI::ITableViewCellData {
    explicit DressupCostumeIconCellData(std::shared_ptr<PlayerGoodsInfo> info) : GoodsInfo(std::move(info)) {}
    std::shared_ptr<PlayerGoodsInfo> GoodsInfo;
};

// An icon in the list. tableViewCell sets every part from the row it is given, so the same cell
// can be filled again with another costume.
class DressupCostumeIconCell : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& row) override;
    DESCRIBED

  private:
    void OnClick();
    Ref<IconPlace> IconPosition;
    Ref<Node> FavoriteIcon, SelectedDecor;
    // The costume of the row last filled in; a tap passes it to the panel.
    int mGoodsId = 0;
};

class DressupPanel : public Nuvo::UI::ViewPanel {
  public:
    // Ends when the wardrobe has left the screen, by whatever road.
    static Task<> Visit();
    // Public because the cells call it. It does nothing during a request or for an id without a
    // master row.
    void ShowDetail(int mGoodsId);

    void OnAwake() override;
    void OnShow() override;
    void OnReturnBtn() override;
    // There is nothing to fetch: OnShow builds the list from the player's state already held.
    Task<> Refresh() override { return engine::Finished<>(); }
    DESCRIBED

  private:
    // Nested, so that it can reach the private flag and masks.
    class Busy;
    void ListCostumes();
    void ShowView(bool isDetail);
    void ShowFavourite();
    void ClosePullDowns();
    // Defined in the source file, so it can be instantiated only there.
    template <class E>
    void PullDown(SortCommonParts& parts, TableView& list, E DressupSortController::*choice, E last,
                  std::string (*name)(E));

    void OnSortButton();
    void OnFilterButton();
    void OnBackToList();
    void OnFavouriteButton() { Go(ToggleFavourite()); }
    void OnChangeCostumeButton() { Go(ChangeCostume()); }
    Task<> ToggleFavourite();
    Task<> ChangeCostume();

    Ref<SegmentController> seriesToggleSegment;
    Ref<TableView> costumesList, sortTableView, filterTableView;
    Ref<SortCommonParts> sortCommonParts, filterCommonParts;
    Ref<Node> listViewContent, detailViewContent, sealedImg, isFavouriteButtonContent, notFavouriteButtonTextColor;
    Ref<UIMaskDisable> closeBtnMask, m_UIMaskDisable;
    Ref<engine::Label> emptyText, costumeCategoryText, costumeNameText, costumeInfoText;
    Ref<LabelButton> Wear;
    Ref<engine::Image> costumeImage;

    // Holds the chosen sorting and filter; OnShow resets it unless the panel is returned to.
    DressupSortController order;
    // Set by ShowDetail before the detail view opens; the favourite and change buttons act on it.
    int detailGoodsId = 0;
    bool buttonLimiter = false;  // a request or a change is under way
};

}  // namespace ZQ
