/*
 * Moves the room's camera in on the main character for trying on clothes, and plays the change of
 * costume in a booth around her. Entering and leaving are glides that finish in callbacks, so
 * mIsFittingMode is raised while the camera travels and mIsFittingModeToggleEnd tells that it has
 * arrived. What entering switches off, such as dragging, furniture and the face, leaving switches
 * on again. A costume change runs as a task of its own and may outlast the view it began in.
 */
#include "room/fitting/Fitting.h"

#include "ai/camera/FittingRoomCamera.h"
#include "ai/scene/Layers.h"
#include "content/Res.h"
#include "engine/canvas/Screen.h"
#include "engine/world/Animator.h"
#include "frame/OrvelUIEngine.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "room/fitting/DressupSound.h"
#include "room/fitting/RoomUnit.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomCamera.h"
#include "room/scene/RoomController.h"
#include "townsfolk/animation/JHFaceController.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/control/RoomCharacterController.h"

namespace ZQ::Room {

using engine::Quat;
using engine::Vec3;

namespace {

constexpr float glide = RoomCamera::furnitureEditModeDuration;
const Config::InGameConfig& Settings() { return Config::InGameConfig::Single(); }

engine::Seconds GameSeconds(double length) { return {length, engine::TimeKind::Scaled}; }

// A missing character is passed over, so callers need not check for one.
void Play(const Ref<Node>& character, ELogicAction motion) {
    if (character) character->Get<UnitCore>()->unitAnimationNew->ForcePlay(motion, true);
}

// While it stands, a costume is being changed and the layouts take no touches.
class Changing {
  public:
    // Raises the flag at once and lowers it when the scope ends, however it ends. It cannot be
    // copied, because a copy's destructor would lower the flag too early.
    explicit Changing(bool& isFitting) : isFitting(isFitting) { Set(true); }
    Changing(const Changing&) = delete;
    ~Changing() { Set(false); }

