// The orders and filters that lists offer.
#pragma once
#include "engine/core/Describe.h"

namespace ZQ {

// Costumes: by their number, oldest first, newest first.
enum class EDressupSortType { MId = 0, OrderBy = 1, OrderByDescending = 2 };
enum class EDressupFilterType { All = 0, EveryDay = 1, Uniform = 2, Battle = 3 };

// The player's cards.
enum class EDeckSort { IllustIdOrder = 0, Order = 1, DecendOrder = 2 };
DESCRIBED_ENUM(EDeckSort)

// All cards of the album: by number; by when they came, newest or oldest first; by number and rarity, rising or
// falling.
enum class EAlbumSort { CardNubmerOrder = 0, Order = 1, DecendOrder = 2, PointOrder = 3, PointDecendOrder = 4 };
DESCRIBED_ENUM(EAlbumSort)

}  // namespace ZQ
