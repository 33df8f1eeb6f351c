// How a figure plays its motions.
#include "engine/world/Animator.h"
#include "frame/log/GDebug.h"
#include "story/drama/character/KyaragekiCharacter.h"
#include "story/drama/character/MotionTables.h"
#include "story/drama/character/ScriptedMotion.h"

namespace ZQ::Story {

using engine::NameOf;
using enum EStoryCharacterMotion;

// ---- the triggers ----

void KyaragekiCharacter::SetTrigger(const std::string& trigger, bool isSet) {
    // An empty name is passed over, so callers need not test whether there is an idle trigger.
    if (animator && !trigger.empty()) animator->SetBool(trigger, isSet);
}

std::string KyaragekiCharacter::CurrentClipName() const { return animator ? animator->ClipName() : std::string(); }

void KyaragekiCharacter::CleanTriggers() {
    // The idle trigger is spared, so a seated figure stays seated when the motion it made there is
    // over.
    for (auto& trigger : std::exchange(setTriggers, {}))
        if (trigger != idleMotionTrigger) SetTrigger(trigger, false);
}

void KyaragekiCharacter::RestoreIdle() {
    // With no idle trigger this line does nothing, and clearing the rest leaves the figure
    // standing.
    SetTrigger(idleMotionTrigger, true);
    CleanTriggers();
}

void KyaragekiCharacter::SetIdleTrigger(std::string trigger) {
    // The old idle trigger goes off before the new one goes on, so a figure that changes from the
    // chair to the ground does not hold both. An empty name clears the seat altogether.
    SetTrigger(std::exchange(idleMotionTrigger, std::move(trigger)), false);
    RestoreIdle();
}

// ---- the motions ----

void KyaragekiCharacter::SetMotion(EStoryCharacterMotion wanted) {
    // Noted before the lookup, so it holds the wanted motion even when the tables do not know it.
    motion = wanted;
    GDebug::Important.LogFormat("SetMotion:{0} -- {1}", NameOf(motion), NameOf(character));
    if (motion == IDLE) return RestoreIdle();
    if (motion == CLEAR_IDLE) {
        GDebug::Important.Log("CLEAR IDLE motion, clearing idleMotionTrigger: " + idleMotionTrigger);
        return SetIdleTrigger({});
    }
    // Both failures below return before any trigger is touched, so the figure goes on with what it
    // was doing.
    const auto& tables = MotionTables::Current();
    if (!tables.Of(character))
        return GDebug::Error.LogFormat("No motions registered for EStoryCharacter: {0}", NameOf(character));
    const auto row = tables.Find(character, motion);
    if (!row)
        return GDebug::Error.LogFormat("ECharacter {0} does not know EStoryCharacterMotion: {1}", NameOf(character),
                                       NameOf(motion));
    // A row may name an idle trigger beside its own. The idle one is set first and outlasts the
    // motion: a later IDLE returns to it instead of standing.
    if (!row->idle_trigger.empty()) {
        GDebug::Important.LogFormat("motionData for {0} has idle_trigger, setting to: {1}", NameOf(motion),
                                    row->idle_trigger);
        SetIdleTrigger(row->idle_trigger);
    }
    // The tables can ask for the same clearing as CLEAR_IDLE, through a row with this trigger
    // name.
    if (row->trigger_name == CLEAR_IDLE_TRIGGER) return SetIdleTrigger({});
    // Must come before the new trigger is set and noted, or it would be switched off again at
    // once.
    CleanTriggers();
    SetTrigger(row->trigger_name, true);
    setTriggers.push_back(row->trigger_name);
}

Task<> KyaragekiCharacter::PlayMotion(EStoryCharacterMotion wanted, double delay, SkipStream skipStream, int loopCount,
                                      bool isRestoreToIdle) {
    GDebug::Important.LogFormat("PlayMotion: {0}", NameOf(wanted));
    if (wanted == IDLE || wanted == CLEAR_IDLE) {
        // Passed as the end step, so the position is read when the rest begins, not when it is
        // ordered.
        const auto rest = [this, wanted] {
            SetMotion(wanted);
            const engine::Vec3 at = node->LocalPosition();
            // Brings the figure back to height 0 where it stands, but only if its shadow had been
            // faded out for a seat. The task does not wait for this tween.
            if (wanted == CLEAR_IDLE) SeatAssist(true, {at.x, 0, at.z});
        };
        return Timed(node, delay, skipStream, {.start = [] {}, .end = rest});
    }
    if (ScriptedMotion::IsScripted(wanted)) return ScriptedMotion::Play(wanted, this);

    const auto& tables = MotionTables::Current();
    const auto row = tables.Find(character, wanted);
    if (!tables.Of(character))
        GDebug::Error.LogFormat("Character {0} is not exist", NameOf(character));
    else if (!row)
        GDebug::Error.LogFormat("Character {0} is not registered for motion {1} ({2})", NameOf(character),
                                NameOf(wanted), int(wanted));
    // A motion that cannot be played counts as finished, so its node is not held up.
    if (!row) return engine::Finished<>();

    if (loopCount != 0 && !row->is_looping)
        GDebug::Warning.LogFormat("Loop count {0} requested for non-looping motion: {1}", loopCount, NameOf(wanted));
    Steps steps{[this, wanted] { SetMotion(wanted); }};
    // A looping motion gets neither a run time nor an end step: it is started and holds until
    // another motion replaces it.
    if (!row->is_looping) steps.runTime = row->duration * float(std::max(loopCount, 0));
    // Without the restoring step the motion's trigger stays on after the task has ended, until the
    // next SetMotion.
    if (!row->is_looping && isRestoreToIdle) steps.end = [this] { SetMotion(IDLE); };
    return Timed(node, delay, skipStream, steps);
}

Row<MKyaragekiMotion> KyaragekiCharacter::GetMotionData(EStoryCharacterMotion wanted) const {
    if (wanted == IDLE || wanted == CLEAR_IDLE) return nullptr;
    if (ScriptedMotion::IsScripted(wanted)) {
        GDebug::Info.LogFormat("EStoryCharacterMotion {0} is scriptedMotions.", NameOf(wanted));
        return nullptr;
    }
    const auto& tables = MotionTables::Current();
    const auto row = tables.Find(character, wanted);
    // One message serves two cases: it names the motion if the character has tables, and the
    // character if it has none.
    if (!row)
        GDebug::Info.LogFormat("ECharacter {0} is not found.",
                               tables.Of(character) ? NameOf(wanted) : NameOf(character));
    return row;
}

}  // namespace ZQ::Story
