// Icons of resources, and the dialogs in which they are received and spent.
#pragma once

namespace ZQ {

// Makes them known.
void RegisterResources();
// From now on an icon class without a layout of its own stands as the face that the items share.
void GiveIconsTheItemFace();

}  // namespace ZQ
