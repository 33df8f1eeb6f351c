/*
 * Turns the player's state into one observable count per badge, which Badge uses to show or hide
 * its node. A model update recounts and sets a timer for the next production to end. When that
 * fires, both steps run again, so marks can appear without a new answer from the server.
 */
#include "ui/notices/Badge.h"

#include "engine/core/Loop.h"
#include "frame/log/GDebug.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "protocol/GameModel.h"

namespace ZQ {

DESCRIBE_ENUM(EBadge, ProductionFinishedCooking, ProductionFinishedCraft, ProductionFinishedCostume, Divination,
              Mission, Present, Trophy, Information, ManufactureFinished)
DESCRIBE_LAYOUT(Badge, Nuvo::UI::UIComponent, FIELDS(badge), ACTIONS())

namespace {
// Kept apart from the broadcaster, so a feature can register without creating it. A second counter
// for the same badge replaces the first.
struct Counters {
    std::map<EBadge, std::function<int()>> of;
};
// Turns remaining time into seconds: 50,000,000 ticks are 5 seconds.
constexpr double TicksPerSecond = 1e7;
}  // namespace

void BadgeBroadcaster::Register(EBadge badge, std::function<int()> count) {
    engine::The<Counters>().of[badge] = std::move(count);
}

BadgeBroadcaster::BadgeBroadcaster() {
    GDebug::Important.Log("BadgeBroadcaster.init");
    API::ZQGameModel::OnUpdateInfo().Connect(scope, [this](auto&) {
        Check();
        WatchProduction();
    });
    // The connection hears only later updates, so what is already known is counted here.
    Check();
    WatchProduction();
}

static const API::ZQUpdateInformation* State() {
    auto* model = API::ZQGameModel::GetInstance();
    return model ? model->UpdateInfo.get() : nullptr;
}

void BadgeBroadcaster::Check() {
    const auto frame = engine::The<engine::Clock>().Frame();
    // Counts at most once per frame. State is tested first, so a call without a model does not use
    // up the frame.
    if (!State() || std::exchange(lastCheckFrame, frame) == frame) return;
    GDebug::Important.Log("BadgeBroadcaster.checkBadges()");
    CountProductions();
    counts[EBadge::Present].Set(State()->PlayerPresent.empty() ? 0 : 1);
    const auto& system = API::ZQGameModel::GetInstance()->SystemInfo;
    const auto opened = PersistentUserBadgeInfo::DB().information.LastNotificationAt;
    counts[EBadge::Information].Set(system && system->LastNotificationAt > opened ? 1 : 0);
    // Registered counters come last, so one for a badge set above would override that value.
    for (auto& [badge, count] : engine::The<Counters>().of) counts[badge].Set(count());
}

void BadgeBroadcaster::CountProductions() {
    std::map<EBadge, int> finished;
    for (auto& production : State()->PlayerProductionInfo) {
        if (!production->IsFinished()) continue;
        const auto type = production->Type();
        if (type == EProductionType::Costume) ++finished[EBadge::ProductionFinishedCostume];
        if (type == EProductionType::Material) ++finished[EBadge::ManufactureFinished];
        if (type != EProductionType::Goods) continue;
        const bool cooked = production->Category == EProductionCategory::Cooking;
        ++finished[cooked ? EBadge::ProductionFinishedCooking : EBadge::ProductionFinishedCraft];
    }
    // Goes through all four badges, not just those found: a missing entry reads as 0, which clears
    // a mark once its last production is gone.
    for (auto badge : {EBadge::ProductionFinishedCooking, EBadge::ProductionFinishedCostume,
                       EBadge::ProductionFinishedCraft, EBadge::ManufactureFinished})
        counts[badge].Set(finished[badge]);
    GDebug::Important.LogFormat("badge check: {0}, {1}, {2}, {3}", finished[EBadge::ProductionFinishedCooking],
                                finished[EBadge::ProductionFinishedCostume], finished[EBadge::ProductionFinishedCraft],
                                finished[EBadge::ManufactureFinished]);
}

// A second after the next production ends.
void BadgeBroadcaster::WatchProduction() {
    GDebug::Important.Log("BadgeBroadcaster.watchProduction()");
    // Drops the earlier timer, so that at most one is pending.
    watch.Disconnect();
    if (!State()) return;
    std::optional<std::int64_t> nearest;
    // Negative times are passed over. With -1, 30,000,000 and 80,000,000 ticks left, the nearest
    // is 3 seconds away and the timer runs for 4.
    for (auto& production : State()->PlayerProductionInfo)
        if (const auto left = production->RemainingTime(); left >= 0 && (!nearest || left < *nearest)) nearest = left;
    if (nearest)
        watch = engine::After(scope, double(*nearest) / TicksPerSecond + 1, [this] {
            Check();
            WatchProduction();
        });
}

void Badge::OnCreate() {
    BadgeBroadcaster::Instance().Count(badge).Observe(*this, [this](int count) { node->SetActive(count > 0); });
}

}  // namespace ZQ
