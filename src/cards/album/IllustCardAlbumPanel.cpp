/*
 * Shows the album page by page and keeps the place in currentIndex, while the shared sort
 * controller holds the list, its pages and the IsSlide flag. A new order, filter or owned-only
 * choice ends in RefreshPages, which rebuilds the list before the slides are filled. Turning a
 * page runs from BeginSlide through the scroll view's animation to EndSlide. Between the two the
 * tap blocker is up and IsSlide is set, so a BeginSlide without its EndSlide would leave the album
 * locked.
 */
#include "cards/album/IllustCardAlbumPanel.h"

#include "cards/album/IllustCardAlbumSortDataController.h"
#include "cards/decks/IllustCardUtility.h"
#include "cards/filter/IllustCardFilterDialog.h"
#include "content/PlayerState.h"
#include "frame/lists/BaseExtensions.h"
#include "master/Localized.h"
#include "ui/Hooks.h"
#include "ui/texts/EnumExtensions.h"

namespace ZQ::IllustCardAlbum {

using IllustCard::Filter::ECacheKey;
using Filter = IllustCard::Filter::IllustCardFilterDataController;

DESCRIBE_LAYOUT(IllustCardAlbumPanel, Nuvo::UI::ViewPanel,
                FIELDS(scrollRect, albumSlideList, sortMenu, rightSlideBtn, leftSlideBtn, checkBoxImg, filterOnImg,
                       filterOffImg, blockTapPanel, emptyNote, haveCardCntText),
                ACTIONS(OnRightSlideBtn, OnLeftSlideBtn, OnFilterBtn, OnCheckOnlyBtn))

constexpr int AlbumTipsId = 11;

static IllustCardAlbumSortDataController& Album() { return IllustCardAlbumSortDataController::Instance(); }
static int PageCount() { return int(Album().IllustCardDictionary.size()); }
// The range includes both ends: with 5 pages, 5 becomes 0 and -1 becomes 4.
static int WrapPage(int page) { return BaseExtensions::Wrap(page, 0, PageCount() - 1); }

// The menu gets mere strings and answers with a number that OnInit casts to EAlbumSort, so this
// list has to keep the order of that enum's values.
static std::vector<std::string> OrderLabels() {
    using enum EAlbumSort;
    std::vector<std::string> labels;
    for (auto order : {CardNubmerOrder, Order, DecendOrder, PointOrder, PointDecendOrder})
        labels.push_back(EnumExtensions::SortBtnName(order));
    return labels;
}

void IllustCardAlbumPanel::OnAwake() {
    // The rest position is read once, before any slide has moved the content.
    scrollRect->Set(scrollRect->content->AnchoredPosition());
    scrollRect->OnDraging.Connect(*this, [this] { BeginSlide(); });
    scrollRect->OnEndSlide.Connect(*this, [this](SLIDE_TYPE step) { EndSlide(step); });
}

void IllustCardAlbumPanel::OnInit() {
    // Only a changed filter leads back to the first page; sorting keeps the page number.
    Album().FilterActionSubject.Connect(*this, [this](bool isChanged) { RefreshPages(isChanged); });
    sortMenu->isOpen.changed.Connect(*this, [this](bool) { AllowSliding(); });
    sortMenu->chosen.Connect(*this, [this](int order) {
        Album().SetAlbumSort(EAlbumSort(order));
        RefreshPages(false);
    });
}

void IllustCardAlbumPanel::OnShow() {
    if (!isReturn()) {
        engine::The<UiHooks>().showTips(AlbumTipsId, false, nullptr);
        Album().SetAlbumSort(EAlbumSort::CardNubmerOrder);
    }
    // The flag lives in a shared controller and not in this panel. Left set from an earlier
    // showing, it would block taps and make AllowSliding return at once, so it is cleared before
    // RefreshPages.
    Album().IsSlide = false;
    blockTapPanel->SetActive(false);
    sortMenu->Set(OrderLabels(), int(Album().DefaultAlbumSort()));
    haveCardCntText->text = Localized("IllustCardAmout", int(PlayerState().PlayerCard.size()),
                                      int(IllustCard::IllustCardUtility::GetViewCardList().size()));
    // Also on a return: the answer to a training may have come after the card's screen was closed.
    if (Filter::IsFilter(ECacheKey::IllsutCard)) Album().ReadFilterIds();
    RefreshPages(false);
}

void IllustCardAlbumPanel::OnHide() {
    sortMenu->Close();
    scrollRect->SetDisableSlide();
}

// ---- pages ----

void IllustCardAlbumPanel::RefreshPages(bool isToFirstPage) {
    // Comes first, as PageCount and all that follows depend on the new list.
    Album().SetFilterSortList();
    // On the fifth page (index 4), a list that shrinks to 3 pages leads back to the first, while
    // one of 5 or more keeps the place.
    if (isToFirstPage || currentIndex >= PageCount()) currentIndex = 0;
    const bool isFiltered = Filter::IsFilter(ECacheKey::IllsutCard);
    filterOnImg->SetActive(isFiltered);
    filterOffImg->SetActive(!isFiltered);
    checkBoxImg->SetActive(Album().IsPlayerCardOnly);
    emptyNote->SetActive(Album().mCardList.empty());
    ShowArrows(PageCount() > 1);
    AllowSliding();
    FillSlides();
}

// The page in view comes first: pictures are read in the order in which they are asked for, a few in each frame.
void IllustCardAlbumPanel::FillSlides() {
    // Side -1, 0 or 1 goes to slide 0, 1 or 2. At index 0 of 5 pages the middle shows page 1, the
    // right page 2 and the left page 5; with a single page all three show it. The at() below needs
    // at least one page, even when no card is left to show.
    for (const int side : {0, 1, -1}) {
        const auto& slide = albumSlideList.at(std::size_t(side + 1));
        const int page = WrapPage(currentIndex + side);
        slide->SetPageText(Localized("IllustCardPanelPageCntTxt", page + 1, PageCount()));
        slide->SetTableView(Album().IllustCardDictionary.at(std::size_t(page)));
    }
}

void IllustCardAlbumPanel::AllowSliding() {
    // SetEnableSlide would also clear the scroll view's own animation flag, so nothing is changed
    // during a slide; EndSlide calls this again.
    if (Album().IsSlide) return;
    if (PageCount() > 1 && !sortMenu->IsOpen())
        scrollRect->SetEnableSlide();
    else
        scrollRect->SetDisableSlide();
}

void IllustCardAlbumPanel::ShowArrows(bool isShown) {
    rightSlideBtn->SetActive(isShown);
    leftSlideBtn->SetActive(isShown);
}

// ---- turning them ----

void IllustCardAlbumPanel::Turn(SLIDE_TYPE step) {
    if (!scrollRect->CanSlide()) return;
    BeginSlide();
    scrollRect->onSlideAnimation(step);
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    isSE = false;
}

void IllustCardAlbumPanel::BeginSlide() {
    Album().IsSlide = true;
    blockTapPanel->SetActive(true);
    ShowArrows(false);
}

void IllustCardAlbumPanel::EndSlide(SLIDE_TYPE step) {
    // An arrow has cleared isSE, so this stays silent for it and sets the flag back for the next
    // drag.
    if (std::exchange(isSE, true)) engine::The<UiHooks>().playSound("se_common_switchingTab");
    // Steps count the content's movement, so the sign turns round: RIGHT_SLIDE is -1 and leads
    // from index 2 to 3. NONE keeps the page.
    currentIndex = WrapPage(currentIndex - int(step));
    FillSlides();
    ShowArrows(PageCount() > 1);
    blockTapPanel->SetActive(false);
    // Has to precede AllowSliding, which does nothing while the flag is set.
    Album().IsSlide = false;
    AllowSliding();
}

// ---- narrowing the list ----

void IllustCardAlbumPanel::OnFilterBtn() {
    if (Album().IsSlide) return;
    Album().ReadFilterIds();  // what the dialog's result is compared with
    IllustCard::Filter::IllustCardFilterDialog::Show(
        ECacheKey::IllsutCard, [](std::vector<int> ids) { Album().CallbackFilterIds(std::move(ids)); }, true);
}

void IllustCardAlbumPanel::OnCheckOnlyBtn() {
    if (Album().IsSlide) return;
    Album().IsPlayerCardOnly = !Album().IsPlayerCardOnly;
    RefreshPages(false);
}

}  // namespace ZQ::IllustCardAlbum
