/*
 * Names the group and resource columns that reward, cost and draw rows inherit.
 */
#include "master/GroupedResource.h"

namespace ZQ {

DESCRIBE_MORE(MGroupedResource, IMData, group_id, res_type, res_id, res_amount)

}  // namespace ZQ
