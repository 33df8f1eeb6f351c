// Clips that lie apart from a controller. The characters of room and town have all theirs in their controllers.
#pragma once
#include <map>

#include "engine/world/Animator.h"

namespace ZQ {

struct MCharacter;

class MotionList : public Component {
  public:
    List<engine::Clip> animationClips;
    // By the number that begins their names; the first of a number counts.
    std::map<std::string, engine::Clip> ByNumber() const;
    DESCRIBED
};

// The older way to them: it holds the common clips, and loads none.
class UnitMotionLoadService {
  public:
    explicit UnitMotionLoadService(Ref<engine::Animator> animator);
    void LoadMotion() {}
    void ChangeMotion() {}
    const engine::Clip* GetAnimationClip(int motionId) const { return nullptr; }
    const engine::Clip* GetCommonMotion() const { return nullptr; }

    Ref<engine::Animator> animator;
    std::map<std::string, engine::Clip> clips;  // by their numbers
};

// Clips by name, for whoever puts some in.
struct MotionLoadService {
    std::map<std::string, engine::Clip> mAllMotions;
    const engine::Clip* GetMotion(const std::string& name) const;
    static std::string GetIdleMotion(const MCharacter&) { return {}; }
};

// The controller with the character's own motions in place of the clips of the states that their rows name.
engine::AnimatorController WithOwnMotions(engine::AnimatorController controller, int m_character_id);

}  // namespace ZQ
