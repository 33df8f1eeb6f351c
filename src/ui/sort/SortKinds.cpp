/*
 * Registers the enumerators' names, from which EnumExtensions builds text keys through NameOf.
 */
#include "ui/sort/SortKinds.h"

namespace ZQ {

DESCRIBE_ENUM(EDeckSort, IllustIdOrder, Order, DecendOrder)
DESCRIBE_ENUM(EAlbumSort, CardNubmerOrder, Order, DecendOrder, PointOrder, PointDecendOrder)

}  // namespace ZQ
