/*
 * Builds characters from templates. Assemble copies the common unit, places it and gives it a body
 * through SetModel, and CreateLiving adds what lets it act by itself. Everything stays asleep
 * until the outer methods switch it on, so no part runs half equipped. The body comes from
 * ModelPath, which prefers the worn costume to the character's own clothes.
 */
#include "townsfolk/control/UnitSpawnService.h"

#include "content/ImagePathFactory.h"
#include "content/OtherPathFactory.h"
#include "content/PlayerState.h"
#include "content/Res.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/world/Animator.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "townsfolk/Hooks.h"
#include "townsfolk/actions/MoveTarget.h"
#include "townsfolk/animation/Reactions.h"
#include "townsfolk/animation/SceneAnimations.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/fsm/RoomUnitAI.h"
#include "townsfolk/unit/UnitAsset.h"

namespace ZQ {

using namespace engine;
using Lumeria::IMaster::IMasterDataManager;

// Nothing of it runs before it is switched on.
static Ref<Node> SleepingCopy(const std::string& path, Node& parent) {
    // An unknown path gives null, which the callers must test.
    const auto original = The<Templates>().Get(path);
    if (!original) return nullptr;
    auto copy = Copy(*original);
    copy->SetActive(false);
    return parent.AddChild(std::move(copy));
}

static Records<PlayerCostumeInfo> WornCostumes() {
    // On a visit the characters wear what the host has chosen for them, not what the player has.
    const bool isVisit = The<TownsfolkHooks>().isViewMode();
    GDebug::Log(isVisit ? "Friend Room" : "My Room");
    return isVisit ? The<TownsfolkHooks>().hostsCostumes() : PlayerState().PlayerCharacterClothes;
}

// A costume that this client does not know leaves the character in its own clothes.
static std::string ModelPath(int charaId) {
    for (auto& worn : WornCostumes())
        if (worn && worn->MCharacterId == charaId) {
            // The first costume entry for the character decides. If its model is missing, the
            // search ends and the default model is used.
            const auto path = OtherPathFactory::GoodsObjectPath(worn->MGoodsId);
            if (!path.empty() && The<Templates>().Has(path)) return path;
            break;
        }
    return UnitSpawnService::GetCharaPrefabPath(charaId);
}

std::string UnitSpawnService::GetCharaPrefabPath(int charaId) {
    // An empty path is the sign for an unknown character; CreateCharacter and Dress test for it.
    if (IMasterDataManager::Get<MCharacter>(charaId)) return OtherPathFactory::CharacterDefaultModel(charaId);
    GDebug::Error.LogFormat("Not Find Character Id : {0}", charaId);
    return {};
}

static Ref<Node> Assemble(int charaId, const std::string& path, const Config::TransformEntity& transform) {
    const auto object = SleepingCopy(UnitSpawnService::COMMON_UNIT_PREFAB_NAME, The<Scenes>().Active());
    if (!object) return nullptr;
    object->SetPosition(transform.position);
    object->SetRotation(Quat::Euler(transform.eulerAngles));
    // The scale in a TransformEntity starts at 0, so a transform that leaves it out makes the
    // character vanish.
    object->SetLocalScale(Vec3{1, 1, 1} * transform.scale);
    const auto unit = object->GetOrAdd<UnitCore>();
    // Init comes before SetModel, which already uses the unit's parts.
    unit->Init();
    unit->unitId = charaId;
    UnitSpawnService::SetModel(charaId, path, *unit);
    return object;
}

Ref<Node> UnitSpawnService::CreateCharacter(int charaId, const Config::TransformEntity& transform) {
    GDebug::Log("Call ! CreateCharacter");
    const std::string path = ModelPath(charaId);
    // Logs and returns null through the comma, before anything has been copied.
    if (path.empty()) return GDebug::LogFormat("charaId:{0} prefab is not exiting.", charaId), nullptr;
    return Assemble(charaId, path, transform);
}

Ref<Node> UnitSpawnService::CreateCharacter(const std::string& prefabPath) {
    // The path alone decides the looks; the id 1 chooses the animator controller. The scale must
    // be given, as it would otherwise be 0.
    return Assemble(1, prefabPath, {.scale = 1});
}

void UnitSpawnService::SetModel(int charaId, const std::string& prefabPath, UnitCore& unitCore) {
    const auto model = SleepingCopy(prefabPath, *unitCore.node);
    // Nothing of the unit has changed yet, so after a failure it keeps its old body, name and id.
    if (!model) return GDebug::Error.Log("SetModel Function Null Instantiate Object ");
    AnimatorController controller;
    // Without a path the controller stays empty, and the model gets it all the same.
    if (const auto path = OtherPathFactory::CharacterControllerPath(charaId); !path.empty())
        AnimatorController::Read(path, controller);
    model->GetOrAdd<Animator>()->SetController(std::move(controller));
    // The unit takes over the model's name, and the model itself is called body from now on,
    // whatever it was made from.
    unitCore.node->name = std::exchange(model->name, "body");
    unitCore.unitId = charaId;
    unitCore.unitAsset->SetModel(*model);
}

void UnitSpawnService::Dress(UnitCore& unitCore) {
    // Reads the costume anew for the unit's present id; with no path it stays dressed as it is.
    if (const auto path = ModelPath(unitCore.unitId); !path.empty()) SetModel(unitCore.unitId, path, unitCore);
}

template <class Chooser, class Target>
Ref<UnitCore> UnitSpawnService::CreateLiving(int charaId, const Config::TransformEntity& transform) {
    const auto object = CreateCharacter(charaId, transform);
    if (!object) return nullptr;
    const auto unit = object->Get<UnitCore>();
    // The move target and the chooser are attached while the node is asleep. All units of this
    // service share one company, so a single switch there holds for them all.
    unit->moveTarget = std::make_shared<Target>(*unit);
    unit->unitAnimationNew = object->GetOrAdd<Chooser>();
    unit->unitAnimationNew->company = company;
    return unit;
}

Ref<Node> UnitSpawnService::CreateRoomCharacter(int charaId, const Config::TransformEntity& transform) {
    const auto unit = CreateLiving<JHRoomUnitAnimation, MoveTargetAtRoom>(charaId, transform);
    if (!unit) return nullptr;
    unit->characterReactionService = std::make_shared<JHRoomCharacterReactionService>(*unit);
    // Moved to the nearest walkable ground before it wakes. If there is none, it stays at the
    // transform's position.
    if (const auto ground = The<NavMesh>().Nearest(transform.position)) unit->node->SetPosition(*ground);
    unit->node->SetActive(true);
    return unit->node;
}

Ref<Node> UnitSpawnService::CreateRoomCharacter(int charaId) {
    const auto object = CreateCharacter(charaId);
    if (!object) return nullptr;
    // This overload gives the character a RoomUnitAI instead of a chooser and a move target. Its
    // targetFSMId is set before the node is switched on, so the AI does not start without it.
    object->Add<Graywick::AI::RoomUnitAI>()->targetFSMId = IMasterDataManager::Get<MCharacter>(charaId)->room_fsm_id;
    object->SetActive(true);
    return object;
}

Ref<Node> UnitSpawnService::CreateTownUnit(int charaId, const Config::TransformEntity& transform) {
    const auto unit = CreateLiving<JHTownUnitAnimation, MoveTargetAtTown>(charaId, transform);
    if (!unit) return nullptr;
    // Unlike a room character, it stays exactly at the given position and gets no reaction service
    // here.
    unit->node->SetActive(true);
    return unit->node;
}

static int OfMainCharacter(int MCharacter::*column) {
    // The column is passed as a pointer to a member, so both lookups share this code. A missing
    // row gives 0.
    const auto row = IMasterDataManager::Get<MCharacter>(Config::InGameConfig::Single().charaIdForNelia);
    return row ? (*row).*column : 0;
}

// The argument is ignored: whichever id is passed, the main character's value comes back.
int UnitSpawnService::GetRoomFSMId(int) { return OfMainCharacter(&MCharacter::room_fsm_id); }
int UnitSpawnService::GetTownFSMId(int) { return OfMainCharacter(&MCharacter::town_fsm_id); }

PicturePtr UnitSpawnService::LoadFace(int charaId, int faceId) {
    // For character 3 and face 5 it tries zq_mc_03_face05_tex.png, then
    // zq_cos_030001_face01_tex.png. The second does not depend on the face, so an unknown
    // expression still shows a picture if that one exists; otherwise the result is null.
    for (const auto& path : {Format("character_faces/zq_mc_{0:D2}/zq_mc_{0:D2}_face{1:D2}_tex.png", charaId, faceId),
                             Format("character_faces/zq_cos_{0:D2}0001_face01_tex.png", charaId)})
        if (auto picture = Nuvo::Res::Load<Picture>(path)) return picture;
    return nullptr;
}

}  // namespace ZQ
