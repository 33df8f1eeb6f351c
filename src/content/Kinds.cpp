/*
 * Defines the descriptions that Kinds.h declares; the names must match its enumerators.
 */
#include "content/Kinds.h"

namespace ZQ {

DESCRIBE_ENUM(ECoinType, None, PumoCoin, GachaPoint)
DESCRIBE_ENUM(EDiamondType, Charge, Free)

}  // namespace ZQ
