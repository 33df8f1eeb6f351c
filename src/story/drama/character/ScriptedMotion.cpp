/*
 * Plays fixed scenes as coroutines that step through animator triggers, timed waits, speech
 * balloons and items in the hands. Play checks the motion and the character, then starts the
 * function that ScriptOf picks. Each script holds a Performance in its own frame, which notes what
 * the script raises, shows and creates. When the frame ends, by the last line or by an early
 * return, the Performance undoes what it has noted.
 */
#include "story/drama/character/ScriptedMotion.h"

#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/character/HandItems.h"
#include "story/drama/character/KyaragekiCharacter.h"
#include "story/drama/panel/Fukidashi.h"
#include "story/drama/panel/KyaragekiPanel.h"

namespace ZQ::Story {
namespace {

using enum EStoryHoldItemLocation;

// One run of a script. However that ends, no trigger, balloon or item of it is left.
class Performance {
  public:
    explicit Performance(Ref<KyaragekiCharacter> who) : character(std::move(who)) {}
    ~Performance() {
        // Triggers can be lowered only on a character that is still there, while the things are
        // removed either way.
        if (character)
            for (auto& trigger : triggers) character->SetTrigger(trigger, false);
        for (auto& thing : things) Remove(thing);
    }

    // The name is noted before the trigger goes up, so the destructor is sure to find it. Reset
    // does not take it off the list, so a trigger that was reset is lowered once more at the end.
    void Set(const std::string& trigger) { character->SetTrigger(triggers.emplace_back(trigger), true); }
    void Reset(const std::string& trigger) const { character->SetTrigger(trigger, false); }
    Ref<Node> Item(EStoryItem item) { return things.emplace_back(HandItems::Create(item)); }

    // A missing hand is logged here and comes back as null, so the caller has to test for it
    // before attaching anything.
    Ref<Node> Hand(EStoryHoldItemLocation which) const {
        const auto hand = HandItems::FindHand(*character->node, which);
        if (!hand) GDebug::Error.Log("Couldn't find attach point: " + HandItems::AttachName(which));
        return hand;
    }

    // From an idle clip into the first trigger's. A looping motion is ended for it, and a controller that lacks one of
    // the two clips does not hold the script up.
    Task<> Begin(std::vector<std::string> first) {
        // Each of the two waits ends on its condition or after this many seconds, so a controller
        // that never shows the expected clips costs the script two seconds at most.
        constexpr double Patience = 1;
        // Idle is told by the clip's name alone, in lower case. A clip named otherwise counts as
        // the motion having begun.
        const auto isIdle = [this] { return character->CurrentClipName().find("idle") != std::string::npos; };
        character->SetMotion(EStoryCharacterMotion::IDLE);
        if (!isIdle()) co_await Pause(Patience, isIdle);
        // All of them go up together. The two of play_secure do not wait for each other's clips.
        for (auto& trigger : first) Set(trigger);
        // Leaving idle is awaited so that the times in the scripts count from the start of the
        // triggered clip and not from the request for it.
        co_await Pause(Patience, std::not_fn(isIdle));
    }

    // A balloon for so long.
    Task<> Say(std::string key, double seconds) {
        constexpr double LetterTime = 0.03;
        const std::string text = Localized(key);
        const engine::Vec3 place = character->node->Position() + engine::Vec3{0, FukidashiInfo::AboveSpeaker, 0};
        const auto balloon = StoryEngine::Instance()->UIPanel()->AddFukidashi({place, text});
        // Noted before the first wait, so that a script that ends while the balloon is up still
        // takes it away.
        const Ref<Node> shown = things.emplace_back(balloon->node);
        balloon->SetText(text, 0);
        balloon->PopIn();
        // Typing runs beside the wait and does not lengthen it. At 0.03 seconds a letter, a
        // balloon of 1.7 seconds has time for about 56 letters.
        Go(balloon->Type(LetterTime));
        co_await Pause(seconds);
        Remove(shown);
    }

  private:
    Ref<KyaragekiCharacter> character;
    std::vector<std::string> triggers;
    std::vector<Ref<Node>> things;

