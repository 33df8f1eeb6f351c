/*
 * Sets the town scene up in overridden steps that lean on each other: InitEnviroment finds the
 * camera and canvas and adds the input that InitInput listens to, and InitBuildings gives the
 * buildings the component and layer that taps look for. Afterwards a click goes through
 * ClickBuilding to SelectBuilding or UnSelectBuilding, which also lock and free the camera, and a
 * dragged rectangle goes to OnSelected. mCurrentTownBuilding is the selection that the click
 * methods share. FitWindow runs apart from this, whenever the screen changes.
 */
#include "town/TownController.h"

#include "ai/camera/CameraController.h"
#include "ai/input/EasyInput.h"
#include "ai/pathfinding/PathFindingMananger.h"
#include "ai/scene/Layers.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "frame/log/GDebug.h"
#include "protocol/tutorial/TutorialManager.h"
#include "town/TownUiController.h"
#include "town/buildings/TownBuilding.h"
#include "town/sky/TownCardAndBirthdayEffectController.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/config/TownConfig.h"
#include "townsfolk/control/TownCharacterController.h"
#include "townsfolk/navigation/NavMeshManager.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitCore.h"

namespace ZQ::Town {

using engine::The;
using engine::World;
using Graywick::EasyInput;
using Graywick::TouchType;
using Graywick::CameraControl::CameraController;
using Graywick::PathFinding::PathFindingMananger;
using Graywick::SceneControl::ScreenSelectService;

DESCRIBE_LAYOUT(TownController, Component, FIELDS(), ACTIONS())

TownController::TownController() = default;
TownController::~TownController() = default;

// ---- setting up ----

void TownController::InitData() {
    SceneSetUp::InitData();
    mTownDataManagerBase = std::make_unique<RemoteTownDataManager>();
}

void TownController::InitEnviroment() {
    const auto& config = Config::InGameConfig::Single();
    auto& camera = *CameraController::Instance();
    mTownCamera = camera.Camera();
    camera.MoveSpeed(config.townCameraMoveSpeed);
    The<engine::Screen>().changed.Connect(*this, [this] { FitWindow(); });
    // The signal tells of later changes; this call covers the size the window has now. It needs
    // mTownCamera, which is set above.
    FitWindow();
    camera.MinPinchSize(config.minOrthographicSizeByTown);
    camera.MaxPinchSize(config.maxOrthographicSizeByTown);

    if (!EasyInput::Instance()) node->Add<EasyInput>();
    mTownUiController = The<World>().Find<TownUiController>();
    mTownCardAndBirthdayEffectController = The<World>().Find<TownCardAndBirthdayEffectController>();
    mTownCanvas = The<World>().FindNamed("TownCanvas")->Get<engine::Canvas>();
    mTownCanvas->scaleFactor = 1;
    mScreenSelectService = std::make_unique<ScreenSelectService>();
    mScreenSelectService->onSelected = [this](engine::Box pixels) { OnSelected(pixels); };
    mTimeChangeService.OnAwake();
}

// A narrow window looks on from further away, to show as much of the street as it can. What the player has zoomed in or
// out since stays.
void TownController::FitWindow() {
    const auto& config = Config::InGameConfig::Single();
    const float narrowness =
        std::max(1.0f, engine::Screen::Design.x / engine::Screen::Design.y / mTownCamera->Aspect());
    const float fitting = std::min(config.orthographicSizeByTown * narrowness, config.maxOrthographicSizeByTown);
    // A size other than the one last set means that the player has zoomed. Say the base is 10 and
    // the maximum 18: a window half as wide as the design gives 20, cut to 18. Zoomed to 9 there,
    // mZoom becomes 9 / 18 = 0.5, and back at full width 10 * 0.5 = 5 is shown, if the minimum
    // allows it. The first call has no earlier size and skips this, which also avoids a division
    // by zero.
    if (mShownSize > 0 && mTownCamera->orthographicSize != mShownSize)
        mZoom = mTownCamera->orthographicSize / mFittingSize;
    mFittingSize = fitting;
    mShownSize = std::clamp(fitting * mZoom, config.minOrthographicSizeByTown, config.maxOrthographicSizeByTown);
    CameraController::Instance()->SetOrthoSize(mShownSize);
}

void TownController::InitBuildings() {
    for (auto& child : The<World>().FindNamed("offset_map")->Find("building")->Children()) {
        const auto* entry = Config::TownConfig::Single().GetFunctionBuilding(child->name);
        if (!entry) continue;
        const auto building = child->GetOrAdd<TownBuilding>();
        building->townBuildingName = entry->buildingName;
        building->isSelectable = entry->isSelectable;
        // A category that cannot be read is logged, and the building is still set up.
        if (!engine::ReadText(engine::typeOf<EProductionCategory>, &building->Category, entry->category))
            GDebug::Error.LogFormat("the building {0} has no category {1}", child->name, entry->category);
        child->GetOrAdd<engine::BoxCollider>();
        // ClickBuilding casts its ray at this layer, and the collider gives it something to hit.
        child->layer = SceneLayer::Building;
        building->Bubble = The<engine::Templates>().Get("Prefabs/Town/MaterialBubble");
    }
}

void TownController::InitUnitGrid() { PathFindingMananger::NewInstance(); }
void TownController::OnFixedUpdate() { PathFindingMananger::Single().OnUpdate(); }

void TownController::InitInput() {
    auto& input = *EasyInput::Instance();
    input.AddListener(*this, TouchType::Click, 0, [this](const Graywick::EventData& event) {
        if (!IsBlock() && !event.currentTouch->isPointerOnGameObject) ClickBuilding();
    });
    input.AddLateUpdateListener(*this, TouchType::TouchBegin, 0, [this](auto&) {
        if (IsKeptByInterface()) CameraController::Instance()->IsControllable(false);
    });
    // Frees the camera without asking the interface again: a panel that closes during the touch
    // could otherwise leave it locked.
    input.AddLateUpdateListener(*this, TouchType::TouchEnd, 0,
                                [](auto&) { CameraController::Instance()->IsControllable(true); });
}

void TownController::InitUnits() {
    characterController = std::make_unique<Character::TownCharacterController>();
    characterController->Init();
    NavMeshManager::Instance()->UpdateNavMesh();
}

void TownController::InitCameraMoveArea() {
    SceneSetUp::InitCameraMoveArea();
    if (!mCameraMoveArea) return;
    mCameraMoveArea->SetPosition({4, 0, 0.9f});
    mCameraMoveArea->SetLocalScale({72, 0, 71.5f});
}

// ---- selecting ----

bool TownController::IsKeptByInterface() const {
    return mTownUiController && mTownUiController->ShouldBlockSceneInput();
}

void TownController::ClickBuilding() {
    if (IsKeptByInterface() || !Tutorial::TutorialManager::IsEndAllStep()) return;  // the lessons lead by the signs
    const auto hit = CameraController::Instance()->RaycastByDefaultTouch(SceneLayer::Mask(SceneLayer::Building) |
                                                                         SceneLayer::Mask(SceneLayer::SecondTap));
    const auto building = hit ? hit->node->Get<TownBuilding>() : nullptr;
    // A tap that meets no selectable building keeps the present selection.
    if (!building || !building->isSelectable) return;
    if (hit->node == mCurrentTownBuilding) return UnSelectBuilding(true);
    // The order matters: unselecting clears mCurrentTownBuilding and frees the camera, so the
    // other way round it would undo the new selection. A second tap on the same building has
    // already left above, with isSpring true.
    UnSelectBuilding(false);
    SelectBuilding(hit->node);
}

static void FreeCamera(bool isFree) {
    CameraController::Instance()->IsMoveable(isFree);
    CameraController::Instance()->IsPinchable(isFree);
}

// Does not clear an earlier selection, so a caller that changes buildings unselects first. The
// node must carry a TownBuilding.
void TownController::SelectBuilding(Ref<Node> building) {
    mCurrentTownBuilding = building;
    FreeCamera(false);
    building->Get<TownBuilding>()->SetSelected(true, true);
}

void TownController::UnSelectBuilding(bool isSpring) {
    // Without a selection this ends early and leaves the camera as it is.
    const auto building = std::exchange(mCurrentTownBuilding, nullptr);
    if (!building) return;
    building->Get<TownBuilding>()->SetSelected(false, isSpring);
    FreeCamera(true);
}

void TownController::OnSelected(engine::Box pixels) {
    const auto react = [](Graywick::AI::UnitCore& unit, std::string_view motion) {
        unit.unitAnimation->ResetParameters();
        unit.unitAnimation->Request(motion);
    };
    // The last selection reacts before the new one is gathered: a unit in both is asked for Angry,
    // then reset and asked for Jump, so Jump is the later request. The exchange also empties the
    // list for the new selection.
    for (auto& unit : std::exchange(mSelectedUnits, {}))
        if (unit) react(*unit, "Angry");
    for (auto& unit : mCharacterList) {
        if (!unit) continue;
        const engine::Vec2 at = mTownCamera->ToScreen(unit->node->Position());
        if (!ScreenSelectService::IsInSelectRect(pixels, at.x, at.y)) continue;
        react(*unit, "Jump");
        mSelectedUnits.push_back(unit);
    }
}

// ---- for others ----

void TownController::AddToCanvas(Node& object) {
    object.SetParent(*mTownCanvas->node, false);
    object.SetLocalPosition({});
    object.SetLocalScale({1, 1, 1});
}

void TownController::ShowEffectCard() { mTownCardAndBirthdayEffectController->ShowEffect(); }

}  // namespace ZQ::Town
