/*
 * Looks up animation clips by number or name, and gives a controller a character's own clips. The
 * service takes its clips from one template when it is built; if the template or its list is
 * missing, the map stays empty.
 */
#include "townsfolk/motion/MotionLoading.h"

#include "engine/scene/Templates.h"
#include "engine/scene/ValueReader.h"
#include "master/CharacterRows.h"
#include "master/RowsBy.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(MotionList, Component, FIELDS(animationClips), ACTIONS())

std::map<std::string, Clip> MotionList::ByNumber() const {
    std::map<std::string, Clip> clips;
    // The first six characters are the key, so "100101_walk" goes under "100101"; emplace leaves
    // an earlier clip of that number in place.
    for (auto& clip : animationClips) clips.emplace(clip.name.substr(0, 6), clip);
    return clips;
}

UnitMotionLoadService::UnitMotionLoadService(Ref<Animator> a) : animator(a) {
    constexpr const char* Path = "motions/MotionList";
    if (!The<Templates>().Has(Path)) return;
    if (const auto list = The<Templates>().Get(Path)->Get<MotionList>()) clips = list->ByNumber();
}

const Clip* MotionLoadService::GetMotion(const std::string& name) const {
    const auto found = mAllMotions.find(name);
    return found == mAllMotions.end() ? nullptr : &found->second;
}

AnimatorController WithOwnMotions(AnimatorController controller, int m_character_id) {
    auto clips = *controller.clips;
    for (auto& motion : RowsBy<MCharacterMotion, &MCharacterMotion::m_character_id>(m_character_id)) {
        const auto* state = controller.FindState(motion->name);
        Clip own;
        // A row with an unknown state, no path or an unreadable document is skipped, so the shared
        // clip stays.
        if (!state || motion->animation_path.empty() || !ReadDocument(motion->animation_path, own)) continue;
        // The clip must bear the name that the state refers to, or else the state's own name.
        own.name = state->clip.empty() ? state->name : state->clip;
        // The old clip goes first, so one clip bears the name; of two rows for one state, the
        // later wins.
        std::erase_if(clips, [&](const Clip& clip) { return clip.name == own.name; });
        clips.push_back(std::move(own));
    }
    controller.clips = std::move(clips);
    return controller;
}

}  // namespace ZQ
