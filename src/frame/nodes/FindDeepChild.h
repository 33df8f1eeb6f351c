// A node of that name anywhere below another one.
#pragma once
#include "engine/scene/Node.h"

struct TransformExtensions {
    // Depth first it is the first one in the order of the tree. Otherwise it is the nearest, and may be the parent
    // itself.
    static Ref<Node> FindDeepChild(Node& aParent, std::string_view aName, bool isDepthFirstSearch = false) {
        if (!isDepthFirstSearch) return aParent.name == aName ? Ref<Node>(aParent) : aParent.FindDeep(aName);
        for (auto& child : aParent.Children()) {
            if (child->name == aName) return *child;
            if (auto found = FindDeepChild(*child, aName, true)) return found;
        }
        return nullptr;
    }
};
