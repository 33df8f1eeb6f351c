// The album of all cards, twelve to a page. Three slides show the page and its neighbours; after the last page comes
// the first.
#pragma once
#include "cards/album/IllustCardAlbumScrollRect.h"
#include "cards/album/IllustCardAlbumSlide.h"
#include "cards/widgets/SortMenu.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::IllustCardAlbum {

class IllustCardAlbumPanel : public Nuvo::UI::ViewPanel {
  public:
    void OnAwake() override;
    void OnInit() override;
    void OnShow() override;
    void OnHide() override;
    DESCRIBED

  private:
    void RefreshPages(bool isToFirstPage);
    void FillSlides();
    void AllowSliding();
    void ShowArrows(bool isShown);

    void OnRightSlideBtn() { Turn(SLIDE_TYPE::RIGHT_SLIDE); }
    void OnLeftSlideBtn() { Turn(SLIDE_TYPE::LEFT_SLIDE); }
    void Turn(SLIDE_TYPE step);
    void BeginSlide();
    void EndSlide(SLIDE_TYPE step);

    void OnFilterBtn();
    void OnCheckOnlyBtn();

    Ref<IllustCardAlbumScrollRect> scrollRect;
    std::vector<Ref<IllustCardAlbumSlide>> albumSlideList;  // left, middle, right
    Ref<SortMenu> sortMenu;
    Ref<Node> rightSlideBtn, leftSlideBtn, checkBoxImg, filterOnImg, filterOffImg, blockTapPanel, emptyNote;
    Ref<engine::Label> haveCardCntText;
    int currentIndex = 0;
    bool isSE = true;  // off while an arrow, which has sounded already, turns the page
};

}  // namespace ZQ::IllustCardAlbum
