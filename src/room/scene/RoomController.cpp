/*
 * Builds the room part by part and then passes touches on to the camera and to edit mode. The Init
 * methods lean on each other: roomDataManager comes first, since the grids, buildings, units and
 * camera all read it, and the furniture has to be there before the characters. Afterwards the
 * limiter remembers whether a touch began on the room, which decides whether its end gives the
 * camera back. When the room grows, OnExpanded brings the parts to the new size.
 */
#include "room/scene/RoomController.h"

#include "ai/input/EasyInput.h"
#include "ai/scene/Layers.h"
#include "content/Res.h"
#include "content/picturebook/PictureBookDataController.h"
#include "engine/world/ParticleSystem.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "protocol/tutorial/TutorialManager.h"
#include "room/fitting/Fitting.h"
#include "room/furniture/FurnitureCamera.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/MyRoomSceneController.h"
#include "room/scene/RoomBorder.h"
#include "room/scene/RoomButtonTimeLimiter.h"
#include "room/scene/RoomCamera.h"
#include "room/scene/RoomGrids.h"
#include "room/tiles/FloorWallController.h"
#include "townsfolk/control/RoomCharacterController.h"
#include "townsfolk/navigation/NavMeshManager.h"
#include "ui/application/AppSettingController.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Room {

using Graywick::TouchType;
using Graywick::CameraControl::CameraController;
using Tessaly::Room::RoomComponent::FloorWallTile;

DESCRIBE_LAYOUT(RoomController, Component,
                FIELDS(floorWallController, mMyRoomSceneController, roomBorder, limiter, furnitureOnFloorPlaceEffect,
                       furnitureOnDeskPlaceEffect),
                ACTIONS())

RoomController::RoomController() = default;
// Defined here, where the types behind the unique_ptr members are complete; the header only
// declares them.
RoomController::~RoomController() = default;

// ---- setting up ----

void RoomController::InitEnviroment() {
    roomDataManager = std::make_unique<RemoteRoomDataManager>(RoomVisit::Current());
    fitting = std::make_unique<Fitting>(*this);
}

void RoomController::InitBuildingGrid() {
    grids = std::make_unique<RoomGrids>();
    grids->Init();
    grids->ChangeGridSize(RoomCurrentSize(), false);
}

void RoomController::InitBuildings() {
    roomBorder->SetSize(RoomCurrentSize());
    furnitureController = std::make_unique<Build::FurnitureController>(*this);
    // The bag is filled only for the player's own room, not on a visit.
    if (!roomDataManager->visit.isViewMode()) roomDataManager->InitFurnitureBagInfo();
    // Has to come before the loop, which goes through the pieces now placed and marks each as seen
    // in the picture book.
    furnitureController->FollowRecords();
    for (const auto& piece : furnitureController->placedFurnitures)
        PictureBook::PictureBookDataController::Instance().SetSee(EResourceType::Goods, piece->data->id);
    floorWallController->Build();
    // Comes last, after furniture and tiles, so that the mesh takes account of them. Later changes
    // use the async update instead.
    NavMeshManager::Instance()->UpdateNavMesh();
}

void RoomController::InitInput() {
    auto& input = *Graywick::EasyInput::Instance();
    input.AddListener(*this, TouchType::TouchBegin, 0, [this](auto&) { OnTouchBegin(); });
    input.AddListener(*this, TouchType::TouchEnd, 0, [this](auto&) { OnTouchEnd(); });
    input.AddListener(*this, TouchType::LongPressBegin, 0, [this](auto& e) {
        if (!e.currentTouch->isPointerOnGameObject) OnLongPress();
    });
}

void RoomController::InitUnits() {
    characterController = std::make_unique<Character::RoomCharacterController>();
    // These flags are set before Init, so that it can already go by them.
    characterController->isShowOtherActors = !roomDataManager->visit.isViewMode();
    characterController->isNpc = roomDataManager->visit.isNpc();
    characterController->Init();
}

void RoomController::InitCamera() {
    roomCamera = std::make_unique<RoomCamera>(*roomDataManager, mCameraMoveArea);
    auto& camera = *CameraController::Instance();
    // The camera asks through these functions at the moment it needs to know. Each holds its own
    // Ref, not this controller.
    camera.isLimiterTouching = [limiter = limiter] { return limiter->IsTouching(); };
    camera.isFollowerMoving = [follower = FurnitureCamera::Instance()] { return follower->IsMove(); };
}

