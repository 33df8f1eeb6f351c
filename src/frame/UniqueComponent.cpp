/*
 * Derives a component's hash from a key and its node.
 */
#include "frame/UniqueComponent.h"

#include "engine/scene/Node.h"
#include "frame/Digest.h"

namespace Nuvo {

DESCRIBE_LAYOUT(UniqueComponent, Component, , )

const std::string& UniqueComponent::Reset(const std::string& key) {
    // Key "door" on node 12 hashes "door12".
    return hash = ByteUtility::Hash(key + std::to_string(node->InstanceId()));
}

}  // namespace Nuvo
