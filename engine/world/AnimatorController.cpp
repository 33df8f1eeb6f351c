/*
 * Describes the parts of a controller so that documents can fill them, and answers the questions
 * that an animator asks as it plays. Conditions are written as short text, which Read turns into a
 * list; each entry is then tested by Holds against a parameter's present value. Whole controllers
 * are kept by path, so that a document is parsed for its first user only.
 */
#include "engine/world/AnimatorController.h"

#include <map>

#include "engine/core/App.h"
#include "engine/scene/ValueReader.h"

namespace engine {

// The order of the names is part of the document format: in the short form, [0.5, "OnHalfOpen"]
// fills at and then action. New members belong at the end.
DESCRIBE(ClipCall, at, action, argument)
DESCRIBE(ClipTrack, node, field, curve)
DESCRIBE(Clip, name, length, calls, tracks)
DESCRIBE_ENUM(Compare, IsNot, Is, Less, More)
DESCRIBE(Condition, parameter, compare, value)
DESCRIBE(Conditions, all)
DESCRIBE(StateMove, to, when, at)
DESCRIBE(BehaviourField, name, value)
DESCRIBE(BehaviourData, type, fields)
DESCRIBE(AnimatorState, name, clip, length, loop, speed, next, behaviours)
DESCRIBE_ENUM(ParameterType, Float, Int, Bool, Trigger)
DESCRIBE(AnimatorParameter, name, value, type)
DESCRIBE(AnimatorController, clips, states, any, parameters)

bool Condition::Holds(float now) const {
    // A bare "open" is IsNot with the value 0, so it holds for any number but 0.
    switch (compare) {
        case Compare::Less:
            return now < value;
        case Compare::More:
            return now > value;
        case Compare::Is:
            return now == value;
        default:
            return now != value;
    }
}

static std::string_view Trimmed(std::string_view text) {
    const auto first = text.find_first_not_of(' ');
    // Only spaces are cut. Text of nothing else becomes empty, which ends the loop in Read.
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(' ') - first + 1);
}

bool Conditions::Read(std::string_view text, Conditions& conditions) {
    // Gathered apart, so text that fails halfway leaves the old conditions as they were. Empty
    // text succeeds with no conditions.
    std::vector<Condition> all;
    while (!Trimmed(text).empty()) {
        // The last piece has no '&', so its end is the end of the text; the second min keeps the
        // removal from going past it.
        const auto end = std::min(text.find('&'), text.size());
        std::string_view one = Trimmed(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
        Condition c;
        // Searches from the second character on, so that the '!' of "!open" isn't taken for a
        // comparison. In "count > 2" the sign is at 6, the number after it is 2, and count is left
        // as the parameter.
        if (const auto sign = one.find_first_of("<>=!", 1); sign != one.npos) {
            c.compare = one[sign] == '<'   ? Compare::Less
                        : one[sign] == '>' ? Compare::More
                        : one[sign] == '=' ? Compare::Is
                                           : Compare::IsNot;
            const auto number = one.find_first_not_of("<>=!", sign);
            if (number == one.npos || !ReadText(typeOf<float>, &c.value, Trimmed(one.substr(number)))) return false;
            one = Trimmed(one.substr(0, sign));
        } else if (one.starts_with('!')) {
            // "!open" becomes: open is 0.
            c.compare = Compare::Is;
            one.remove_prefix(1);
        }
        c.parameter = one;
        // Catches a piece with no name, as in "& open" or a lone "!".
        if (c.parameter.empty()) return false;
        all.push_back(std::move(c));
    }
    conditions.all = std::move(all);
    return true;
}

// The first of that name wins. The pointer leads into the list and holds only while the list stays
// unchanged.
const Clip* AnimatorController::FindClip(std::string_view name) const {
    for (auto& clip : clips)
        if (clip.name == name) return &clip;
    return nullptr;
}

const AnimatorState* AnimatorController::FindState(std::string_view name) const {
    for (auto& state : states)
        if (state.name == name) return &state;
    return nullptr;
}

struct ControllerCache {
    std::map<std::string, AnimatorController, std::less<>> known;
};

bool AnimatorController::Read(std::string_view path, AnimatorController& controller) {
    auto& known = The<ControllerCache>().known;
    auto found = known.find(path);
    if (found == known.end()) {
        AnimatorController read;
        // A failure isn't kept, so the next call tries the document again.
        if (!ReadDocument(path, read)) return false;
        found = known.emplace(path, std::move(read)).first;
    }
    controller = found->second;
    return true;
}

}  // namespace engine
