/*
 * Enters the townsfolk's component types in the engine's ComponentTypes table, group by group, and
 * then leaves the actions of the state machine to FSM::RegisterUnitActions. It keeps nothing of
 * its own. Moves and meeting steps such as JHMeetMoveAction are not in these lists; the code that
 * starts them adds them to a node by their C++ type.
 */
#include "townsfolk/Register.h"

#include "engine/navigation/NavMeshObstacle.h"
#include "engine/scene/ComponentTypes.h"
#include "townsfolk/animation/IdleStates.h"
#include "townsfolk/animation/JHFaceController.h"
#include "townsfolk/figure/Figure.h"
#include "townsfolk/fsm/ActorViever.h"
#include "townsfolk/fsm/RoomUnitAI.h"
#include "townsfolk/fsm/TownUnitAI.h"
#include "townsfolk/fsm/UnitAction.h"
#include "townsfolk/fsm/UnitCommandListExcutor.h"
#include "townsfolk/furniture/UsableFurniture.h"
#include "townsfolk/motion/MotionLoading.h"
#include "townsfolk/motion/MoveTweenAnimation.h"
#include "townsfolk/motion/ZRotateTweenAnimation.h"
#include "townsfolk/navigation/NavMeshManager.h"
#include "townsfolk/navigation/PathManager.h"
#include "townsfolk/street/SceneBuilding.h"
#include "townsfolk/street/SimpleAvator.h"
#include "townsfolk/street/StreetSceneController.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitAsset.h"
#include "townsfolk/unit/UnitDrag.h"
#include "townsfolk/unit/UnitWidgets.h"

using namespace ZQ;
using namespace Graywick::AI;

void RegisterTownsfolk() {
    auto& types = engine::The<engine::ComponentTypes>();
    // A NavMeshAgent may also come later: JHUnitAction::Agent() adds one to a node that has none.
    types.Add<engine::NavMeshAgent, engine::NavMeshObstacle, NavMeshManager, NavMeshTarget, PathManager, Seat,
              UsableFurniture>();
    types.Add<UnitCore, UnitAsset, UnitAnimation, UnitDrag, UnitHeadUI, UnitArrowUI, JHFaceController, Figure>();
    types.Add<NormalState, StandIdleState, SitIdleState>();
    // Here the name is given by hand, and it leads to the class of StateBehaviour itself.
    types.Add("CountingState", engine::classOf<Graywick::AI::StateBehaviour>);
    types.Add<MotionList, MoveTweenAnimation, ZRotateTweenAnimation>();
    types.Add<RandomWalk, LookCamera, SimpleAvator, StreetSceneController>();
    types.Add<CreateCharacterPositions, SetBuildings, CrossSceneObj>();
    types.Add<RoomUnitAI, TownUnitAI, TownUnit, UnitCommandListExcutor, ActorViever, UnitDataModel, BaseUnitUI>();
    FSM::RegisterUnitActions();
}
