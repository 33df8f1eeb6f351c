// What rows of rewards, costs and draws have in common: an amount of one resource. All rows of one group belong to the
// row that names the group.
#pragma once
#include "master/Enums.h"
#include "master/IMData.h"

namespace ZQ {

struct MGroupedResource : IMData {
    int group_id = 0;
    EResourceType res_type{};
    int res_id = 0, res_amount = 0;
    DESCRIBED
};

}  // namespace ZQ
