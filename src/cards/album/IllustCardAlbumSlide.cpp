/*
 * Fills the fixed cells of one album page from a list of entries. Cells past the end of the list
 * are cleared, so nothing stays from an earlier page.
 */
#include "cards/album/IllustCardAlbumSlide.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardAlbumSlide, Component, FIELDS(pageTxt, illustCardAlbumItemList), ACTIONS())

void IllustCardAlbumSlide::SetTableView(const std::vector<IllustCardAlbumData>& entries) {
    for (std::size_t i = 0; i < illustCardAlbumItemList.size(); ++i) {
        if (i < entries.size())
            illustCardAlbumItemList[i]->Set(entries[i]);
        else
            illustCardAlbumItemList[i]->Clear();
    }
}

}  // namespace ZQ::IllustCardAlbum
