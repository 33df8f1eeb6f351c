/*
 * Makes a character play a motion, change its face or hold a prop, and swaps the main character
 * for a bed with her asleep in it. The character commands gather what they need beforehand and do
 * the visible part in Act, which runs only if the character was found. Taps reach motions and
 * faces through skipStream, when the stamp allows it. The sleep command makes its own checks in
 * Init and Play.
 */
#include "story/drama/commands/CastCommands.h"

#include "content/OtherPathFactory.h"
#include "engine/scene/World.h"
#include "frame/log/GDebug.h"
#include "story/drama/character/HandItems.h"
#include "story/drama/character/MotionTables.h"

namespace ZQ::Story {

using enum EStoryCharacterMotion;

static constexpr int Endless = -1;

// ---- motions ----

void Story_MotionBehaviour::ApplyStamp() {
    // Set before the test, so that everyone else, including a character of unknown gender, keeps
    // the motion as written.
    Motion = Stamp().motion;
    if (!MotionTables::IsMale(Stamp().character)) return;
    if (Motion == CHAIR_LOOK_LEFT) Motion = CHAIR_LOOK_LEFT_MALE;
    if (Motion == CHAIR_LOOK_RIGHT) Motion = CHAIR_LOOK_RIGHT_MALE;
    if (Motion == CHAIR_NOD) Motion = CHAIR_NOD_MALE;
}

Task<> Story_MotionBehaviour::Act() {
    const double delay = FromMs(Stamp().delay);
    const bool isEndless = Stamp().untilNextNode || Stamp().untilNextMotion;
    const auto row = character->GetMotionData(Motion);
    // One that ends by itself is played once.
    const int loops = !isEndless ? Stamp().loopCount : row && !row->is_looping ? 1 : Endless;
    // Without a row there is no duration to count, so the motion's own task is awaited, as it is
    // for an endless one.
    if (isEndless || !row) co_return co_await character->PlayMotion(Motion, delay, skipStream, loops);

    // The motion runs on the side and the wait below sets the length. A duration of 1.5 with two
    // loops and a delay of 500 ms gives 3.5 seconds, and a loop count below 1 counts as one. The
    // wait is given no skip condition, so a tap reaches only the motion itself.
    Go(character->PlayMotion(Motion, delay, skipStream, loops, false));
    if (!co_await Pause(row->duration * float(std::max(1, loops)) + delay, {}, character->GetGameObject())) co_return;
    co_await character->PlayMotion(IDLE, 0, {}, Endless);
    co_await Pause(1.0 / 60);  // the animator sees the idle, so that the same motion can begin again
}

void Story_MotionBehaviour::Advance() {
    if (Stamp().canSkip) skipStream.Send();
}

void Story_MotionBehaviour::Finally() {
    // An endless motion needs this to stop with its node; one that lasts until the next motion is
    // left running. The character is tested because it may not have been found.
    if (Stamp().untilNextNode && character) Go(character->PlayMotion(IDLE, 0, {}, Endless));
}

// ---- faces ----

void Story_FaceBehaviour::Advance() {
    if (Stamp().canSkip) skipStream.Send();
}

Task<> Story_FaceBehaviour::Act() {
    // A skip only shortens the delay. The face is set in either case.
    co_await Pause(FromMs(Stamp().delay), skipStream.Listen());
    character->SetExpression(Stamp().face);
}

// ---- props ----

void Story_HolditemBehaviour::Prepare() {
    // Needed for a removal too. A missing hand is reported later, when the command acts on it.
    hand = HandItems::FindHand(*character->GetGameObject(), Stamp().location);
    if (Stamp().item == EStoryItem::NONE) return;
    prop = HandItems::Create(Stamp().item);
    if (!prop)
        GDebug::Error.LogFormat("Unable to load prefab for holdable item: {0} -- path: {1}",
                                engine::NameOf(Stamp().item), OtherPathFactory::StoryItemPath(Stamp().item));
}

Task<> Story_HolditemBehaviour::Act() {
    const bool isRemoval = Stamp().item == EStoryItem::NONE;
    // The failure was already logged in Prepare.
    if (!isRemoval && !prop) co_return;
    co_await Pause(FromMs(Stamp().delay));
    if (isRemoval) co_return EmptyHand();
    if (hand)
        HandItems::Attach(prop, *hand);
    else
        GDebug::Error.Log("Can't add object, hand attach point not found.");
    // Counted from the moment of attaching. Act does not wait for it, so the command's task can
    // end while the prop is still held.
    if (Stamp().removeAfter > 0) engine::After(*this, FromMs(Stamp().removeAfter), [this] { EmptyHand(); });
}

void Story_HolditemBehaviour::EmptyHand() const {
    if (!hand) return GDebug::Error.Log("Can't remove object, hand attach point not found.");
    // Hides everything in the hand, including props that other commands put there, and destroys
    // none of it.
    for (auto& held : hand->Children()) held->SetActive(false);
}

// ---- sleep ----

void Story_NeliasleepBehaviour::Init() {
    bed = engine::The<engine::World>().FindNamed(BedName);
    if (!bed) return GDebug::Error.LogFormat("Couldn't find bed. name:{0}", BedName);
    // From here a non-null bed is the sign for Play to go ahead. Waking needs no more than that;
    // falling asleep also needs the sleeping bed, which is hidden until the exchange, and without
    // it the bed is dropped again.
    if (Stamp().wakeUp) return;
    if (const auto sleeping = Engine().GetStorySleepingNeliaBed())
        sleeping->SetActive(false);
    else
        bed = nullptr;
}

Task<> Story_NeliasleepBehaviour::Play() {
    if (!bed) co_return;
    co_await Pause(FromMs(Stamp().delay));
    const auto sleeping = Engine().GetStorySleepingNeliaBed();
    if (!sleeping) co_return GDebug::Error.Log("Couldn't find sleeping bed.");
    const auto nelia = Engine().GetStoryCharacter(ECharacter::NELIA);
    if (!nelia) co_return GDebug::Error.Log("Couldn't find Nelia.");
    // Both lookups above come before the first switch, so a missing one leaves these three as they
    // were.
    bed->SetActive(Stamp().wakeUp);
    nelia->GetGameObject()->SetActive(Stamp().wakeUp);
    sleeping->SetActive(!Stamp().wakeUp);
}

}  // namespace ZQ::Story
