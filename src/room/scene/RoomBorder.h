// What follows the room's size besides its tiles: the rim along its two open sides, the shade below it, and the ground
// that characters walk on.
#pragma once
#include "engine/scene/Node.h"

namespace ZQ::Room {

class RoomBorder : public Component {
  public:
    void SetSize(int size);
    DESCRIBED

  private:
    Ref<Node> horizontal, vertical;  // a tile long at a scale of 1
    Ref<Node> middle;                // the corner, with a tile's length of each side
    Ref<Node> area;                  // a unit wide at a scale of 1
};

}  // namespace ZQ::Room
