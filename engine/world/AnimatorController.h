// What an animator can do: clips, states that play them, and what leads from one state to the next. It is a document
// below resources/, or stands in the layout of its animator:
//
//     {
//         "clips": [ { "name": "open", "length": 0.8, "calls": [[0.5, "OnHalfOpen"]],
//                      "tracks": [["Lid", "position.y", { "keys": [[0, 0], [0.8, 40]] }]] } ],
//         "states": [
//             { "name": "closed", "loop": true, "next": [{ "to": "opening", "when": "open" }] },
//             { "name": "opening", "clip": "open", "next": [{ "to": "closed" }] }
//         ],
//         "any": [{ "to": "closed", "when": "hidden & count > 2" }]
//     }
//
// The first state is the one that it starts with.
#pragma once
#include <string>

#include "engine/core/Curve.h"
#include "engine/core/List.h"

namespace engine {

struct ClipCall {
    float at = 0;  // seconds
    std::string action, argument;
    DESCRIBED
};

struct ClipTrack {
    std::string node;   // below the animator; empty: its own
    std::string field;  // "position.x", "CanvasGroup.alpha"
    Curve curve;        // over seconds
    DESCRIBED
};

struct Clip {
    std::string name;
    float length = 1;
    List<ClipCall> calls;
    List<ClipTrack> tracks;
    DESCRIBED
};

enum class Compare { IsNot, Is, Less, More };
DESCRIBED_ENUM(Compare)

struct Condition {  // "open", "!open", "count > 2", "count == 2", "speed < 0.5"
    std::string parameter;
    Compare compare = Compare::IsNot;
    float value = 0;
    bool Holds(float now) const;
    DESCRIBED
};

struct Conditions {  // all of them; "open & count > 2"
    std::vector<Condition> all;
    static bool Read(std::string_view text, Conditions& conditions);
    DESCRIBED
};

struct StateMove {
    std::string to;
    Conditions when;
    float at = -1;  // not before so many loops. Without it and without conditions: at the clip's end
    DESCRIBED
};

struct BehaviourField {
    std::string name, value;
    DESCRIBED
};
struct BehaviourData {
    std::string type;  // a component class that derives from StateBehaviour
    List<BehaviourField> fields;
    DESCRIBED
};

struct AnimatorState {
    std::string name;
    std::string clip;  // empty: the one of the state's name
    float length = 0;  // replaces the clip's; 0: the clip's, or a second where there is none
    bool loop = false;
    float speed = 1;
    List<StateMove> next;
    List<BehaviourData> behaviours;
    DESCRIBED
};

enum class ParameterType { Float = 1, Int = 3, Bool = 4, Trigger = 9 };
DESCRIBED_ENUM(ParameterType)

struct AnimatorParameter {
    std::string name;
    float value = 0;  // that it begins with
    ParameterType type = ParameterType::Float;
    DESCRIBED
};

struct AnimatorController {
    List<Clip> clips;
    List<AnimatorState> states;
    List<StateMove> any;  // from every state
    List<AnimatorParameter> parameters;

    const Clip* FindClip(std::string_view name) const;
    const AnimatorState* FindState(std::string_view name) const;
    // The path of a document; it is read once.
    static bool Read(std::string_view path, AnimatorController& controller);
    DESCRIBED
};

}  // namespace engine
