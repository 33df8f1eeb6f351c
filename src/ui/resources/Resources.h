// Icons of resources, and the dialogs in which they are received and spent.
#pragma once

namespace ZQ {

// Makes them known.
void RegisterResources();

}  // namespace ZQ
