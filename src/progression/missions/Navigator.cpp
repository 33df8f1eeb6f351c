/*
 * Colours and fills the navigator's face, and runs a countdown with a separate callback for its
 * end. ShowNavigator splits one colour over two images. Deadline pairs a tween that shows the
 * seconds with a delayed call, and Start and Stop handle both together, so neither outlives a
 * restart.
 */
#include "progression/missions/Navigator.h"

#include "content/ImagePathFactory.h"
#include "engine/core/Loop.h"
#include "frame/time/DOUtility.h"
#include "progression/missions/MissionUtility.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Mission {

void ShowNavigator(int mTaskCharacterId, const Ref<engine::Image>& face, const Ref<engine::Image>& back,
                   const Ref<engine::Image>& pattern) {
    Nuvo::UI::Utility::ImageUtility::LoadAsync(face, ImagePathFactory::GetMissionNaviCharacterIcon(mTaskCharacterId));
    const auto color = MissionUtility::GetMissionCharaIconBackImageColor(mTaskCharacterId);
    // The background is made opaque, and the alpha of the row's colour goes to the white pattern
    // instead.
    back->color = {color.r, color.g, color.b, 1};
    pattern->color = {1, 1, 1, color.a};
}

void Deadline::Start(const Component& owner, std::int64_t endAt, std::function<void(std::int64_t)> show,
                     std::function<void()> onOver) {
    // Ends an earlier run first; otherwise its count and its onOver would go on beside the new
    // ones.
    Stop();
    const std::int64_t left = endAt - GameEngine::GameTime::Timestamp();
    // Shown at once, with a past deadline as 0. This call has to come before `show` is moved into
    // the timer.
    show(std::max<std::int64_t>(left, 0));
    if (left < 0) return;
    count = Nuvo::VZ::TweenUtility::DOUtility::DOEndTimer(owner, endAt, std::move(show));
    // With 10 seconds left this fires after 11. At exactly 0 left it still fires, one second
    // later.
    over = engine::After(owner, double(left + 1), std::move(onOver));
}

void Deadline::Stop() {
    count.Kill();
    over.Disconnect();
}

}  // namespace ZQ::Mission
