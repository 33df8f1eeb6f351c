// Leads the scene's camera between the room's own view and the steeper one for editing. How much it sees, and how far
// it may go, grows with the room.
#pragma once
#include "ai/camera/CameraController.h"
#include "room/data/RoomDataManager.h"

namespace ZQ::Room {

class RoomCamera {
  public:
    using Controller = Graywick::CameraControl::CameraController;
    using Done = std::function<void()>;
    static constexpr float furnitureEditModeDuration = 0.3f;
    static constexpr int ROOM_SCALE_INCREASE = 5;

    // At once in the room's own view.
    RoomCamera(const RoomDataManagerBase& data, Ref<Node> moveArea);

    void SetCameraMoveAreaAsDefault();
    void SetCameraMoveAreaAsEditMode();
    void RotateUpToFurnitureEditMode(Done onComplete);
    void RotateDownToDefaultMode(Done onComplete);
    // Touches and drags together.
    void EnableCameraControll(bool on = true);

  private:
    engine::Vec3 InMiddle(engine::Vec3 position) const;
    void SetMoveArea(engine::Vec3 position, engine::Vec3 eulerAngles, engine::Vec3 scale);
    void GlideTo(engine::Vec3 position, engine::Vec3 eulerAngles, Done onComplete);
    void SetPinchLimits();
    float RoomCurrentCameraSize() const { return float(data.GetRoomFloor()->camera_size) / 1000; }

    const RoomDataManagerBase& data;
    Ref<Node> moveArea;
    Ref<Controller> camera = Controller::Instance();
};

}  // namespace ZQ::Room
