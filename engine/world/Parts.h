// All components of this folder, for layouts that name them.
#pragma once

namespace engine {

class ComponentTypes;

void AddWorldParts(ComponentTypes& types);

}  // namespace engine
