/*
 * Raises the drawn body by dragOffsetHeight when a drag starts and, when it ends, puts the node on
 * the nearest navigation ground before the body glides back to it.
 */
#include "townsfolk/unit/UnitDrag.h"

#include "engine/navigation/NavMesh.h"
#include "frame/log/GDebug.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/unit/UnitAsset.h"

namespace Graywick::AI {

DESCRIBE_LAYOUT(UnitDrag, Component, FIELDS(), ACTIONS())

void UnitDrag::OnStartDrag() {
    GDebug::Log("OnStartDrag");
    node->Get<UnitAsset>()->Glide({0, ZQ::Config::InGameConfig::Single().dragOffsetHeight, 0});
}

void UnitDrag::OnEndDrag() {
    // Without such ground the node stays where it is.
    if (const auto ground = engine::The<engine::NavMesh>().Nearest(node->Position())) node->SetPosition(*ground);
    node->Get<UnitAsset>()->Glide();
}

}  // namespace Graywick::AI