void RoomController::OnUpdate() {
    // Updates may come before InitUnits, hence the check. furnitureController is not checked, so
    // it must exist by the time characterController does. Characters stand still while furniture
    // is being placed.
    if (characterController && !furnitureController->isPlaceMode) characterController->OnControllUpdate();
}

// ---- for its parts ----

Ref<MyroomDecoratePanel> RoomController::DecoratePanel() const { return mMyRoomSceneController->decoratePanel; }

int RoomController::RoomTotalSize() {
    // Stays 0 if the list of floors is empty.
    int largest = 0;
    for (const auto& row : Lumeria::IMaster::IMasterDataManager::GetList<MRoomFloor>())
        largest = std::max(largest, row->width);
    return largest;
}

// The floor record must already hold the new width, since every step here reads it anew. The glide
// goes to the edit view again because its middle and its size have changed with the room.
void RoomController::OnExpanded() {
    // The cells are shown only while furniture is placed, not while tiles are laid.
    grids->ChangeGridSize(RoomCurrentSize(), furnitureController->isPlaceMode && !furnitureController->isFloorWallMode);
    floorWallController->Expand();
    roomBorder->SetSize(RoomCurrentSize());
    roomCamera->SetCameraMoveAreaAsEditMode();
    roomCamera->RotateUpToFurnitureEditMode(nullptr);
    RecalculateNavMesh();
}

void RoomController::RecalculateNavMesh() { NavMeshManager::Instance()->UpdateNavMeshAsync(); }

void RoomController::PlayEffect(const std::string& path, engine::Vec3 at) {
    constexpr double longest = 3;
    const auto effect = Nuvo::Res::Instantiate(path);
    // Without a template the effect is simply left out.
    if (!effect) return;
    effect->SetPosition(at);
    effect->SetRotation(CameraController::Instance()->node->Rotation());
    effect->DestroyAfter(longest);
}

void RoomController::ErrorDialog(const std::string& text) {
    GDebug::Error.Log(text);
    DialogController::Simple::Show(Localized("RoomControllerErrroDialog"),
                                   {ParentBtn(EBtnSprite::GOLD, Localized("ReStart"), AppSettingController::ReStart)});
}

// ---- touches ----

void RoomController::OnTouchBegin() {
    // A touch on the UI never counts as one on the room, so its end will not hand the camera back.
    if (IsBlockByUI()) return limiter->TouchEnd();  // the end of the last touch may have been muted
    limiter->TouchBegin();
    if (IsBlock()) CameraController::Instance()->IsControllable(false);
}

void RoomController::OnTouchEnd() {
    // Must run before TouchEnd clears the flag it reads. Fitting and tile mode keep the camera
    // locked between touches, so it is not released there.
    if (limiter->IsTouching() && !fitting->IsFittingMode() && !furnitureController->isFloorWallMode)
        CameraController::Instance()->IsControllable(true);
    limiter->TouchEnd();
}

bool RoomController::MayOpenEditMode() const {
    return !IsBlock() && limiter->MayLongPress() && Tutorial::TutorialManager::IsEndAllStep() &&
           !furnitureController->isPlaceMode && !fitting->IsFittingMode() &&
           mMyRoomSceneController->CanOpenEditModeUseLongPress();
}

void RoomController::OnLongPress() {
    // A press that has hold of a character belongs to that character, not to the furniture behind
    // it.
    if (!MayOpenEditMode() || characterController->GameObjectDragService().Pressed()) return;
    const auto hit = CameraController::Instance()->RaycastByDefaultTouch(SceneLayer::Mask(SceneLayer::Furniture));
    // The collider may sit on a child node, so the piece is looked for upwards from it.
    if (const auto piece = hit ? hit->node->GetInParents<Furniture>() : nullptr) {
        // Only a hit costs the wait; a long press on nothing leaves buttons and further presses
        // free.
        limiter->WaitForTime();
        Go(mMyRoomSceneController->startEditMode(piece));
    }
}

}  // namespace ZQ::Room
