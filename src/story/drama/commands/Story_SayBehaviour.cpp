/*
 * Shows one line of a story in a balloon and types it out. ApplyStamp fixes the text and Init
 * finds the speaker; Play then waits out the delay, adds the balloon, and goes through typing, a
 * pause for reading, and a wait for a tap or for the node to go on. Advance only raises
 * shouldHurry, which those steps poll.
 */
#include "story/drama/commands/Story_SayBehaviour.h"

#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/StoryNode.h"
#include "story/drama/character/IStoryCharacter.h"
#include "story/drama/panel/Fukidashi.h"
#include "story/drama/panel/KyaragekiPanel.h"

namespace ZQ::Story {

void Story_SayBehaviour::ApplyStamp() { DisplayString = Localized(Engine().GetString(Stamp().stringId)); }

void Story_SayBehaviour::Init() {
    GDebug::Trace.Log("Story_SayBehaviour.Init()");
    if (Stamp().character != ECharacter::NONE) character = Engine().GetStoryCharacter(Stamp().character);
}

Task<> Story_SayBehaviour::Play() {
    const EndStep close([this] { Cleanup(); });
    co_await Pause(FromMs(Stamp().delay));
    AddFukidashi();
    shouldHurry = false;
    // Reading the flag also lowers it, so the tap that completes the typing does not end the pause
    // after it as well.
    const auto isHurried = [this] { return std::exchange(shouldHurry, false); };

    co_await engine::Frames{1};
    co_await fukidashi->Type(FromMs(TextSpeed), isHurried);

    if (co_await Pause(FromMs(WaitTime), isHurried))
        co_await engine::Until([=, this] { return storyNode->AutoNext || isHurried(); });
}

// The line of a speaker who is missing is shown all the same, over the middle of the stage.
void Story_SayBehaviour::AddFukidashi() {
    GDebug::Trace.Log("Story_SayBehaviour.addFukidashi()");
    const auto& stamp = Stamp();
    engine::Vec3 place = character ? character->GetGameObject()->Position() : engine::Vec3{};
    // A named speaker who is missing still adds the height: the line goes to {0, 3.5, 0}, or {0,
    // 2, 0} for PUMO.
    if (stamp.character != ECharacter::NONE)
        place.y += stamp.character == ECharacter::PUMO ? FukidashiInfo::AbovePumo : FukidashiInfo::AboveSpeaker;
    const auto panel = Engine().UIPanel();
    GDebug::Important.LogFormat("UIPanel: {0}", panel->node->name);
    fukidashi = panel->AddFukidashi({place, DisplayString, {float(stamp.offsetX), float(stamp.offsetY)}, stamp.style});
    fukidashi->SetText(DisplayString, 0);
    // Pinning comes after placing, because it keeps the distance the balloon has from the speaker
    // at that moment.
    if (character) fukidashi->PinToCharacter(character->GetGameObject());
    fukidashi->PopIn();
}

void Story_SayBehaviour::Cleanup() {
    GDebug::Trace.Log("Story_SayBehaviour.cleanup()");
    if (const auto shown = std::exchange(fukidashi, nullptr)) Remove(shown->node);
}

void Story_SayBehaviour::Advance() {
    GDebug::Trace.Log("Story_SayBehaviour.Advance()");
    shouldHurry = true;
}

void Story_SayBehaviour::AdvanceParallel(const StoryBehaviour& later) {
    if (later.bitstamp->Type == Story_BitstampType::SAY && fukidashi) Advance();
}

// Ends only the last wait of Play; typing and the pause for reading still run.
void Story_SayBehaviour::Finish() { storyNode->AutoNext = true; }

}  // namespace ZQ::Story
