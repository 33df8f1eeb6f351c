// Which cards the album lists, in which order, and on which of its pages.
#pragma once
#include "cards/album/IllustCardAlbumData.h"
#include "engine/core/Signal.h"
#include "frame/single/DataController.h"
#include "ui/sort/SortKinds.h"

namespace ZQ::IllustCardAlbum {

class IllustCardAlbumSortDataController : public Nuvo::DataController<IllustCardAlbumSortDataController> {
  public:
    static constexpr std::size_t publishCardCnt = 12;
    using Page = std::vector<IllustCardAlbumData>;

    EAlbumSort DefaultAlbumSort() const { return defaultAlbumSort; }
    void SetAlbumSort(EAlbumSort sort) { defaultAlbumSort = sort; }
    // Makes the list and its pages anew.
    void SetFilterSortList();
    void GetDictionaryViewCardData(const std::vector<Row<MCard>>& cardList);
    // Takes what passes the album's filter now, or what its dialog has found.
    void ReadFilterIds();
    void CallbackFilterIds(std::vector<int> ids);

    bool IsPlayerCardOnly = false;
    bool IsSlide = false;  // a page is being turned
    std::vector<int> filterIds;
    std::vector<Row<MCard>> mCardList;
    std::vector<Page> IllustCardDictionary = std::vector<Page>(1);  // never without a page
    Signal<bool> FilterActionSubject;                               // whether other cards pass than before

  private:
    std::vector<Row<MCard>> Candidates() const;
    EAlbumSort defaultAlbumSort = EAlbumSort::CardNubmerOrder;
};

}  // namespace ZQ::IllustCardAlbum
