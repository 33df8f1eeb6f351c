/*
 * Derives the mark by hashing a key joined to the node's instance id; without a key, random bits
 * serve as one, and each Reset replaces the stored mark.
 */
#include "frame/nodes/UniqueComponent.h"

#include "engine/core/App.h"
#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "frame/files/Digest.h"

namespace Nuvo {

DESCRIBE_LAYOUT(UniqueComponent, Component, , )

const std::string& UniqueComponent::Reset(const std::string& key) {
    return hash = ByteUtility::Hash(key + std::to_string(node->InstanceId()));
}

const std::string& UniqueComponent::Reset() { return Reset(std::to_string(engine::The<engine::Random>().Bits())); }

}  // namespace Nuvo
