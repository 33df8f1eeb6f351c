/*
 * Runs the characters of one scene from their making to their hiding. Init finds the area, wires
 * up dragging and then has the derived class make the main character and the called ones, which
 * Equip fits with an agent and speeds. Taps go from OnClick to a unit's reaction service; drags go
 * from the drag service through DragBegin, Drag and DragEnd. The member dragged tells the methods
 * that replace, hide or dress a character whether a drag must be cancelled first.
 */
#include "townsfolk/control/CharacterController.h"

#include "ai/camera/CameraController.h"
#include "ai/input/EasyInput.h"
#include "ai/scene/Layers.h"
#include "content/OtherPathFactory.h"
#include "engine/core/Random.h"
#include "engine/world/Collider.h"
#include "engine/world/MeshRenderer.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentSelectedCharacters.h"
#include "master/CharacterRows.h"
#include "master/GoodsRows.h"
#include "master/IConfig.h"
#include "townsfolk/Hooks.h"
#include "townsfolk/actions/JHUnitAction.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/animation/Reactions.h"
#include "townsfolk/call/CharacterUtility.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/control/Company.h"
#include "townsfolk/fsm/RoomUnitAI.h"
#include "townsfolk/navigation/NavMeshManager.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitAsset.h"
#include "townsfolk/unit/UnitDrag.h"
#include "ui/hub/Hub.h"