  private:
    void Set(bool on) {
        isFitting = on;
        // The layouts may not be loaded; then only the flag is kept.
        if (engine) engine->EnableInteract = !on;
    }
    bool& isFitting;
    Ref<OrvelUI::OrvelUIEngine> engine = OrvelUI::OrvelUIEngine::Instance();
};

}  // namespace

Fitting::Fitting(RoomController& room) : room(room) {
    engine::The<engine::Screen>().changed.Connect(scope, [this] { FollowWindow(); });
}
Fitting::~Fitting() = default;

Ref<Node> Fitting::MainCharacter() const { return room.characterController->MainCharacter(); }
Vec3 Fitting::CharacterPosition() const { return MainCharacter() ? MainCharacter()->Position() : Vec3{}; }

// ---- the view ----

void Fitting::ToggleToFittingMode() {
    auto& characters = *room.characterController;
    characters.SetCharactersActiveWithoutNelia(false);
    const auto main = MainCharacter();
    // The other characters are hidden even if this returns, but nothing else is touched without a
    // main character or when the mode is already on.
    if (!main || IsFittingMode()) return;
    characters.GameObjectDragService().CancelDrag();
    characters.GameObjectDragService().isDragable = false;
    characters.IsDragable(false);
    room.roomCamera->EnableCameraControll(false);

    main->Get<UnitCore>()->unitAnimationNew->LetGo();
    // Saved before the character is turned to the fitting angle, so that leaving can turn her
    // back.
    mPreRotation = main->Rotation();
    main->GetOrAdd<RoomUnit>()->ChangeToEditMode(Settings().beforeFittingEulerAngles, Settings().beforeFittingDuration);
    Play(main, ELogicAction::fitting01);

    mIsFittingMode = true;
    auto& camera = *RoomCamera::Controller::Instance();
    // The way from the camera's forward position to the character, measured before the glide
    // starts.
    mOffset = main->Position() - camera.GetCameraForwardPosition();
    camera.SetOrthoSize(Settings().minOrthographicSizeByEditMode);
    // The flags change hands only on arrival; until then FollowWindow leaves the camera alone.
    camera.DOMove(mOffset, Settings().beforeFittingYOffset, Settings().beforeFittingXOffset, glide, [this] {
        mIsFittingMode = false;
        mIsFittingModeToggleEnd = true;
    });
    // The starting aspect against which FollowWindow measures later changes.
    mAspect = camera.Camera()->Aspect();
    camera.SetEulerAngle(Settings().beforeFittingCameraEulerAngles);
    camera.MinPinchSize(Settings().beforeFittingOrthographicSize);
    camera.DOOrthoSize(Settings().beforeFittingOrthographicSize, glide);

    room.furnitureController->SetFurnituresActive(false);
    PauseFace(true);
    SetMainCharacterLayer(SceneLayer::Fitting);
}

// Shifts the camera sideways as the window changes shape, so that the character keeps her place
// beside the panels.
void Fitting::FollowWindow() {
    if (!mIsFittingModeToggleEnd || !MainCharacter()) return;
    auto& camera = *RoomCamera::Controller::Instance();
    // Stores the new aspect and keeps the old one for the difference. From 1.5 to 1.75, wider is
    // 0.25 and the camera moves by a quarter of size times offset; a narrower window gives a
    // negative step.
    const float before = std::exchange(mAspect, camera.Camera()->Aspect()), wider = mAspect - before;
    camera.node->SetPosition(camera.node->Position() +
                             camera.GetCameraRight() *
                                 (wider * Settings().minOrthographicSizeByEditMode * Settings().beforeFittingXOffset));
}

void Fitting::UnToggleToFittingMode() {
    auto& characters = *room.characterController;
    characters.SetCharactersActiveWithoutNelia(true);
    HideFittingRoom();
    const auto main = MainCharacter();
    // The others and the booth have been dealt with by now, as that is wanted even when there is
    // no fitting view to leave.
    if (!main || !IsFittingMode()) return;
    // Raised again for the way back; the callback below clears both flags once the camera is home.
    mIsFittingMode = true;
    characters.GameObjectDragService().isDragable = true;
    characters.IsDragable(true);
    main->Get<UnitCore>()->isEditor = false;
    main->Get<UnitCore>()->unitAnimationNew->ForcePlayStandIdle();
    main->GetOrAdd<RoomUnit>()->TurnTo(mPreRotation, Settings().beforeFittingDuration);
    room.roomCamera->RotateDownToDefaultMode([this] { mIsFittingMode = mIsFittingModeToggleEnd = false; });
    room.furnitureController->SetFurnituresActive(true);
    PauseFace(false);
    SetMainCharacterLayer(SceneLayer::Default);
}

void Fitting::SetMainCharacterLayer(int layer) const {
    if (const auto main = MainCharacter())
        for (const auto& child : main->Children())
            if (child->name != "shadow") engine::SetLayers(*child, layer);
}

// Needs a main character; both callers here return early without one. A character without a face
// controller is left as it is.
void Fitting::PauseFace(bool isPaused) const {
    if (const auto face = MainCharacter()->Get<JHFaceController>())
        isPaused ? face->Hold(ECharacterFace::Smile_A, false) : face->Play();
}

// Glides to the lifted piece or back from it, and does nothing when no piece is lifted.
void Fitting::FocusFurniture(bool isFocus) {
    const auto piece = room.furnitureController->currentFurniture;
    if (!piece) return;
    auto& camera = *RoomCamera::Controller::Instance();
    camera.SetEnabled(!isFocus);
    mIsFittingMode = true;
    // Measured only on the way in. The way back uses the same offset negated, so a move by (3, 0,
    // 1) is undone by (-3, 0, -1), and leaving has to follow entering.
    if (isFocus) mOffset = piece->node->Position() - camera.GetCameraForwardPosition();
    const float sign = isFocus ? 1 : -1;
    camera.DOMove(mOffset * sign, 0, 0, glide, [this, isFocus] {
        mIsFittingMode = false;
        mIsFittingModeToggleEnd = isFocus;
    });
    camera.DOOrthoSize(isFocus ? Settings().beforeFittingOrthographicSize : Settings().orthographicSizeByViewMode,
                       glide);
    room.characterController->SetCharactersActiveWithoutNelia(false);
}

// ---- the booth ----

Node& Fitting::Booth() {
    // The booth is made at its first use and then kept, hidden between changes.
    if (!mFittingObject) {
        mFittingObject = room.node->AddChild("fitting_room");
        mFittingObject->SetActive(false);
        const auto booth = Nuvo::Res::Instantiate("fitting/fitting_room", mFittingObject);
        booth->SetLocalPosition({0, 10, 0});
        booth->SetLocalRotation(Quat::Euler({0, 60, 0}));
        mFittingObject->Add<FittingRoomCamera>();
    }
    return *mFittingObject;
}

void Fitting::RelocationFittingRoom() {
    // During a change the booth must not be moved or have its animation stopped.
    if (mIsFitting) return;
    Booth().SetPosition(CharacterPosition());
    Booth().SetActive(true);
    // Stands still until ChangeBehindCurtain sets the speed back to 1.
    Booth().GetInChildren<engine::Animator>()->speed = 0;
}

void Fitting::HideFittingRoom() {
    if (mFittingObject) mFittingObject->SetActive(false);
}

void Fitting::OnFittingEvent(int mGoodsId, bool isFitting) {
    // A second change behind the curtain is dropped while one is running, and no end is signalled
    // for it.
    if (isFitting && mIsFitting) return;
    const Goods goods = Lumeria::IMaster::IMasterDataManager::Get<MGoods>(mGoodsId);
    const bool isPossible = !room.IsLocalMode() && !room.roomDataManager->visit.isNpc();
    if (isPossible && !goods) GDebug::Error.LogFormat("Not Find MGoods.Id == {0}", mGoodsId);
    if (!isPossible || !goods) {
        // Whoever waits for the animation is told that it is over, though none was played. A
        // direct change has no animation and so signals nothing.
        if (isFitting) costumeAnimationEnded.Emit();
        return;
    }
    const auto dress = [this, goods] {
        room.characterController->SetNeliaModel(*goods);
        // Runs after the model is set, so that its new children get the layer too. The mode is
        // read at this moment, because the view may have been left since the change began.
        SetMainCharacterLayer(IsFittingMode() ? SceneLayer::Fitting : SceneLayer::Default);
    };
    // With the curtain the costume changes partway through the animation; without it, at once.
    isFitting ? Go(ChangeBehindCurtain(dress)) : dress();
}

Task<> Fitting::ChangeBehindCurtain(std::function<void()> onFitting) {
    // The wardrobe may be swept away meanwhile: the costume still changes, but nobody poses any more.
    const auto pose = [this] {
        if (IsFittingMode()) Play(MainCharacter(), ELogicAction::fitting02);
    };
    {
        // The inner scope ends before the signal below, so listeners find the flag down and the
        // layouts awake, and may start the next change.
        const Changing changing(mIsFitting);
        Booth().SetActive(true);
        auto& curtain = *Booth().GetInChildren<engine::Animator>();
        curtain.speed = 1;
        curtain.Play("fitting_room");
        Go(PlayDressupSounds());
        co_await engine::Frames{1};
        Booth().SetPosition(CharacterPosition());
        pose();
        // The costume changes about 4 seconds in, the second pose follows at 5 and the booth goes
        // at 9. These are game seconds like those of the sounds, where the clothes rustle at 2 and
        // the voice comes at 5.2, so both keep step when time is scaled.
        co_await GameSeconds(4);
        onFitting();
        co_await GameSeconds(1);
        pose();
        co_await GameSeconds(4);
        HideFittingRoom();
    }
    GDebug::Log("Fitting Complete.");
    costumeAnimationEnded.Emit();
}

void Fitting::ShowFittingStartEffect() const {
    RoomController::PlayEffect("effects/ef_Start_ChangeWear/ef_Start_ChangeWear", CharacterPosition());
}

void Fitting::ShowFittingEndEffect() const {
    // Subtracting the view direction brings the effect towards the camera. With the character at
    // the origin and the view along (0, 0, 1), it plays at (0, 1.5, -2), in front of her.
    const Vec3 ahead = engine::Forward(*RoomCamera::Controller::Instance()->node);
    RoomController::PlayEffect("effects/ef_Finish_ChangeWear/ef_Finish_ChangeWear",
                               CharacterPosition() + Vec3{0, 1.5f, 0} - ahead * 2);
}

}  // namespace ZQ::Room
