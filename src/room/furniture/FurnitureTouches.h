// Fingers in edit mode. A tap lifts a piece; a press on the lifted one and a short way make it follow the finger over
// floor, walls and tops. In tile mode a tap chooses a tile, and drags lay the chosen goods.
#pragma once
#include <optional>

#include "ai/camera/CameraController.h"
#include "room/furniture/Furniture.h"

namespace Tessaly::Room::RoomComponent {
class FloorWallTile;
}

namespace ZQ::Build {

class FurnitureController;

class FurnitureTouches {
  public:
    explicit FurnitureTouches(FurnitureController& controller);
    // Whatever the finger was doing is over, and the camera is the player's again.
    void EndDrag();

  private:
    enum class State { Idle, Holding, Dragging, Painting };
    // A grid under the finger on which the lifted piece may stand.
    struct Spot {
        Ref<Graywick::AI::Grid> grid;
        engine::Vec3 point;
    };

    void OnTouchDown();
    void OnTouch(const Graywick::TouchData& finger);
    void OnTouchUp();
    void OnClick();
    void Hold();
    void BeginDrag();
    void Follow();

    bool IsControllable() const;
    bool IsOnLiftedPiece() const;
    std::optional<Spot> TopUnderFinger() const;
    std::optional<Spot> GridUnderFinger() const;
    // The cell of a top for the piece's middle, when the finger that holds it is there; none where the top is too small.
    const Graywick::AI::Node* GetNearFurnitureMainNode(const Graywick::AI::Grid& grid, const Furniture& piece,
                                                       engine::Vec3 hit) const;
    Furniture::Furnitures UnderFinger() const;
    Ref<Tessaly::Room::RoomComponent::FloorWallTile> TileUnderFinger() const;

    Scope scope;
    FurnitureController& controller;
    Ref<Graywick::CameraControl::CameraController> camera = Graywick::CameraControl::CameraController::Instance();
    State state = State::Idle;
    bool mayClick = false;
    engine::Vec3 mOffset;  // to the finger, from what is snapped: the piece's least corner, or on a top its middle
};

}  // namespace ZQ::Build
