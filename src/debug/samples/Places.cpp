/*
 * Peoples two kinds of scene for watching the townsfolk. A place creates a room or a town
 * controller and then adds its guests through it, with the global furniture hook pointed at the
 * furniture below its own node. The parade sets up a figure for each character and each costume in
 * rows, and its two actions turn the figures or step them through their motions.
 */
#include "debug/samples/Places.h"

#include "ai/scene/Framer.h"
#include "content/OtherPathFactory.h"
#include "engine/scene/ComponentTypes.h"
#include "master/CharacterRows.h"
#include "master/GoodsRows.h"
#include "master/IMasterDataManager.h"
#include "townsfolk/actions/SleepActions.h"
#include "townsfolk/control/RoomCharacterController.h"
#include "townsfolk/control/TownCharacterController.h"
#include "townsfolk/navigation/NavMeshManager.h"
#include "townsfolk/unit/UnitAnimation.h"

namespace ZQ::Demo {

using namespace engine;
using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_LAYOUT(DemoFurniture, UsableFurniture, FIELDS(kind), ACTIONS())
DESCRIBE_LAYOUT(DemoPlace, Component, FIELDS(isRoom, guests), ACTIONS())
DESCRIBE_LAYOUT(DemoParade, Component, FIELDS(), ACTIONS(OnTurn, OnNextMotion))

void RegisterPlaces() { The<ComponentTypes>().Add<DemoFurniture, DemoPlace, DemoParade>(); }

void DemoFurniture::OnCreate() {
    data = IMasterDataManager::Get<MGoods>([this](const MGoods& goods) { return goods.furniture_type == kind; });
    CollectSeats();
}

// ---- a place to live in ----

template <class Controller>
struct OpenHouse : Controller {
    using Controller::InitOtherCharacter;
};

// The controller is soon held only as its base type, so the function kept in invite is the way to
// reach InitOtherCharacter, which OpenHouse makes public. It refers to the object on the heap:
// moving the owning pointer does no harm, but the function must not be called after the controller
// is gone.
template <class Controller>
static auto MakeOpenHouse(std::function<void(int)>& invite) {
    auto house = std::make_unique<OpenHouse<Controller>>();
    invite = [&house = *house](int id) { house.InitOtherCharacter(id); };
    return house;
}

void DemoPlace::OnStart() {
    node->GetOrAdd<Graywick::SceneControl::Framer>();
    node->GetOrAdd<NavMeshManager>();
    // The hook is replaced before the controller is initialised, so that a search for furniture
    // made from then on finds what stands in this place. The former hook is kept.
    roomsFurniture = std::exchange(The<TownsfolkHooks>().placedFurnitures,
                                   [this] { return node->GetAllInChildren<UsableFurniture>(); });
    if (isRoom)
        characters = MakeOpenHouse<Character::RoomCharacterController>(invite);
    else
        characters = MakeOpenHouse<Character::TownCharacterController>(invite);
    characters->isShowOtherActors = false;
    characters->Init();
    for (int id : guests) Invite(id);
}

Ref<UnitCore> DemoPlace::Invite(int id) {
    invite(id);
    // This relies on the new character being appended, so that the last one is the one just
    // invited.
    return characters->OtherCharacters().back();
}

void DemoPlace::OnDestroy() {
    if (roomsFurniture) The<TownsfolkHooks>().placedFurnitures = roomsFurniture;
}

// ---- the parade ----

void DemoParade::OnStart() {
    for (auto& character : IMasterDataManager::GetList<MCharacter>()) Add(character->id);
    // A costume gets a further figure of the character it belongs to, whose model is then
    // replaced; the plain figure stays in its row.
    for (auto& goods : IMasterDataManager::GetList<MGoods>())
        if (goods->category == EProductionCategory::Costume)
            UnitSpawnService::SetModel(goods->m_character_id, OtherPathFactory::GoodsObjectPath(goods->id),
                                       *Add(goods->m_character_id));
}

Ref<UnitCore> DemoParade::Add(int id) {
    constexpr int InARow = 9;
    const int column = int(figures.size()) % InARow, row = int(figures.size()) / InARow;
    // The middle column stands at x = 0 and the second row at z = 0. The figure with index 10 has
    // column 1 and row 1, so it stands at x = 2.1 * (1 - 4) = -6.3 and z = 0.
    const Vec3 place{2.1f * float(column - InARow / 2), 0, 8.4f * float(1 - row)};
    const auto figure = UnitSpawnService::CreateCharacter(id, {place, {0, 195, 0}, 1});
    figure->SetActive(true);
    return figures.emplace_back(figure->Get<UnitCore>());
}

void DemoParade::OnTurn() {
    for (auto& figure : figures) figure->node->SetRotation(figure->node->Rotation() * Quat::Euler({0, 180, 0}));
}

// Each begins at another motion, so that all are to be seen at once.
void DemoParade::OnNextMotion() {
    // After the first press figure 0 takes move 1 and figure 1 takes move 2. With five moves
    // figure 4 wraps round to move 0.
    std::size_t own = ++motion;
    for (auto& figure : figures) {
        const auto animator = figure->unitAnimation->UnitAnimator();
        const auto& moves = animator->controller.any;
        for (auto& move : moves) animator->SetBool(move.to, false);
        // All moves were switched off just before, so at most one is on. A figure whose turn falls
        // on the sleep clip shows none of them in this step.
        if (const auto& next = moves[own++ % moves.size()].to; next != JHSleepAction::SleepClip)
            animator->SetBool(next, true);
    }
}

}  // namespace ZQ::Demo
