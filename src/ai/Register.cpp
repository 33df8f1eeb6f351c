#include "ai/Register.h"

#include "ai/camera/CameraController.h"
#include "ai/camera/CameraHelpers.h"
#include "ai/camera/FittingRoomCamera.h"
#include "ai/camera/PuMoOutline.h"
#include "ai/grid/GridManager.h"
#include "ai/input/DrugEventPublisher.h"
#include "ai/input/EasyInput.h"
#include "ai/input/SwipeModelRotate.h"
#include "ai/scene/ScreenSize.h"
#include "engine/scene/ComponentTypes.h"

void RegisterAi() {
    using namespace Graywick;
    engine::The<engine::ComponentTypes>()
        .Add<EasyInput, CameraControl::CameraController, AI::GridManager, PathFinding::ScreenSize, DrugEventPublisher,
             SwipeModelRotate, CameraMover, CameraPinch, CameraEasing, FittingRoomCamera, ZQ::PuMoOutline>();
}
