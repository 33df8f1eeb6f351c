// The one entry to everything that is loaded by path: from the built-in content, or from what was downloaded.
#pragma once
#include <string>

#include "content/TemplatePaths.h"
#include "engine/scene/Node.h"

namespace Nuvo {

class Res {
  public:
    // A copy of the template under the parent; none, and a line in the log, when it cannot be had.
    static Task<Ref<Node>> InstantiateTask(std::string assetsPath, Ref<Node> parent, bool isLocal = false);
    // Of the template that is registered for a class. The registration says whether it is local.
    static Task<Ref<Node>> InstantiateTask(const engine::ComponentClass* type, Ref<Node> parent);
};

}  // namespace Nuvo
