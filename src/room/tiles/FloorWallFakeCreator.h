// Links the tiles outside the room to tiles inside it, whose looks and angles they then repeat. No screen uses it.
#pragma once
#include "room/tiles/TileArray.h"

namespace Tessaly::Room::RoomComponent {

class FloorWallFakeCreator {
  public:
    // Each to the nearest tile of the room.
    void CreateFakeFloorTile(const TileArray& floor, int currentNumOfTile);
    // Each to its neighbour towards the corner.
    void CreateFakeWallTile(const TileArray& walls);
    static void RemoveFakeTiles(const TileArray& surface);
    // The floor sends what it shows, the walls the default wallpaper.
    void SendPositionRotateAction() const;

  private:
    Tiles floorTileList, wallTileList;
};

}  // namespace Tessaly::Room::RoomComponent