  public:
    Scope scope;  // the last member, so that what waits in it ends first
};

Task<> play_secure(Ref<KyaragekiCharacter> character) {
    Performance show(character);
    co_await show.Begin({"010901_nelia_secure1", "010902_nelia_secure2"});
    // This wait keeps the Performance alive and with it both triggers, which are lowered only when
    // it goes.
    co_await Pause(3.7);
}

Task<> play_change(Ref<KyaragekiCharacter> character) {
    Performance show(character);
    // The items are made before the hands are looked up. If a hand is missing, the early return
    // still removes them through the Performance.
    const auto card = show.Item(EStoryItem::CARD_VESSIC);
    const auto firstWand = show.Item(EStoryItem::WAND_NELIA), secondWand = show.Item(EStoryItem::WAND_NELIA);
    if (!card || !firstWand)
        GDebug::Error.LogFormat("Couldn't create necessary item: {0} -- {1}", card ? card->name : "",
                                firstWand ? firstWand->name : "");
    // The right hand is sought only once the left is found, so a null right stands for either one
    // missing, and one error is logged at most.
    const auto left = show.Hand(LEFT_HAND), right = left ? show.Hand(RIGHT_HAND) : nullptr;
    if (!right) co_return;

    co_await show.Begin({"010941_change1"});
    HandItems::Attach(card, *right);
    co_await Pause(4.5);
    show.Reset("010941_change1");
    Remove(card);

    HandItems::Attach(firstWand, *left);
    HandItems::Attach(secondWand, *right);
    // This timer and the balloon start together. The first wand goes after 3.6 seconds, 0.3 before
    // the balloon does, and the second stays in the right hand until the script ends.
    engine::After(show, 3.6, [firstWand] { Remove(firstWand); });
    co_await show.Say("SM_Change", 3.9);
}

Task<> play_releaseClear(Ref<KyaragekiCharacter> character) {
    Performance show(character);
    const auto wand = show.Item(EStoryItem::WAND_CLEAR);
    const auto hand = show.Hand(RIGHT_HAND);
    if (!hand) co_return;

    co_await show.Begin({"010911_nelia_release1"});
    co_await show.Say("SM_Release_Clear_A", 2.667);
    show.Reset("010911_nelia_release1");

    // This trigger stays up through the next two balloons, so it overlaps with the fourth one
    // while the last text is shown.
    show.Set("010913_nelia_release3");
    co_await show.Say("SM_Release_Clear_B", 1.7);

    show.Set("010914_nelia_release4");
    co_await show.Say("SM_Release_Clear_C", 2);
    show.Reset("010913_nelia_release3");

    // From here the wand is in the hand for 4.9 and then 0.3 seconds. The last 0.3 run with the
    // triggers already down, and the wand goes with the Performance.
    HandItems::Attach(wand, *hand);
    co_await Pause(4.9);
    show.Reset("010914_nelia_release4");
    co_await Pause(0.3);
}

Task<> play_releaseNelia(Ref<KyaragekiCharacter> character) {
    Performance show(character);
    co_await show.Begin({"010951_nelia_release5"});
    co_await show.Say("SM_Release_Nelia_A", 3.333);
    show.Reset("010951_nelia_release5");
    // One trigger carries both remaining balloons, 3.033 + 4.3 = 7.333 seconds, and is lowered by
    // the destructor.
    show.Set("010953_nelia_release7");
    co_await show.Say("SM_Release_Nelia_B", 3.033);
    co_await show.Say("SM_Release_Nelia_C", 4.3);
}

Task<> play_releaseVessic(Ref<KyaragekiCharacter> character) {
    Performance show(character);
    co_await show.Begin({"010981_nelia_release8"});
    co_await show.Say("SM_Release_Vessic_A", 3.333);
    show.Reset("010981_nelia_release8");
    // No trigger is up during this balloon; the next one is raised only after it has gone.
    co_await show.Say("SM_Release_Vessic_B", 3.033);
    show.Set("010983_nelia_release10");
    co_await show.Say("SM_Release_Vessic_C", 4.3);
}

using Script = Task<> (*)(Ref<KyaragekiCharacter>);

// The single list of what is scripted. IsScripted asks it too, so a new script needs just its case
// here, and null means that there is none.
Script ScriptOf(EStoryCharacterMotion motion) {
    switch (motion) {
        case EStoryCharacterMotion::SECURE:
            return play_secure;
        case EStoryCharacterMotion::CHANGE:
            return play_change;
        case EStoryCharacterMotion::RELEASE_CLEAR:
            return play_releaseClear;
        case EStoryCharacterMotion::RELEASE_NELIA:
            return play_releaseNelia;
        case EStoryCharacterMotion::RELEASE_VESSIC:
            return play_releaseVessic;
        default:
            return nullptr;
    }
}

}  // namespace

bool ScriptedMotion::IsScripted(EStoryCharacterMotion motion) { return ScriptOf(motion); }

// Not a coroutine itself: the checks and their errors come at the call, before anything is
// awaited. A refused motion gives a finished task, so callers can await the result in either case.
Task<> ScriptedMotion::Play(EStoryCharacterMotion motion, Ref<KyaragekiCharacter> character) {
    if (!IsScripted(motion))
        GDebug::Error.LogFormat("motion {0} is not scripted.", engine::NameOf(motion));
    else if (character->Character() != ECharacter::NELIA)
        GDebug::Error.LogFormat("Can't excecute Release motion with character: {0}",
                                engine::NameOf(character->Character()));
    else
        return ScriptOf(motion)(character);
    return engine::Finished<>();
}

}  // namespace ZQ::Story
