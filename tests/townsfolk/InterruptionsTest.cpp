// Every act, broken off in every way that the player has: nothing may be left of it.
#include "Place.h"
#include "content/OtherPathFactory.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/Templates.h"
#include "engine/world/Geometry.h"
#include "master/GoodsRows.h"
#include "master/IMasterDataManager.h"
#include "townsfolk/actions/MeetActions.h"
#include "townsfolk/actions/MoveTarget.h"
#include "townsfolk/actions/SleepActions.h"
#include "townsfolk/actions/StrollActions.h"

namespace {

// An errand is what Begin sets going. A Break is how the player cuts in, and its number, from 0
// for Lift to 4 for Tap, is what a failing try shows in its trace.
enum class Errand { Walk, Run, Sit, Sleep, Meet };
enum class Break { Lift, Hide, CallAway, Dress, Tap };

// One moment within an errand. isAt points to an instance of Does, so that the table can name by
// its type the component the unit must carry at that moment.
struct Act {
    const char* name;
    Errand errand;
    bool (*isAt)(const UnitCore&);
    bool endsByTap;  // a tap leaves the others undisturbed
};
// Several rows share an errand: Begin can only start the whole errand, and Try then lets the game
// run until isAt holds. So "sitting" is reached by way of walking to the seat and turning.
const Act acts[] = {
    {"walking", Errand::Walk, Does<JHWalkAction>, true},
    {"running", Errand::Run, Does<JHRunAction>, true},
    {"going to a seat", Errand::Sit, Does<JHSitDownAction>, false},
    {"turning to a seat", Errand::Sit, Does<JHSitDownRotateAction>, false},
    {"sitting", Errand::Sit, Does<JHSitDownMoveBackAction>, false},
    {"going to bed", Errand::Sleep, Does<JHGoBedAction>, false},
    {"sleeping", Errand::Sleep, Does<JHSleepAction>, false},
    {"stepping aside", Errand::Meet, Does<JHMeetMoveAction>, false},
    {"turning to a friend", Errand::Meet, Does<JHMeetRotateAction>, false},
    {"waving", Errand::Meet, Does<JHMeetAction>, false},
};

// LetGo comes first, so that the stroll does not start on top of something the unit is still
// doing. The goal must stand in moveTargetPos before Begin, which is given only the node and the
// kind.
void Stroll(UnitCore& unit, Vec3 from, Vec3 to, ELogicAction kind = ELogicAction::Walk) {
    unit.unitAnimationNew->LetGo();
    unit.node->SetPosition(from);
    unit.moveTargetPos = to;
    JHStrollAction::Begin(*unit.node, kind);
}

// Brings the unit to the start of an errand and returns at once; the caller has to run the frames.
// Both units are moved, so nothing depends on where an earlier try left them.
void Begin(Errand errand, UnitCore& unit, UnitCore& partner) {
    unit.unitAnimationNew->ExecuteLogicAction = errand == Errand::Sit     ? ELogicAction::SitDown
                                                : errand == Errand::Sleep ? ELogicAction::Sleep
                                                                          : ELogicAction::Walk;
    // The two walk towards each other on the same line, z = -7: one from x = -4 to 7, the other
    // from 4 to -7. They start 8 apart and have to pass, which gives them the occasion to meet.
    if (errand == Errand::Meet) {
        Stroll(unit, {-4, 0, -7}, {7, 0, -7});
        Stroll(partner, {4, 0, -7}, {-7, 0, -7});
        return;
    }
    // Outside a meeting the partner only has to be out of the way, so it is put far from the start
    // of each of the other errands.
    partner.node->SetPosition({11, 0, 11});
    if (errand == Errand::Walk || errand == Errand::Run)
        return Stroll(unit, {6, 0, 4}, {6, 0, 11}, errand == Errand::Run ? ELogicAction::Run : ELogicAction::Walk);
    unit.node->SetPosition(errand == Errand::Sit ? Vec3{8, 0, 3.5f} : Vec3{4.5f, 0, 5});
    if (errand == Errand::Sit) {
        // value() insists that a free place was found. The target is asked for after the unit has
        // been set down nearby, and before the action is added that walks there.
        unit.moveTargetPos = unit.moveTarget->GetSitDownTargetPos().value();
        JHUnitAction::AddUnitAction<JHSitDownAction>(*unit.node);
    } else {
        unit.moveTargetPos = unit.moveTarget->GetBedTargetPos().value();
        JHUnitAction::AddUnitAction<JHGoBedAction>(*unit.node);
    }
}

// What "free" means here: no action, no friend to meet, no seat, feet on the mesh, and a body that
// is shown, not shifted against its node, and standing idle. An act that moves or hides the body
// has to undo that even when it is cut short.
void ExpectFree(UnitCore& unit) {
    EXPECT_FALSE(Does(unit));
    EXPECT_FALSE(unit.meet);
    EXPECT_FALSE(unit.Seat());
    EXPECT_TRUE(unit.navMeshAgent->IsOnNavMesh());
    // Apart leaves out the height, so this asks whether the nearest point of the mesh is within a
    // hundredth, seen from above.
    EXPECT_LT(Apart(unit.node->Position(), *The<engine::NavMesh>().Nearest(unit.node->Position())), 0.01f);
    EXPECT_TRUE(unit.unitAsset->meshRoot->IsActive());
    EXPECT_LT(unit.unitAsset->meshRoot->LocalPosition().Length(), 0.001f);
    EXPECT_EQ(StateOf(unit), JHUnitAnimation::StandIdle);
}

void Interrupt(Place& place, Break how, UnitCore& unit) {
    auto& characters = place.Characters();
    if (how == Break::Lift) {
        const auto body = unit.unitAsset->meshRoot;
        // Place and direction of the visible body are copied before the drag begins. A sitter's
        // body may be shifted against its node, and being picked up must not make it jump; the sum
        // of both differences has to stay below 0.001.
        const Vec3 seen = body->Position(), facing = engine::Forward(*body);
        characters.GameObjectDragService().OnDragBegin(*unit.node);
        EXPECT_LT((body->Position() - seen).Length() + (engine::Forward(*body) - facing).Length(), 0.001f);
        const Vec3 held = unit.node->Position();
        place.Wait(1);
        EXPECT_TRUE(StateOf(unit).ends_with("pinched"));
        EXPECT_FALSE(Does(unit));
        // Compared exactly: a second later an action that was still at work would have moved the
        // node.
        EXPECT_EQ(unit.node->Position(), held);
        characters.GameObjectDragService().CancelDrag();
    } else if (how == Break::Hide) {
        characters.SetCharactersActiveWithoutNelia(false);
        place.Wait(0.5);
        EXPECT_FALSE(unit.node->IsActive());
        characters.SetCharactersActiveWithoutNelia(true);
    } else if (how == Break::CallAway) {
        // With an empty list of others the guest itself goes, and so the unit must not be touched
        // after this. Try checks only that its Ref has become empty.
        characters.InitOtherCharacters({});
    } else {
        characters.SetNeliaModel(*Lumeria::IMaster::IMasterDataManager::Get<MGoods>(305));
    }
}

// One combination from start to end. Main may still be busy as the partner of the try before, so
// it is let go before anything is begun.
void Try(Place& place, const Act& act, Break how) {
    place.Empty();
    place.Main().unitAnimationNew->LetGo();
    const Ref<UnitCore> guest = place.place->Invite(3), main = place.Main();
    // Dressing concerns the main character, so there the roles are swapped. Refs are held and not
    // plain references, because a unit that is called away leaves its Ref empty, which can still
    // be asked.
    const Ref<UnitCore> unit = how == Break::Dress ? main : guest, partner = how == Break::Dress ? guest : main;
    Begin(act.errand, *unit, *partner);
    ASSERT_TRUE(place.Until([&] { return act.isAt(*unit); }));
    // Three frames further the act must still be going on, so that the break falls inside it and
    // not on its first frame.
    place.Frames(3);
    ASSERT_TRUE(act.isAt(*unit));

    if (how == Break::Tap) {
        // A voice still sounding from before is given time to end, so that the tap meets a quiet
        // unit.
        place.Until([&] { return !unit->unitAnimationNew->IsPlayingVoice(); });
        place.Tap(*unit);
        ASSERT_EQ(Does(*unit), !act.endsByTap);
        // An act that shrugs off the tap simply runs on, so there is nothing to be found free. The
        // next try clears it away with Empty and LetGo.
        if (!act.endsByTap) return;
        EXPECT_NEAR(unit->node->Rotation().Euler().y, 60, 0.1f);
        // What the tap set off gets two seconds to run out, since ExpectFree asks for the idle
        // state.
        place.Wait(2);
    } else {
        Interrupt(place, how, *unit);
    }
    place.Wait(0.5);

    if (how == Break::CallAway)
        EXPECT_FALSE(unit);
    else
        ExpectFree(*unit);
    // Seats and the sleeper are looked up in the place and not through the unit, since after being
    // called away there is no unit left to ask.
    for (auto& seat : place.place->node->GetAllInChildren<Seat>()) EXPECT_FALSE(seat->targetUnit);
    EXPECT_FALSE(place.place->node->FindDeep("sleeper"));
    if (act.errand != Errand::Meet) return;
    // The one who was left standing has to forget the meeting as well and go on with its own
    // stroll.
    EXPECT_FALSE(partner->meet);
    EXPECT_TRUE(Does<JHWalkAction>(*partner));
}

// Parlour takes the seven acts that need no friend and Green the three of a meeting, each with all
// five breaks: 35 and 15 tries. They share one Place, so whatever a try leaves behind can trip the
// next. A failed ASSERT leaves only Try, and the loop goes on.
TEST(Interruptions, LeaveTheFigureAndItsPartnerFree) {
    for (const bool isTown : {false, true}) {
        Place place(isTown ? "Green" : "Parlour");
        for (const Act& act : acts)
            for (Break how : {Break::Lift, Break::Hide, Break::CallAway, Break::Dress, Break::Tap}) {
                SCOPED_TRACE(std::string(act.name) + ", broken off by " + std::to_string(int(how)));
                if (isTown == (act.errand == Errand::Meet)) Try(place, act, how);
            }
    }
}

// ---- and left alone ----

TEST(Acts, ASitterLandsOnTheCushionAndASleeperInTheBed) {
    Place place("Parlour");
    place.Empty();
    UnitCore &unit = place.Main(), &other = *place.place->Invite(3);
    Begin(Errand::Sit, unit, other);
    // The seat is kept from here on, as the unit gives it up when it rises.
    const auto seat = unit.Seat();
    ASSERT_TRUE(place.Until([&] { return Does<JHSitDownMoveBackAction>(unit); }));
    other.node->SetPosition(seat->BeforeSitDownPos());  // it pushes nobody who sits
    place.Wait(2);
    EXPECT_LT((unit.unitAsset->meshRoot->Position() - seat->SeatPos()).Length(), 0.001f);
    EXPECT_EQ(StateOf(unit), "982002_sit_chair_idle");
    EXPECT_TRUE(place.Until([&] { return !Does(unit); }));
    place.Wait(0.5);
    ExpectFree(unit);

    Begin(Errand::Sleep, unit, other);
    EXPECT_FALSE(other.moveTarget->GetBedTargetPos());  // the only one is booked
    // While it sleeps its own body is hidden and a separate node named "sleeper" lies in the bed.
    // On waking both have to be reversed.
    ASSERT_TRUE(place.Until([&] { return !unit.unitAsset->meshRoot->IsActive(); }));
    place.Wait(1);
    const auto head = place.place->node->FindDeep("sleeper")->Find("model/head/hat");
    EXPECT_LT(Apart(head->Position(), place.place->node->FindDeep("pillow")->Position()), 0.3f);
    EXPECT_TRUE(place.Until([&] { return !Does(unit); }));
    EXPECT_TRUE(unit.unitAsset->meshRoot->IsActive());
    EXPECT_FALSE(place.place->node->FindDeep("sleeper"));
}

TEST(Acts, ABedWithAModelOfItsOwnForTheSleeperShowsThatInstead) {
    Place place("Parlour");
    place.Empty();
    const auto bed = place.place->node->FindDeep("bed");
    Node& models = bed->AddChild("meshRenderers");
    Node& empty = models.AddChild("empty");
    std::string path = OtherPathFactory::GoodsObjectPath(bed->Get<UsableFurniture>()->data->id);
    // The template is registered under the bed's own path with "_1" put before the extension, so
    // that "a/bed.x" would become "a/bed_1.x". It has to be there before the errand begins.
    The<engine::Templates>().Read(path.insert(path.rfind('.'), "_1"), R"({ "world": true })");
    Begin(Errand::Sleep, place.Main(), *place.place->Invite(3));
    ASSERT_TRUE(place.Until([&] { return !empty.IsActive(); }));
    // The sleeper's model joins "empty" under the same parent, which makes two children. Hiding
    // the characters breaks off the sleep, and then just "empty" is left and shown again.
    EXPECT_EQ(models.Children().size(), 2u);
    EXPECT_FALSE(bed->Find("sleeper"));
    place.Characters().SetCharactersActive(false);
    EXPECT_TRUE(empty.IsActive());
    EXPECT_EQ(models.Children().size(), 1u);
}

TEST(Acts, WhoeverFindsTheWayToItsSeatBlockedForGoodGivesItBack) {
    Place place("Parlour");
    place.Empty();
    UnitCore &unit = place.Main(), &other = *place.place->Invite(3);
    Begin(Errand::Sit, unit, other);
    // The other stands on the very spot the unit is heading for, and nothing makes it move away.
    other.node->SetPosition(unit.moveTargetPos);
    // It has to be seen walking first. It stood idle at the start too, and the next wait would
    // otherwise be over at once.
    ASSERT_TRUE(place.Until([&] { return StateOf(unit) == "990101_walk" && !unit.navMeshAgent->isStopped; }));
    ASSERT_TRUE(place.Until([&] { return StateOf(unit) == JHUnitAnimation::StandIdle; }));
    const float yaw = unit.node->Rotation().Euler().y;
    place.Wait(0.5);
    EXPECT_TRUE(Does<JHSitDownAction>(unit));  // it stands while it waits for its way
    EXPECT_EQ(unit.node->Rotation().Euler().y, yaw);
    // Giving up has to happen within 20 seconds, and must also take back the agent's squeezing and
    // the booked seat.
    EXPECT_TRUE(place.Until([&] { return !Does(unit); }, 20));
    EXPECT_FALSE(unit.navMeshAgent->squeezes);
    EXPECT_FALSE(unit.Seat());
}

TEST(Acts, FriendsWaveFaceToFaceAndStrangersWalkOn) {
    Place place("Green");
    for (const auto& [a, b, areFriends] : {std::tuple(3, 5, true), {5, 1, true}, {3, 4, false}}) {
        place.Empty();
        // Keeps the main character off the line z = -7 for pairs it has no part in. Where b is 1
        // it is the partner, and Begin sets it down anew.
        place.Main().node->SetPosition({7, 0, 7});
        UnitCore &one = *place.place->Invite(a), &other = b == 1 ? place.Main() : *place.place->Invite(b);
        Begin(Errand::Meet, one, other);
        const auto wave = [&] {
            return StateOf(one).ends_with("wave_hands") && StateOf(other).ends_with("wave_hands");
        };
        ASSERT_EQ(place.Until(wave, 10), areFriends) << a << " and " << b;
        if (areFriends) {
            place.Wait(1);
            const Vec3 across = (other.node->Position() - one.node->Position()).Unit();
            // A dot product above 0.95 allows about 18 degrees of error. "across" points from one
            // to other, hence the negative sign for the second.
            EXPECT_GT(Dot(Forward(*one.node), across), 0.95f);
            EXPECT_LT(Dot(Forward(*other.node), across), -0.95f);
        }
        // They began at x = -4 and 4, so these bounds mean that they have passed each other,
        // whether they waved or not.
        EXPECT_TRUE(place.Until([&] { return one.node->Position().x > 2 && other.node->Position().x < -2; }));
    }
}

}  // namespace
