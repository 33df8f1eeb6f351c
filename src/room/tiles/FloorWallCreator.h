// Makes the tiles of floor and walls, gives them what a room's record says, and lets more of them in as the room grows.
#pragma once
#include "protocol/TownRecords.h"
#include "room/tiles/TileArray.h"

namespace Tessaly::Room::RoomComponent {

class FloorWallCreator : public Component {
  public:
    TileArray floorTiles, wallTiles;

    void Create(int totalNumOfTile);
    // Entries outside the arrays are passed over; what the tables don't know is shown as the default.
    void Load(const RoomFloor& record);
    void Expand(int currentNumOfTile);
    // Sparkles on the outer row and column.
    void ShowFloorEffect(int currentNumOfTile);
    DESCRIBED

  private:
    Ref<FloorWallTile> Make(const Node& original, Node& parent, int x, int y, float along);

    Ref<Node> floor, leftWall, rightWall;  // the first tile of each lies at its origin
    Ref<Node> floorTile, wallTile;         // to be copied
    Ref<Node> floorSelector, wallSelector;
    std::string floorEffect;
};

}  // namespace Tessaly::Room::RoomComponent
