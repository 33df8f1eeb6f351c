/*
 * Runs the story commands that pause a drama, play or stop sounds, and change what surrounds the
 * cast. What can be looked up ahead, such as the row of a sound or the new name of a place, is
 * fetched in Init or ApplyStamp, and Play relies on it. Several commands only wait out the delay
 * of their stamp, given in milliseconds, and then make one call to the sound manager, a panel or
 * the scene.
 */
#include "story/drama/commands/SceneCommands.h"

#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/StoryNode.h"
#include "story/drama/stage/StorySceneManager.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Story {

// ---- pauses ----

void Story_WaitBehaviour::Advance() {
    // Without canSkip a tap is dropped here, and the pause runs its whole duration.
    if (Stamp().canSkip) hurry.Send();
}

Task<> Story_WaitBehaviour::Play() { co_await Pause(FromMs(Stamp().duration), hurry.Listen()); }

// With NONE the whole registry is awaited, otherwise only the commands of that character.
void Story_WaitparallelBehaviour::SetWaitParallel(const Registry& registry) {
    for (StoryBehaviour* command : registry)
        if (Stamp().character == ECharacter::NONE || command->GetECharacter() == Stamp().character)
            awaited.push_back(command);
}

Task<> Story_WaitparallelBehaviour::Play() {
    do {
        // What waits for a tap that cannot reach it any more has to go on by itself.
        for (StoryBehaviour* command : awaited)
            if (command->storyNode->IsLeftBehind || StoryEngine::IsAuto()) command->storyNode->AutoNext = true;
        // The check follows the pause: commands that end after 2.3 seconds are noticed at about 3,
        // and even an empty list costs one second.
        co_await Pause(1);
    } while (!std::ranges::all_of(awaited, &StoryBehaviour::IsOver));
}

// ---- sounds ----

void Story_SoundBehaviour::Init() {
    const std::string soundKey = Engine().GetString(Stamp().stringId);
    sound = Lumeria::IMaster::IMasterDataManager::Get<MSoundCue>(
        [&](const MSoundCue& row) { return row.sound_name == soundKey; });
    if (!sound) GDebug::Error.Log("Unknown sound key: " + soundKey);
}

Task<> Story_SoundBehaviour::Play() {
    // A key without a row was logged in Init; the command then ends at once, without its delay.
    if (!sound) co_return;
    co_await Pause(FromMs(Stamp().delay));
    const bool isMusic = sound->sound_type == ESoundType::Bgm;
    const auto playback = SoundCueManager::Instance().Play(sound->sound_name, Stamp().volume, isMusic);
    if (isMusic || sound->loop) co_return;  // a loop has no end to wait for
    do co_await engine::Frames{1};
    while (playback.GetStatus() != engine::Playback::Status::Removed);
}

Task<> Story_StopbgmBehaviour::Play() {
    co_await Pause(FromMs(Stamp().delay));
    SoundCueManager::Instance().StopBGM();
}

// ---- the scene ----

Task<> Story_HideloadingBehaviour::Play() {
    co_await Pause(FromMs(Stamp().delay));
    PanelController::HideLongLoading();
}

Task<> Story_PlacenameBehaviour::Play() { co_return Engine().ShowLocation(); }

void Story_PlacenamerenameBehaviour::ApplyStamp() { DisplayString = Localized(Engine().GetString(Stamp().stringId)); }

Task<> Story_PlacenamerenameBehaviour::Play() { co_return Engine().ShowLocation(DisplayString); }

void Story_ReleaseareaBehaviour::Init() { Engine().Scene()->PrepareReleaseArea(); }

Task<> Story_ReleaseareaBehaviour::Play() {
    co_await Pause(FromMs(Stamp().delay));
    Engine().Scene()->ToggleReleaseArea(!Stamp().isTurnOff);
}

void Story_RevaneBehaviour::Init() {
    GDebug::Warning.Log("RevaneBehaviour is deprecated. Please use master data to connect scripts.");
}

}  // namespace ZQ::Story
