// The commands that show a feeling or a spell around a character, and that end one which runs in a parallel node.
#pragma once
#include "story/drama/commands/CharacterCommand.h"

namespace ZQ::Story {

class Story_EffectBehaviour : public CharacterCommand<Story_EffectBitstamp> {
    void Prepare() override;
    Task<> Act() override;
    void Advance() override;
    void AdvanceParallel(const StoryBehaviour& later) override;

    Ref<engine::ParticleSystem> effect;
    SkipStream skipStream;
};

// It does nothing itself: the effects hear that it starts.
class Story_ParalleleffectremoveBehaviour : public StoryCommand<Story_ParalleleffectremoveBitstamp> {};

}  // namespace ZQ::Story
