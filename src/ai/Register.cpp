/*
 * Adds the components for touches, cameras, grids and path finding to the engine's shared
 * ComponentTypes; it only fills that registry and puts nothing on a node.
 */
#include "ai/Register.h"

#include "ai/camera/CameraController.h"
#include "ai/camera/CameraHelpers.h"
#include "ai/camera/FittingRoomCamera.h"
#include "ai/camera/PuMoOutline.h"
#include "ai/grid/GridManager.h"
#include "ai/input/DrugEventPublisher.h"
#include "ai/input/EasyInput.h"
#include "ai/input/SwipeModelRotate.h"
#include "ai/pathfinding/GridView.h"
#include "ai/pathfinding/float/MoveAgent.h"
#include "ai/pathfinding/float/PathAgent.h"
#include "ai/pathfinding/int/Grid.h"
#include "ai/scene/ScreenSize.h"
#include "ai/tools/BuildManager.h"
#include "ai/tools/SceneHelpers.h"
#include "ai/tools/SpringTools.h"
#include "engine/scene/ComponentTypes.h"

void RegisterAi() {
    using namespace Graywick;
    auto& types = engine::The<engine::ComponentTypes>();
    types.Add<EasyInput, CameraControl::CameraController, AI::GridManager, PathFinding::ScreenSize, DrugEventPublisher,
              SwipeModelRotate, CameraMover, CameraPinch, CameraEasing, FittingRoomCamera, ZQ::PuMoOutline>();

    namespace Float = PathFinding::Float;
    types.Add<Float::PathAgent, Float::PathAgentPool, Float::MoveAgent>();
    // Two classes are both called Grid, one in Float and one in Int, so each goes in under a name
    // of its own. Whatever looks them up by name depends on the exact spelling here.
    types.Add("FloatPathGrid", engine::classOf<Float::Grid>);
    types.Add("IntPathGrid", engine::classOf<PathFinding::Int::Grid>);
    types.Add("PathGridView", engine::classOf<PathFinding::GridView>);

    types.Add<BuildManager, DoNotDestroyGameObject, MeshCombine, FixedPointMoveAgentView>();
    types.Add<springReaderWritter, springAssing>();
}
