// The commands for pauses, sounds, and what surrounds the cast.
#pragma once
#include "master/Row.h"
#include "master/SystemRows.h"
#include "story/drama/StoryBehaviour.h"
#include "story/drama/records/Story_Bitstamps.h"

namespace ZQ::Story {

// ---- pauses ----

class Story_WaitBehaviour : public StoryCommand<Story_WaitBitstamp> {
    void Advance() override;
    Task<> Play() override;
    SkipStream hurry;
};

// Ends at the first whole second at which the parallel commands of its character, or of all, have ended.
class Story_WaitparallelBehaviour : public StoryCommand<Story_WaitparallelBitstamp> {
    void SetWaitParallel(const Registry& registry) override;
    Task<> Play() override;
    Registry awaited;
};

// ---- sounds ----

// Music is only started; anything else is heard to its end.
class Story_SoundBehaviour : public StoryCommand<Story_SoundBitstamp> {
    void Init() override;
    Task<> Play() override;
    Row<MSoundCue> sound;
};

class Story_StopbgmBehaviour : public StoryCommand<Story_StopbgmBitstamp> {
    Task<> Play() override;
};

// ---- the scene ----

class Story_HideloadingBehaviour : public StoryCommand<Story_HideloadingBitstamp> {
    Task<> Play() override;
};

class Story_PlacenameBehaviour : public StoryCommand<Story_PlacenameBitstamp> {
    Task<> Play() override;
};

class Story_PlacenamerenameBehaviour : public StoryCommand<Story_PlacenamerenameBitstamp> {
    void ApplyStamp() override;
    Task<> Play() override;
    std::string DisplayString;
};

// Exchanges the stage for the backdrop of a card's release, or back.
class Story_ReleaseareaBehaviour : public StoryCommand<Story_ReleaseareaBitstamp> {
    void Init() override;
    Task<> Play() override;
};

// Retired; old files still load.
class Story_RevaneBehaviour : public StoryCommand<Story_RevaneBitstamp> {
    void Init() override;
};

}  // namespace ZQ::Story
