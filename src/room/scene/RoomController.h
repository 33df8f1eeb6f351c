// The room scene's controller. It builds the room that RoomVisit names, holds its parts for each other, and opens edit
// mode on what is pressed long.
#pragma once
#include "ai/scene/BaseSceneController.h"
#include "room/data/RoomDataManager.h"

class Furniture;
class MyRoomSceneController;
namespace Tessaly::Room::RoomComponent {
class FloorWallController;
}
namespace ZQ {
class MyroomDecoratePanel;
}
namespace ZQ::Build {
class FurnitureController;
}
namespace ZQ::Character {
class RoomCharacterController;
}

namespace ZQ::Room {

class Fitting;
class RoomBorder;
class RoomButtonTimeLimiter;
class RoomCamera;
class RoomGrids;

class RoomController : public BaseSceneController<RoomController> {
  public:
    RoomController();
    ~RoomController() override;

    std::unique_ptr<RoomDataManagerBase> roomDataManager;
    std::unique_ptr<RoomGrids> grids;
    std::unique_ptr<Build::FurnitureController> furnitureController;
    std::unique_ptr<Character::RoomCharacterController> characterController;
    std::unique_ptr<RoomCamera> roomCamera;
    std::unique_ptr<Fitting> fitting;
    Ref<Tessaly::Room::RoomComponent::FloorWallController> floorWallController;
    Ref<MyRoomSceneController> mMyRoomSceneController;
    std::string furnitureOnFloorPlaceEffect, furnitureOnDeskPlaceEffect;  // templates

    // None outside edit mode.
    Ref<MyroomDecoratePanel> DecoratePanel() const;
    int RoomCurrentSize() const { return roomDataManager->GetRoomFloor()->width; }
    static int RoomTotalSize();
    // The server has let the room grow, in edit mode: grids, tiles, rim and view follow.
    void OnExpanded();
    // Characters walk round what stands there from the next frame on.
    static void RecalculateNavMesh();
    // Sparkles that face the camera, and go when they are over.
    static void PlayEffect(const std::string& path, engine::Vec3 at);
    // Something is missing without which the room cannot go on: offers a restart. The text is only logged.
    static void ErrorDialog(const std::string& text);

    void OnUpdate() override;
    DESCRIBED

  private:
    void InitEnviroment() override;
    void InitBuildingGrid() override;
    void InitBuildings() override;
    void InitInput() override;
    void InitUnits() override;
    void InitCamera() override;

    void OnTouchBegin();
    void OnTouchEnd();
    void OnLongPress();
    bool MayOpenEditMode() const;

    Ref<RoomBorder> roomBorder;
    Ref<RoomButtonTimeLimiter> limiter;
};

// For the room's own parts, which are never without it.
inline RoomController& TheRoom() { return *RoomController::Instance(); }

}  // namespace ZQ::Room
