// One page of the album.
#pragma once
#include "cards/album/IllustCardAlbumItem.h"

namespace ZQ::IllustCardAlbum {

class IllustCardAlbumSlide : public Component {
  public:
    void SetTableView(const std::vector<IllustCardAlbumData>& entries);
    void SetPageText(std::string text) { pageTxt->text = std::move(text); }
    DESCRIBED

  private:
    Ref<engine::Label> pageTxt;
    // Its length is the number of cells on a page; SetTableView ignores entries beyond it. Both
    // Refs are filled through the layout in the .cpp file.
    std::vector<Ref<IllustCardAlbumItem>> illustCardAlbumItemList;
};

}  // namespace ZQ::IllustCardAlbum
