/*
 * Leads from one scene to the next, when the component is created or when it starts, as m_LoadType
 * says. mLoadScene first tells SceneSwitcher the target and then starts the load; both names come
 * from loadSceneName, which a subclass may override.
 */
#include "ui/scenes/AutoSceneLoad.h"

#include "engine/scene/Scenes.h"
#include "ui/scenes/SceneSwitcher.h"

namespace Nuvo::SceneManagement {

DESCRIBE_ENUM(AutoSceneLoad::ELoad, Awake, Start)
DESCRIBE_LAYOUT(AutoSceneLoad, Component, FIELDS(m_LoadType, sceneName), ACTIONS(mLoadScene))

void AutoSceneLoad::OnCreate() {
    if (m_LoadType == ELoad::Awake) mLoadScene();
}

void AutoSceneLoad::OnStart() {
    if (m_LoadType == ELoad::Start) mLoadScene();
}

void AutoSceneLoad::mLoadScene() {
    SceneSwitcher::Instance().PassOn(loadSceneName());
    auto& scenes = engine::The<engine::Scenes>();
    engine::InScope in(scenes.scope);  // this scene goes before the other one comes
    Go(scenes.Load(loadSceneName()));
}

}  // namespace Nuvo::SceneManagement

namespace ZQ {

DESCRIBE_LAYOUT(ZQAutoSceneLoad, Nuvo::SceneManagement::AutoSceneLoad, FIELDS(m_ESceneName), ACTIONS())

}  // namespace ZQ
