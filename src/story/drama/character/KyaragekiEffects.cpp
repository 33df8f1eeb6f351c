// How a figure shows its effects.
#include <limits>

#include "engine/scene/Copy.h"
#include "engine/world/ParticleSystem.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/character/EffectOffset.h"
#include "story/drama/character/KyaragekiCharacter.h"
#include "story/drama/character/MotionTables.h"

namespace ZQ::Story {

using namespace engine;

namespace {

// The effect on its character, and for a sleeper a copy of it on the bed.
struct Showing {
    Ref<Node> character, effect, bedCopy;
    std::vector<Ref<Node>> All() const {
        // Leaves out the bed copy when there is none, and whatever has been destroyed since, so
        // callers can use each entry without a test.
        std::vector<Ref<Node>> all{effect, bedCopy};
        std::erase_if(all, [](auto& one) { return !IsThere(one); });
        return all;
    }
};

// Spells stand in the world as they are; feelings face the camera, in front of the figure.
bool IsSpell(EStoryCharacterEffect kind) { return kind >= EStoryCharacterEffect::SECURE; }

// For these motions the effect lasts as long as the motion's row says, not as long as its particle
// system.
bool SetsTheLength(EStoryCharacterMotion motion) {
    using enum EStoryCharacterMotion;
    constexpr EStoryCharacterMotion releases[] = {SOLO_RELEASE_CLEAR_02, SOLO_RELEASE_CLEAR_03, SOLO_RELEASE_CLEAR_04,
                                                  SOLO_RELEASE_NELIA_02, SOLO_RELEASE_NELIA_03, SOLO_RELEASE_VESSIC_02,
                                                  SOLO_RELEASE_VESSIC_03};
    return std::ranges::find(releases, motion) != std::end(releases);
}

void Place(Node& effect, Vec3 offset, bool isSpell) {
    constexpr float InFront = 1.3f;
    const auto camera = Camera::Main();
    const bool faces = camera && !isSpell;
    const Quat facing = faces ? camera->node->Rotation() : Quat{};
    effect.SetRotation(facing);
    // The offset counts from the parent, which is the figure or the bed. Subtracting the camera's
    // forward direction brings a feeling 1.3 units nearer to the camera; for a spell, or without a
    // camera, that part is zero.
    effect.SetPosition(effect.Parent()->Position() + offset - facing * Vec3{0, 0, faces ? InFront : 0});
}

void Restart(Node& effect) {
    const auto particles = effect.Get<ParticleSystem>();
    particles->Stop(true, true);
    particles->Play();
}

// `lengthNow` is asked after the delay: the character may have begun another motion by then.
Task<> Show(Showing showing, EffectCue cue, SkipStream skip, std::function<double()> lengthNow) {
    // Set up before the first wait, so the effect and its copy are destroyed even if the task is
    // cut during the delay.
    const EndStep end([showing] {
        for (auto& one : showing.All()) one->DestroyAfter(0.05);
    });
    const auto isGone = [showing] { return !IsThere(showing.character) || !IsThere(showing.effect); };
    co_await Pause(cue.delay, skip, showing.effect);
    // The character or the effect may have been destroyed during the delay.
    if (isGone()) co_return;

    const auto camera = Camera::Main();
    const Vec3 offset = camera ? EffectOffset(*camera, cue.screenOffset) : Vec3{};
    for (const auto& one : showing.All()) {
        const auto place = [one, offset, isSpell = IsSpell(cue.kind)] { Place(*one, offset, isSpell); };
        place();
        // Placed now and again on each late update, because the figure and the camera may move.
        // The offset is worked out once, so a later zoom does not change it.
        The<Loop>().lateUpdate.Connect(*one, place);
        one->SetActive(true);
        Restart(*one);
    }

    // With 3 loops of a 2 second effect, left is 6 and it plays three rounds. If the node goes on
    // by itself, left is only one length, here 2, whatever the loop count.
    const bool isAuto = cue.isAutoNext();
    const bool isEndless = !isAuto && cue.loopCount >= EffectCue::Endless;
    double left =
        isEndless ? std::numeric_limits<double>::max() : lengthNow() * (isAuto ? 1 : std::max(cue.loopCount, 1));
    // Without a loop count the whole time is one round. Otherwise the lower limit of 0.05 keeps a
    // system without duration from restarting endlessly with no time passing.
    const double round = cue.loopCount < 1 ? left : std::max(showing.effect->Get<ParticleSystem>()->duration, 0.05f);
    const auto isCut = [=, isSkipped = skip.Listen()] { return isSkipped() || isGone(); };
    // The last round may be shorter: with 5 seconds left and rounds of 2, the pauses are 2, 2 and
    // 1.
    while (co_await Pause(std::min(round, left), isCut)) {
        left -= round;
        // The small margin keeps a rounding remainder from starting another round. An endless
        // effect never runs out of time, so it looks after each round whether its node has been
        // set to go on by itself.
        if (left < 0.001 || (isEndless && cue.isAutoNext())) break;  // no tap will come to end it
        for (auto& one : showing.All()) Restart(*one);
    }
}

}  // namespace

Task<> KyaragekiCharacter::PlayEffect(Ref<ParticleSystem> effect, EffectCue cue, SkipStream skipStream) {
    Showing showing{node, effect->node};
    // Switched off before it is hung on the figure, so that nothing shows until Show has waited
    // out the delay and placed it.
    showing.effect->SetActive(false);
    showing.effect->SetParent(*node, false);
    showing.effect->SetLocalPosition({});
    if (const auto story = StoryEngine::Instance(); story && cue.kind == EStoryCharacterEffect::SLEEP)
        if (const auto bed = story->GetStorySleepingNeliaBed()) showing.bedCopy = Instantiate(*showing.effect, *bed);

    return Show(showing, std::move(cue), skipStream, [this, effect] {
        // Reads the motion at the time of asking. Without a row for it, the length of the particle
        // system serves.
        const auto row = SetsTheLength(motion) ? MotionTables::Current().Find(character, motion) : nullptr;
        return row ? row->duration : effect->duration;
    });
}

}  // namespace ZQ::Story
