/*
 * Creates a particle effect for a character in advance, has the character play it, and can end it
 * early through skipStream. That stream is fed from two sides: by taps in Advance, and by a
 * removal command that arrives in AdvanceParallel.
 */
#include "story/drama/commands/EffectCommands.h"

#include "engine/world/ParticleSystem.h"

namespace ZQ::Story {

void Story_EffectBehaviour::Prepare() { effect = StoryEngine::CreateEffectParticles(Stamp().effect); }

Task<> Story_EffectBehaviour::Act() {
    if (!effect) return engine::Finished<>();
    // Auto mode is passed as a function, so a change during the effect is noticed. It reads this
    // command, which must therefore outlive the cue.
    const EffectCue cue{.kind = Stamp().effect,
                        .screenOffset = {float(Stamp().x), float(Stamp().y)},
                        .delay = FromMs(Stamp().delay),
                        .loopCount = Stamp().loopCount,
                        .isAutoNext = [this] { return storyNode->AutoNext; }};
    return character->PlayEffect(effect, cue, skipStream);
}

// An endless effect in the node that the reader waits for would hold the story for good, were it deaf to taps.
void Story_EffectBehaviour::Advance() {
    const bool holdsTheStory =
        Stamp().loopCount >= EffectCue::Endless && !storyNode->IsParallel && !storyNode->AutoNext;
    if (Stamp().canSkip || holdsTheStory) skipStream.Send();
}

void Story_EffectBehaviour::AdvanceParallel(const StoryBehaviour& later) {
    const auto* removal = dynamic_cast<const Story_ParalleleffectremoveBehaviour*>(&later);
    if (!removal || removal->Stamp().character != Stamp().character) return;
    const EStoryCharacterEffect kind = removal->Stamp().effect;
    // A removal without a kind ends whichever effect this character has here; one with a kind ends
    // only its own.
    if (kind == EStoryCharacterEffect{} || kind == Stamp().effect) skipStream.Send();
}

}  // namespace ZQ::Story
