/*
 * Registers the sort button's layout, which names no fields or actions.
 */
#include "cards/album/IllustCardAlbumSortBtn.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardAlbumSortBtn, Component, FIELDS(), ACTIONS())

}  // namespace ZQ::IllustCardAlbum