namespace ZQ::Character {

using namespace engine;
using Graywick::EasyInput;
using Graywick::TouchType;
using Graywick::CameraControl::CameraController;

static constexpr int CompanionId = 2;

// The company is declared before mUnitSpawnService in the class, so it exists when the service
// takes it. Swapping the two declarations would hand over an empty pointer.
CharacterController::CharacterController() : company(std::make_shared<Company>()), mUnitSpawnService(company) {}
// The scope ends in the body, while all members are still alive.
CharacterController::~CharacterController() { scope.End(); }

bool CharacterController::IsDragable() const { return company->isDragable; }
void CharacterController::IsDragable(bool on) { company->isDragable = on; }

// ---- who is there ----

void CharacterController::Init() {
    // The order matters. The area must be known before InitCharacterPinch, whose override in the
    // room fits it to the floor, and it must be fitted before the others are made, since the room
    // picks their places inside it. These steps are virtual, so they cannot run in the
    // constructor.
    if (const auto area = The<World>().FindNamed("PinchArea")) mPinchArea = area->Get<BoxCollider>();
    if (mPinchArea) AddBorder();
    InitCharacterPinch();
    if (!isNpc) InitMainCharacter();
    if (isNpc || isShowOtherActors) InitOtherCharacters(GetCharacterIds());
    if (const auto input = EasyInput::Instance()) {
        input->AddListener(*this, TouchType::Click, 0, [this](auto&) { OnClick(); });
        input->AddListener(*this, TouchType::Touch, 0, [this](auto& event) { OnTouch(event); });
    }
    // With isNpc set there is no main character, and the target stays null.
    mNeliaRotate.rotateTarget = mMainCharacter;
}

void CharacterController::AddBorder() {
    // HeldInside casts its rays at DragBounds alone. The border stays on Default, so that those
    // rays miss it.
    mPinchArea->node->layer = SceneLayer::DragBounds;
    Node& border = mPinchArea->node->AddChild("border");
    border.layer = SceneLayer::Default;
    border.SetLocalScale({0.3f, 1, 1});
    // If the area's box has side 1 around its centre, it reaches from -0.5 to 0.5. The border is
    // 0.3 wide around -0.65, from -0.8 to -0.5, so it touches the area's low x side from outside.
    // As a child it grows with the area.
    border.SetLocalPosition({-0.65f, 0.5f, -0.01f});
    border.Add<BoxCollider>();
    border.Add<NavMeshTarget>();
    // Asked for last, when the border already has its collider and target.
    if (const auto manager = NavMeshManager::Instance()) manager->UpdateNavMeshAsync();
}

std::vector<int> CharacterController::GetCharacterIds() {
    // The client's switch can forbid calling altogether; without an entry it counts as on.
    if (!ClientConfig("CanCharacterCall").ToBool(true)) return {};
    auto ids = PersistentSelectedCharacters::DB().SelectedCharacterDataList;
    std::erase_if(ids, [](int id) { return id == 0 || !CharacterUtility::CanCall(id); });
    return ids;
}

void CharacterController::InitOtherCharacters(const std::vector<int>& ids) {
    GDebug::LogFormat("intArray.Length {0}", int(ids.size()));
    // A main character in the hand is not among those replaced, so its drag goes on.
    if (dragged != mMainCharacter) mGameObjectDragService.CancelDrag();
    // The list is emptied before the old units go, so the new ones are added to a clean list. Each
    // lets go of its act while its node is still active.
    for (auto& unit : std::exchange(mCharacterList, {})) {
        if (!unit) continue;
        unit->unitAnimationNew->LetGo();
        unit->node->SetActive(false);
        unit->node->Destroy();
    }
    // Here the hook decides, not the member isNpc, and the given ids are ignored.
    if (The<TownsfolkHooks>().isNpc()) {
        GDebug::Log("isNpc");
        return InitOtherCharacter(ClientConfig("NpcCharacterId").ToInt(3));
    }
    // The ids may come straight from a caller and not from GetCharacterIds, so they are tested
    // again. The main character is left out because InitMainCharacter makes it.
    for (int id : ids)
        if (id != MCharacter::Main && CharacterUtility::CanCall(id)) InitOtherCharacter(id);
}

// Those who appear together would else all take their first step in the same frame.
static void BeginAnywhereInIdle(UnitCore& unit) {
    if (const auto animator = unit.unitAnimation->UnitAnimator())
        animator->Play(JHUnitAnimation::StandIdle, The<Random>().Range(0.f, 0.95f));
}

Ref<UnitCore> CharacterController::Equip(const Ref<Node>& character, float radius) {
    // Null passes through, so a failed spawn can be handed in directly. Otherwise the node must
    // already have its UnitCore and its unitAnimationNew, which CreateLiving supplies.
    if (!character) return nullptr;
    const auto unit = character->Get<UnitCore>();
    unit->navMeshAgent = character->GetOrAdd<NavMeshAgent>();
    unit->navMeshAgent->radius = radius;
    unit->navMeshAgent->avoidancePriority = 1;
    const auto habits = unit->unitAnimationNew->MoveConfig();
    unit->walkSpeed = habits.walk_speed;
    unit->runSpeed = habits.run_speed;
    BeginAnywhereInIdle(*unit);
    return unit;
}

// The small companion floats.
static void SetPumoOffset(UnitCore& unit) {
    unit.unitAsset->defaultOffsetHeight = 1.2f;
    unit.unitAsset->Lift({});
    if (unit.unitAsset->shadow) unit.unitAsset->shadow->SetLocalScale({2, 2, 2});
    // Both radii must change together. In the room this runs after Create and turns 0.8 into 0.3
    // for the body as well as for the agent.
    unit.node->Get<CapsuleCollider>()->radius = unit.navMeshAgent->radius = 0.3f;
}

void CharacterController::AddOtherCharacter(const Ref<UnitCore>& unit) {
    if (!unit) return;
    mCharacterList.push_back(unit);
    if (unit->unitId == CompanionId) SetPumoOffset(*unit);
}

Ref<Node> CharacterController::CreateCharacter(int id) {
    // It arrives asleep and is switched on when its height is right. It does not enter
    // mCharacterList, so hiding and dressing do not reach it.
    const auto character = UnitSpawnService::CreateCharacter(id);
    if (!character) return nullptr;
    if (id == CompanionId) SetPumoOffset(*character->Get<UnitCore>());
    character->SetActive(true);
    return character;
}

// ---- hiding and dressing ----

static void Show(UnitCore& unit, bool isShow) {
    if (!isShow) unit.unitAnimationNew->LetGo();
    // Taken before SetActive changes the answer. A unit that is already visible keeps its present
    // animation; one that was hidden restarts in idle.
    const bool appears = isShow && !unit.node->IsActive();
    unit.node->SetActive(isShow);
    if (appears) BeginAnywhereInIdle(unit);
}

void CharacterController::SetCharactersActive(bool isShow) {
    if (!isShow) mGameObjectDragService.CancelDrag();
    if (mMainCharacter) Show(*mMainCharacter->Get<UnitCore>(), isShow);
    // A fade left running would call Show at its end and could undo what is set here.
    for (auto& fade : std::exchange(fades, {})) fade.Kill();
    for (auto& unit : mCharacterList) {
        if (!unit) continue;
        // A killed fade may have left the body half transparent, so the tint is put back before
        // the unit is shown.
        if (isShow && unit->unitAsset->meshRoot) SetTints(*unit->unitAsset->meshRoot, {});
        Show(*unit, isShow);
    }
}

void CharacterController::SetCharactersActiveWithoutNelia(bool isShow) {
    if (!isShow && dragged != mMainCharacter) mGameObjectDragService.CancelDrag();
    for (auto& fade : std::exchange(fades, {})) fade.Kill();
    for (auto& unit : mCharacterList) {
        const auto body = unit ? unit->unitAsset->meshRoot : nullptr;
        if (!body) continue;
        // The alpha runs from 0 to 1 for showing and back for hiding: at t = 0.25 a vanishing body
        // has 0.75. The callbacks copy the Refs, since mCharacterList may be replaced before they
        // run. Show comes at the end, so that a hidden unit stays active while it fades.
        auto fade = Tween::Of(*body, 0.01, [=](float t) { SetTints(*body, Color().WithAlpha(isShow ? t : 1 - t)); });
        fades.push_back(fade.OnComplete([=] { Show(*unit, isShow); }));
    }
}

void CharacterController::SetNeliaModel(const MGoods& goods) {
    if (!mMainCharacter) return;
    if (dragged == mMainCharacter) mGameObjectDragService.CancelDrag();
    auto& unit = *mMainCharacter->Get<UnitCore>();
    unit.unitAnimationNew->LetGo();
    // The id comes from the configuration, and SetModel writes it into the unit along with the new
    // body.
    UnitSpawnService::SetModel(Config::InGameConfig::Single().charaIdForNelia,
                               OtherPathFactory::GoodsObjectPath(goods.id), unit);
}

void CharacterController::DressOther(int id) {
    // The loop does not stop at a match, and an id that nobody has changes nothing.
    for (auto& unit : mCharacterList) {
        if (!unit || unit->unitId != id) continue;
        if (dragged == unit->node) mGameObjectDragService.CancelDrag();
        unit->unitAnimationNew->LetGo();
        UnitSpawnService::Dress(*unit);
    }
}

void CharacterController::FocusNelia() { The<TownsfolkHooks>().toggleToFittingMode(); }

static Ref<Graywick::AI::RoomUnitAI> BrainOf(const Ref<Node>& character) {
    return character ? character->Get<Graywick::AI::RoomUnitAI>() : nullptr;
}

void CharacterController::StartMoveUnit(Node& character) {
    if (const auto brain = BrainOf(character)) brain->HandleStartRun();
}

void CharacterController::NeliaExpression(int expressionId) {
    if (const auto brain = BrainOf(mMainCharacter)) brain->Expression(expressionId);
}

void CharacterController::NeliaStandBy() {
    if (const auto brain = BrainOf(mMainCharacter)) brain->StandBy();
}

// ---- taps and drags ----

void CharacterController::OnClick() {
    const auto camera = CameraController::Instance();
    if (!camera || EasyInput::CheckOverGameObject()) return;
    const auto hit = camera->RaycastByDefaultTouch(SceneLayer::Mask(SceneLayer::Character));
    const auto unit = hit ? hit->node->Get<UnitCore>() : nullptr;
    // A unit without a reaction service, or one whose condition fails now, ignores the tap and
    // goes on with its action.
    if (!unit || !unit->characterReactionService || !unit->characterReactionService->CheckReactionCondition()) return;
    GDebug::Editor.LogFormat("Reaction CharacterID: {0}", unit->unitId);
    unit->characterReactionService->Reaction();
    JHUnitAction::CancelUnitAction(*unit->node);
}

void CharacterController::InitCharacterPinch() {
    // Wraps a member function as a callback for nodes and passes over a node without UnitCore. A
    // call through a pointer to a virtual member still reaches the override, so naming the base
    // steps below runs the derived DragBegin, Drag and DragEnd.
    const auto withUnit = [this](void (CharacterController::*step)(UnitCore&)) {
        return [this, step](Node& object) {
            if (const auto unit = object.Get<UnitCore>()) (this->*step)(*unit);
        };
    };
    auto& drag = mGameObjectDragService;
    drag.groundLayer = SceneLayer::Ground;
    drag.unitLayer = SceneLayer::Character;
    drag.isTargetEulerAngle = true;
    drag.targetEulerAngle = {0, 90, 0};
    drag.onDragBegin = withUnit(&CharacterController::DragBegin);
    drag.onDrag = withUnit(&CharacterController::Drag);
    drag.onDragEnd = withUnit(&CharacterController::DragEnd);
    if (EasyInput::Instance()) drag.Init();
}

// On a visit the hub is away already, and must stay so.
static void ShowHub(bool isShown) {
    if (!The<TownsfolkHooks>().isViewMode() && !The<TownsfolkHooks>().isNpc()) The<HubHooks>().setPanelActive(isShown);
}

static void LendCameraToDrag(bool isLent) {
    const auto camera = CameraController::Instance();
    if (!camera) return;
    // The two switches are opposites: during a drag the player does not steer the camera, but the
    // screen's edge can move it.
    camera->IsControllable(!isLent);
    camera->IsScreenEdgeMoveable(isLent);
}

void CharacterController::DragBegin(UnitCore& unit) {
    dragged = unit.node;
    ShowHub(false);
    LendCameraToDrag(true);
    unit.unitAnimationNew->ForcePinched();
    // The agent is off while the finger decides the position, so that the two do not both move the
    // node.
    unit.navMeshAgent->SetEnabled(false);
    unit.node->GetOrAdd<Graywick::AI::UnitDrag>()->OnStartDrag();
    // HeldInside falls back on this, so it needs a value before the first Drag.
    lastDragPos = unit.node->Position();
}

void CharacterController::Drag(UnitCore& unit) {
    // Counts on the service having just put the node at the ground under the finger. Were the
    // position left from the last call, the offset would add up.
    lastDragPos = HeldInside(unit.node->Position() + dragOffset);
    unit.node->SetPosition(lastDragPos);
}

// Beyond the area it is held back along the line of sight, so that it stays above or below the finger.
Vec3 CharacterController::HeldInside(Vec3 shown) const {
    // For a point inside the box the closest point is the point itself, so a distance near zero
    // means inside. Without an area every place is allowed.
    if (!mPinchArea || (mPinchArea->ClosestPoint(shown) - shown).Length() < 0.001f) return shown;
    // The view direction is laid flat and brought back to length 1: (0.6, -0.8, 0) becomes (1, 0,
    // 0). The ray towards the camera is tried first, then the one away from it.
    const Vec3 sight = (Forward(*CameraController::Instance()->Camera()->node) * Vec3{1, 0, 1}).Unit();
    for (Vec3 along : {sight * -1, sight})
        if (const auto hit = Raycast({shown, along}, SceneLayer::Mask(SceneLayer::DragBounds))) {
            // With an area from x = 0 to 4 and a flat sight of (1, 0, 0), a point at x = 5 is
            // brought back to x = 4. Its height is kept.
            const Vec3 edge = mPinchArea->ClosestPoint(hit->point);
            return {edge.x, shown.y, edge.z};
        }
    // Neither ray meets the area when the finger is off to one side, so the character stays where
    // it was.
    return lastDragPos;
}

void CharacterController::DragEnd(UnitCore& unit) {
    // Takes back what DragBegin did; a step added there needs its counterpart here. The agent is
    // on again before UnPinched lets the character go.
    dragged = nullptr;
    ShowHub(true);
    LendCameraToDrag(false);
    unit.node->GetOrAdd<Graywick::AI::UnitDrag>()->OnEndDrag();
    unit.navMeshAgent->SetEnabled(true);
    unit.unitAnimationNew->UnPinched();
}

}  // namespace ZQ::Character
