/*
 * Binds the bar's fill; its arithmetic is in the header.
 */
#include "cards/widgets/Gauge.h"

namespace ZQ {

DESCRIBE_LAYOUT(Gauge, Component, FIELDS(fill), ACTIONS())

}  // namespace ZQ
