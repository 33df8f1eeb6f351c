// Clips that lie apart from a controller. The characters of room and town have all theirs in their controllers.
#pragma once
#include <map>

#include "engine/scene/Component.h"
#include "engine/world/AnimatorController.h"

namespace ZQ {

class MotionList : public Component {
  public:
    List<engine::Clip> animationClips;
    // By the number that begins their names; the first of a number counts.
    std::map<std::string, engine::Clip> ByNumber() const;
    DESCRIBED
};

// The controller with the character's own motions in place of the clips of the states that their rows name.
engine::AnimatorController WithOwnMotions(engine::AnimatorController controller, int m_character_id);

}  // namespace ZQ
