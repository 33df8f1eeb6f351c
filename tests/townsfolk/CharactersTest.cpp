// Who is there, in what clothes, and how fingers move them.
#include "Place.h"
#include "content/OtherLookups.h"
#include "content/OtherPathFactory.h"
#include "content/PlayerState.h"
#include "engine/navigation/NavMesh.h"
#include "engine/world/MeshRenderer.h"
#include "frame/records/PersistentSelectedCharacters.h"
#include "master/ConfigRows.h"
#include "master/GoodsRows.h"
#include "master/IConfigManager.h"
#include "master/IMasterDataManager.h"
#include "master/RoomRows.h"
#include "townsfolk/actions/MoveTarget.h"
#include "townsfolk/animation/JHFaceController.h"
#include "townsfolk/call/CharacterCallDataController.h"
#include "townsfolk/config/TownConfig.h"
#include "townsfolk/control/RoomCharacterController.h"
#include "townsfolk/navigation/NavMeshManager.h"
#include "ui/hub/Hub.h"

using Lumeria::IMaster::IMasterDataManager;
using Lumeria::IMaster::IConfig::MGameClientConfig;
using ZQ::Character::Call::CharacterCallDataController;

namespace {

using Ids = std::vector<int>;

// The game hands out its state as const; the tests write into it through this.
API::ZQUpdateInformation& State() { return const_cast<API::ZQUpdateInformation&>(PlayerState()); }

// Replaces all friendship records, so whoever is not in `ids` has none afterwards. The records
// hold the id of the rank's row, not the rank itself, which is why the row with rank 2 is looked
// up first.
void Befriend(const Ids& ids) {
    const auto rank = IMasterDataManager::Get<MLovingCharacterRank>([](auto& row) { return row.rank == 2; });
    std::vector<std::shared_ptr<PlayerCharacter>> records;
    for (int id : ids)
        records.push_back(
            std::make_shared<PlayerCharacter>(PlayerCharacter{.MCharacterId = id, .MLovingCharacterRankId = rank->id}));
    State().PlayerCharacter = records;
}

Ids IdsOf(const std::vector<Ref<UnitCore>>& units) {
    Ids ids;
    for (auto& unit : units) ids.push_back(unit->unitId);
    return ids;
}

TEST(Calling, FillsAndEmptiesSlotsWithoutLosingAnybody) {
    struct Case {
        Ids stored, steps,
            expected;  // a step places an id, removes its negative, or with 0 closes and opens the screen
    };
    TestApp app;
    // A full list ignores a newcomer, and short lists are filled up with zeros. In the third row 3
    // takes the slot that 9 has left, although the first slot is free too; in the fourth it takes
    // the earlier of two slots just emptied. In the fifth, closing the screen brings 7 back, so 3
    // goes to the end. Removing 8, who is not there, changes nothing.
    for (const Case& c : std::initializer_list<Case>{
             {{}, {4}, {4, 0, 0, 0}},
             {{5, 7, 9, 3}, {4}, {5, 7, 9, 3}},
             {{0, 7, 9, 0}, {-9, 3}, {0, 7, 3, 0}},
             {{5, 7, 9, 0}, {-7, -9, 3}, {5, 3, 0, 0}},
             {{5, 7, 9, 0}, {-7, 0, 3}, {5, 7, 9, 3}},
             {{5, 7}, {3, -8}, {5, 7, 3, 0}},
         }) {
        PersistentSelectedCharacters::SetSelectedCharactersDataList(c.stored);
        auto& call = CharacterCallDataController::Instance();
        // The controller is shared by all cases, so what the last one left is dropped before the
        // stored list is loaded.
        call.Discard(), call.Load();
        for (int step : c.steps)
            step > 0   ? call.SetSelectedChara(step)
            : step < 0 ? call.RemoveSelectedChara(-step)
                       : (call.Discard(), call.Load());
        EXPECT_EQ(call.SelectedCharacterDataList, c.expected);
    }
    // The selection is stored outside the controller and would otherwise still be there for a
    // later test.
    PersistentSelectedCharacters::Delete();
}

TEST(Calling, BringsThoseWhoAreFondEnoughIntoTheRoomAtOnce) {
    Place place("Parlour");
    const auto limit = IMasterDataManager::Get<MGameClientConfig>("CallRankLimit");
    // The tables are handed out as const, so the limit is changed in place; Init then has to run
    // for the configuration to take it up.
    const_cast<MGameClientConfig&>(*limit).value = "2";
    Lumeria::IMaster::Config::IConfigManager::Init();
    Befriend({1, 2, 4, 6});
    auto& call = CharacterCallDataController::Instance();
    // The second round calls the same characters while they are already in the room, and nobody
    // may appear twice.
    for (int again = 0; again < 2; ++again) {
        call.SelectedCharacterDataList = {6, 2, 5, 4};
        call.Register();
        // Of the four who are called, 5 has no friendship record and stays away, and 2 does not
        // come either despite having one. Character 1 is there without being called.
        EXPECT_EQ(IdsOf(place.Everybody()), (Ids{1, 6, 4}));
        EXPECT_TRUE(call.SelectedCharacterDataList.empty());
    }
    // Reading the stored selection again shows that Register has saved it; character 1 is not part
    // of it.
    PersistentSelectedCharacters::ReLoad();
    EXPECT_EQ(place.Characters().GetCharacterIds(), (Ids{6, 4}));

    // At home the called ones come along, on a visit only character 1 is there, and at an NPC's
    // place only character 3.
    for (const auto& [isVisit, isNpc, expected] :
         {std::tuple(false, false, Ids{1, 6, 4}), {true, false, {1}}, {false, true, {3}}}) {
        // Init fills the room anew, so the figures of the round before must be gone or they would
        // be counted as well.
        for (auto& unit : place.Everybody()) unit->node->Destroy();
        // The hook outlives this round of the loop, so it holds a copy of the flag instead of a
        // reference to it.
        engine::The<TownsfolkHooks>().isNpc = [isNpc = isNpc] { return isNpc; };
        Character::RoomCharacterController room;
        room.isShowOtherActors = !isVisit, room.isNpc = isNpc;
        room.Init();
        EXPECT_EQ(IdsOf(place.Everybody()), expected);
    }
    PersistentSelectedCharacters::Delete();
}

TEST(Costumes, AreThoseOfWhoeverOwnsThePlace) {
    Place place("Parlour");
    // Makes the clothes of character 1 alone; any other character has no entry and falls back to
    // its plain model.
    const auto wearing = [](int goods) {
        return Records<PlayerCostumeInfo>{std::make_shared<PlayerCostumeInfo>(PlayerCostumeInfo{1, goods})};
    };
    if (!API::ZQGameModel::GetInstance()) API::ZQGameModel::Create();
    auto& model = *API::ZQGameModel::GetInstance();
    // A fresh state keeps clothes from earlier answers out of the test.
    model.UpdateInfo = std::make_shared<API::ZQUpdateInformation>();
    place.reports.clear();
    model.UpdateInfo->PlayerCharacterClothes = wearing(305);
    // Player and host dress character 1 differently, so the name of the model tells whose clothes
    // were used: 305 is the player's postcoat, 310 the host's starcloak.
    engine::The<TownsfolkHooks>().hostsCostumes = [&] { return wearing(310); };
    EXPECT_EQ(UnitSpawnService::CreateCharacter(1)->name, "costume_postcoat");
    EXPECT_EQ(UnitSpawnService::CreateCharacter(3)->name, "model_03");
    place.Characters().SetCharacters({3});
    const auto guest = place.Characters().OtherCharacters().at(0);
    model.UpdateInfo->PlayerCharacterClothes = {std::make_shared<PlayerCostumeInfo>(PlayerCostumeInfo{3, 304})};
    // In the first round character 3 owns costume 304; then the clothes are emptied, and the
    // second round must bring the plain model back. Both times it is the same guest that is
    // dressed again.
    for (const char* name : {"costume_otto_sunday", "model_03"}) {
        place.Characters().DressOther(3);
        EXPECT_EQ(guest->node->name, name);
        model.UpdateInfo->PlayerCharacterClothes = {};
    }
    // From here the place is viewed as somebody else's, so the host's clothes count and no longer
    // the player's.
    engine::The<TownsfolkHooks>().isViewMode = [] { return true; };
    EXPECT_EQ(UnitSpawnService::CreateCharacter(1)->name, "costume_starcloak");
    // The text after << is evaluated only if the check fails, that is, when there is a first
    // report to show.
    EXPECT_TRUE(place.reports.empty()) << place.reports.front();
    // Goods that do not exist lead back to the plain model, while a character that does not exist
    // gives no figure at all.
    engine::The<TownsfolkHooks>().hostsCostumes = [&] { return wearing(99999); };
    EXPECT_EQ(UnitSpawnService::CreateCharacter(1)->name, "model_01");
    EXPECT_FALSE(UnitSpawnService::CreateCharacter(77));
    place.reports.clear();
}

TEST(Extras, StandApartFromTheCalledAndTheSheepFloats) {
    Place place("Parlour");
    place.Empty();
    const auto sheep = place.Characters().CreateCharacter(2);
    // Only the path of the costume is given here; the id of character 1, checked below, has to be
    // found from it.
    const auto dressed = UnitSpawnService::CreateCharacter(OtherPathFactory::GoodsObjectPath(305));
    // Calling nobody must not send away the sheep, which was created apart from the called.
    place.Characters().SetCharacters({});
    place.Wait(6);
    EXPECT_TRUE(sheep->IsActive());
    EXPECT_FLOAT_EQ(sheep->Find("body")->LocalPosition().y, 1.2f);
    EXPECT_EQ(dressed->name, "costume_postcoat");
    EXPECT_EQ(dressed->Get<UnitCore>()->unitId, 1);
}

TEST(Content, HasEveryFigureAndEveryMotionThatTheTablesName) {
    Place place("Parlour");
    place.Empty();
    for (auto& goods : IMasterDataManager::GetList<MGoods>())
        if (goods->category == EProductionCategory::Costume) {
            // Puts every costume on the one main figure, whoever it is meant for. A model that did
            // not load, or is built differently, shows by its missing head.
            UnitSpawnService::SetModel(goods->m_character_id, OtherPathFactory::GoodsObjectPath(goods->id),
                                       place.Main());
            EXPECT_TRUE(place.Main().node->Find("body/model/head")) << goods->id;
        }
    const auto& places = Config::TownConfig::Single().characters.otherCharacters;
    for (auto& character : IMasterDataManager::GetList<MCharacter>()) {
        SCOPED_TRACE(character->id);
        // An id of a character must also be a valid index into the list of places, so the list has
        // to be longer than the highest id.
        EXPECT_LT(character->id, int(places.size()));
        UnitCore& unit = *place.place->Invite(character->id);
        unit.unitAsset->ChangeFace(int(ECharacterFace::Comical));
        // ASSERT_TRUE leaves only this lambda, so a missing motion is reported and the remaining
        // ones are still tried. The frame after ForcePlay lets the animator enter the state before
        // its name is read.
        const auto expectMotion = [&](const Row<MAnimation>& row) {
            ASSERT_TRUE(row);
            unit.unitAnimationNew->ForcePlay(row, false);
            place.Frames();
            EXPECT_EQ(StateOf(unit), row->anim_name);
        };
        auto& chooser = *unit.unitAnimationNew;
        for (auto action : {ELogicAction::Walk, ELogicAction::Run, ELogicAction::Pinched, ELogicAction::Meet})
            expectMotion(chooser.GetMAnimationByELogicAction(action));
        // Works for rows of all three animation tables, as each has a column with the character's
        // id.
        const auto own = [&](auto& row) { return row.m_character_id == character->id; };
        for (auto& row : IMasterDataManager::GetList<MTownCharacterAnimation>(own))
            expectMotion(chooser.GetMAnimationByStateName(row->anim_name));
        for (auto& row : IMasterDataManager::GetList<MRoomCharacterAnimation>(own))
            expectMotion(chooser.GetMAnimationByStateName(row->anim_name));
        for (auto& row : IMasterDataManager::GetList<MRoomCharacterReactionAnimation>(own))
            expectMotion(chooser.GetMAnimationByStateName(row->reaction_anim_name));
        place.Empty();
    }
}

TEST(Fingers, CarryAFigureBelowThemAndSetItDownInsideTheRoom) {
    Place place("Parlour");
    place.Empty();
    bool isHubShown = true;
    engine::The<HubHooks>().setPanelActive = [&](bool on) { isHubShown = on; };
    UnitCore& unit = place.Main();
    auto& input = The<engine::Input>();
    // Presses on the figure and keeps the finger down until the carrying begins, for which it has
    // two seconds.
    const auto lift = [&] {
        input.Press(place.OnScreen(unit));
        ASSERT_TRUE(place.Until([&] { return place.Characters().IsDraying(); }, 2));
        place.Frames();
    };
    lift();
    EXPECT_FALSE(isHubShown);
    EXPECT_EQ(unit.node->Get<JHFaceController>()->Shown()->face_type, ECharacterFace::Pinch);
    const auto finger = place.OnScreen(Vec3{2, 0, 4});
    input.Move(finger);
    place.Frames(2);
    // The figure hangs from the finger, so it is the hat and not the feet that must stay near it
    // on the screen.
    EXPECT_LT((place.OnScreen(unit.node->Find("body/model/head/hat")->Position()) - finger).Length(), 70);
    EXPECT_GT(unit.unitAsset->shadow->LocalPosition().y, 0.015f);  // raised above rugs

    input.Move(place.OnScreen(Vec3{11, 0, 8}));  // it would hang far outside
    place.Frames(2);
    // The finger points to x = 11, but the figure stops at the edge of the floor, whose length is
    // its limit along x.
    EXPECT_NEAR(unit.node->Position().x, IMasterDataManager::Get<MRoomFloor>(1)->length, 0.01f);
    // A second press elsewhere ends the carrying; the first finger is not lifted before it. The
    // hub must come back, and the figure must stand where it can walk again.
    input.Press({100, 100}, 1);
    place.Frames(2);
    EXPECT_FALSE(place.Characters().IsDraying());
    EXPECT_TRUE(isHubShown);
    EXPECT_TRUE(unit.navMeshAgent->IsOnNavMesh());
}

TEST(Taps, AreAnsweredOneAtATime) {
    Place place("Parlour");
    place.Empty();
    UnitCore& unit = place.Main();
    const auto animator = unit.unitAnimation->UnitAnimator();
    for (int round = 0; round < 3; ++round) {
        // A new round waits for both the motion and the voice to end, since a tap before that
        // would go unanswered.
        ASSERT_TRUE(place.Until(
            [&] { return StateOf(unit) == JHUnitAnimation::StandIdle && !unit.unitAnimationNew->IsPlayingVoice(); }));
        place.Tap(unit);
        EXPECT_NE(StateOf(unit), JHUnitAnimation::StandIdle);
        // Half a second moves the motion clearly away from its start. If the second tap began it
        // anew, the time would fall back to about zero and the comparison below would fail.
        place.Wait(0.5);
        const double played = animator->NormalizedTime();
        place.Tap(unit);
        EXPECT_GT(animator->NormalizedTime(), played);
    }
}

TEST(Idle, ActsOnceAfterALongFrameAndGoesOn) {
    Place place("Parlour");
    place.Empty();
    place.Characters().IsDragable(true);
    UnitCore& unit = place.Main();
    unit.moveTarget = std::make_shared<MoveTargetAtTown>(unit);  // nowhere to go, so each act only changes the turn
    // At this speed the standing motion can run through many times in a single frame, which must
    // still lead to one act and not to one for every pass. The speed is set back before the next
    // frames.
    unit.unitAnimation->UnitAnimator()->speed = 600;
    place.Frames();
    unit.unitAnimation->UnitAnimator()->speed = 1;
    EXPECT_TRUE(unit.unitAnimationNew->isMove);
    place.Frames(5);
    EXPECT_TRUE(unit.unitAnimationNew->isMove);
    // The long frame must not have ended the idling for good: something has to happen again within
    // three seconds.
    EXPECT_TRUE(place.Until([&] { return !unit.unitAnimationNew->isMove || Does(unit); }, 3));
}

TEST(Idle, EverybodySetsOffAtAMomentOfItsOwn) {
    Place place("Parlour");
    for (int again = 0; again < 2; ++again) {
        const auto all = place.Everybody();
        ASSERT_GT(all.size(), 2u);
        const auto isAway = [](auto& unit) { return Does(*unit); };
        // Stops in the very frame in which the first one sets off, so the count below sees whether
        // another left at the same moment.
        ASSERT_TRUE(place.Until([&] { return std::ranges::any_of(all, isAway); }));
        EXPECT_LT(std::ranges::count_if(all, isAway), 2);
        // Hiding and showing everybody starts their waiting over, and the second round checks that
        // their moments are spread again.
        for (const bool isShown : {false, true}) place.Characters().SetCharactersActive(isShown);
    }
}

TEST(Idle, KeepsItsWayOfStandingUntilItIsLeft) {
    Place place("Parlour");
    place.Empty();
    UnitCore& unit = place.Main();
    const auto animator = unit.unitAnimation->UnitAnimator();
    unit.unitAnimationNew->ForcePlayStandIdle();
    // Any value other than 0 would do; it makes visible whether walking keeps the way of standing
    // and Reset clears it.
    animator->SetFloat("idle_X", 1);
    unit.unitAnimationNew->ForceWalk();
    EXPECT_EQ(animator->GetFloat("idle_X"), 1);
    place.Frames(2);
    unit.unitAnimationNew->Reset();
    EXPECT_EQ(animator->GetFloat("idle_X"), 0);
}

TEST(Ground, FollowsWhatIsMarkedInTheScene) {
    Place place("Parlour");
    const auto table = place.place->node->FindDeep("table");
    const Vec3 was = table->Position();
    // A place is free if the nearest point of the mesh is practically the place itself; inside an
    // obstacle the nearest point lies at its edge.
    const auto isFree = [](Vec3 at) { return Apart(*The<engine::NavMesh>().Nearest(at), at) < 0.01f; };
    EXPECT_FALSE(isFree(was));
    table->SetPosition({8, 0, 8});
    int completed = 0;
    // The counter shows that the callback comes exactly once, and not merely that it comes.
    NavMeshManager::Instance()->UpdateNavMeshAsync([&] { ++completed; });
    place.Frames(2);
    EXPECT_EQ(completed, 1);
    EXPECT_TRUE(isFree(was));
    EXPECT_FALSE(isFree({8, 0, 8}));
    // No frame passes between destroying the table and the update, so a node just destroyed must
    // already be left out of the new mesh.
    table->Destroy();
    NavMeshManager::Instance()->UpdateNavMesh();
    EXPECT_TRUE(isFree({8, 0, 8}));
}

}  // namespace
