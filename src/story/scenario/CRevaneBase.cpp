/*
 * Finds the player for the components of the visual-novel scene, and lets them wait frame by frame
 * until it has loaded.
 */
#include "story/scenario/CRevaneBase.h"

#include "engine/scene/World.h"

namespace RevaneCustom {

using engine::novel::NovelPlayer;

DESCRIBE_LAYOUT(CRevaneBase, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(CRevaneMain, CRevaneBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(CRevaneMessageWindow, CRevaneBase, FIELDS(), ACTIONS())

Ref<NovelPlayer> FindPlayer() { return engine::The<engine::World>().Find<NovelPlayer>(); }

NovelPlayer& CRevaneBase::advEngine() {
    if (!player) player = node->GetInParents<NovelPlayer>();
    // The node needs a NovelPlayer among its parents, since the result is dereferenced at once.
    return *player;
}

Task<> CRevaneBase::WhileLoading() {
    while (advEngine().IsLoading()) co_await engine::Frames{1};
}

}  // namespace RevaneCustom
