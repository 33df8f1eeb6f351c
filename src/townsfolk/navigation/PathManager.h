// A walk through the town: the children of its node are its way points, in order.
#pragma once
#include "engine/scene/Node.h"

namespace ZQ {

class PathManager : public Component {
  public:
    std::vector<engine::Vec3> GetPathPoints() const;
    DESCRIBED
};

}  // namespace ZQ
