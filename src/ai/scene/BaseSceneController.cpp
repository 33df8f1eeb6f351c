/*
 * Sets up a scene in a fixed order of steps, most of which the concrete scene fills in. The order
 * carries the dependencies: data comes first, so that later steps can ask IsLocalMode, and the
 * clock is added last.
 */
#include "ai/scene/BaseSceneController.h"

#include "ai/Hooks.h"
#include "ai/camera/CameraController.h"
#include "ai/input/EasyInput.h"
#include "ai/scene/Framer.h"
#include "frame/OrvelUIEngine.h"

bool SceneSetUp::IsBlockByUI() { return Graywick::EasyInput::CheckOverGameObject(); }
bool SceneSetUp::InBlockByStory() { return engine::The<AiHooks>().StoryIsPlaying.Value(); }

// Called from OnCreate and not from a constructor, so the virtual steps reach the overrides of the
// finished scene class.
void SceneSetUp::SetUp(Node& controller) {
    InitData();
    InitEnviroment();
    InitBuildingGrid();
    InitBuildings();
    InitUnitGrid();
    InitInput();
    InitUnits();
    InitSmallObjects();
    InitCameraMoveArea();
    InitCamera();
    InitUI();
    InitImpact(controller);
}

void SceneSetUp::InitData() { mIsLocalMode = !OrvelUI::OrvelUIEngine::Instance(); }

void SceneSetUp::InitCameraMoveArea() {
    const auto area = engine::The<engine::World>().FindNamed("CameraMoveArea");
    const auto box = area ? area->Get<engine::BoxCollider>() : nullptr;
    // A scene without the node or its box leaves the camera as it is.
    if (!box) return;
    mCameraMoveArea = area;
    Graywick::CameraControl::CameraController::Instance()->SetCameraMoveArea(box);
}

void SceneSetUp::InitImpact(Node& controller) { controller.GetOrAdd<Graywick::SceneControl::Framer>(); }
