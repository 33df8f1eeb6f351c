/*
 * Reads the world positions of the node's children afresh at each call; without children the list
 * is empty.
 */
#include "townsfolk/navigation/PathManager.h"

namespace ZQ {

DESCRIBE_LAYOUT(PathManager, Component, FIELDS(), ACTIONS())

std::vector<engine::Vec3> PathManager::GetPathPoints() const {
    std::vector<engine::Vec3> points;
    for (auto& child : node->Children()) points.push_back(child->Position());
    return points;
}

}  // namespace ZQ
