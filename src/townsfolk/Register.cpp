#include "townsfolk/Register.h"

#include "engine/navigation/NavMeshAgent.h"
#include "engine/scene/ComponentTypes.h"
#include "townsfolk/furniture/UsableFurniture.h"
#include "townsfolk/navigation/NavMeshManager.h"
#include "townsfolk/navigation/PathManager.h"

using namespace ZQ;

void RegisterTownsfolk() {
    auto& types = engine::The<engine::ComponentTypes>();
    types.Add<engine::NavMeshAgent, NavMeshManager, NavMeshTarget, PathManager, Seat, UsableFurniture>();
}
