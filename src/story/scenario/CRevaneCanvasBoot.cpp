/*
 * Holds this view open while the player is still loading, after first letting the splash scene
 * unload; both conditions are polled once a frame, and a cleared flag skips its wait.
 */
#include "story/scenario/CRevaneCanvasBoot.h"

#include "engine/scene/Scenes.h"
#include "frame/SceneName.h"

namespace RevaneCustom {

DESCRIBE_LAYOUT(CRevaneCanvasBoot, engine::novel::NovelView, FIELDS(isWaitBoot, isWaitSplashScreen), ACTIONS())

Task<> CRevaneCanvasBoot::Boot() {
    const std::string splash = ZQ::SceneName::GetSceneName(ZQ::ESceneName::SPLASH);
    while (isWaitSplashScreen && engine::The<engine::Scenes>().IsLoaded(splash)) co_await engine::Frames{1};
    Open();
    while (isWaitBoot && Engine()->isBootLoading) co_await engine::Frames{1};
    Close();
}

}  // namespace RevaneCustom
