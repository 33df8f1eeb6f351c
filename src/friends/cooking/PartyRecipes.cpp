/*
 * Answers small questions about box contents and end times, the latter by the game's clock.
 * CountDownTo writes its label at once and leaves the later writes to a timer, all in the form
 * that TimeText gives.
 */
#include "friends/cooking/PartyRecipes.h"

#include "frame/time/DOUtility.h"
#include "master/Localized.h"

namespace ZQ::PairCooking {

using GameEngine::GameTime;

// Type and id must both match. The first such entry decides, and counts of several are not added
// up.
int CountIn(const Records<PlayerShareBoxInfo>& box, EResourceType type, int id) {
    for (auto& item : box)
        if (item->ResType == int(type) && item->MId == id) return item->Count;
    return 0;
}

// The end itself counts as over: with endAt 100 this is true from 100 on.
bool IsOver(std::int64_t endAt) { return GameTime::Timestamp() >= endAt; }

std::string TimeText(std::int64_t seconds, const char* patternKey) {
    return engine::Format("{0:" + Localized(patternKey) + "}", engine::TimeSpan{double(seconds)});
}

engine::Tween CountDownTo(Ref<engine::Label> label, std::int64_t endAt, const char* patternKey) {
    // The key is captured as a bare pointer, so its text must outlive the timer, as a string
    // literal does.
    const auto write = [label, patternKey](std::int64_t seconds) { label->text = TimeText(seconds, patternKey); };
    // Without the lower bound, an end at 100 read at 130 would be written as -30 seconds.
    write(std::max<std::int64_t>(0, endAt - GameTime::Timestamp()));
    return Nuvo::VZ::TweenUtility::DOUtility::DOEndTimer(*label, endAt, write);
}

}  // namespace ZQ::PairCooking
