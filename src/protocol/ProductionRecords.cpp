/*
 * Gives production records their table rows, remaining time and life in the held list. A new
 * production starts a watch in OnNewFromApi, which counts down to EndAt and reports the finish
 * through the DidFinishProduction hook. CompareNew moves later data into the same object, and
 * OnApiRemove ends the watch and tells OnClaimed. Slots of the shared kitchen have the same time
 * methods, but no watch of their own.
 */
#include "protocol/ProductionRecords.h"

#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "master/MasterDataManage.h"
#include "protocol/Cost.h"
#include "protocol/Countdown.h"
#include "protocol/Hooks.h"

using GameEngine::GameTime;

// One step is 100 nanoseconds, so 90 seconds are 900,000,000 steps. The countdowns divide by the
// same number to get seconds back.
constexpr std::int64_t TicksPerSecond = 10'000'000;
static std::int64_t TicksUntil(std::int64_t timestamp) {
    return ZQ::Cost::Utility::SecondsUntil(timestamp) * TicksPerSecond;
}

DESCRIBE(PlayerShareCookingInfo, ID, FriendIdInt, FriendId, FriendName, ProfilePhoto, MId, MPartyRecipeId, Count,
         GetExp, GetFriendLovingPoint, MSkillId, GetSkillPoint, EndAt, ShareUUid)
DESCRIBE(PlayerMaterialProductionLimitInfo, MMaterialId, Count)

namespace ZQ {

DESCRIBE(PlayerProductionInfo, ID, FriendId, FriendName, ProfilePhoto, MId, MRoleId, Count, IsSpecial,
         IsTogetherCooking, MCostumeRecipeId, MGoodsRecipeId, MPartyRecipeId, MMaterialId, ShareUUid, GetExp,
         GetFriendLovingPoint, MSkillId, GetSkillPoint, Category, CreatedAt, EndAt)

PlayerProductionInfo::~PlayerProductionInfo() {
    // WatchEnd works with a plain pointer to this record, so it must not run on after the record
    // is gone.
    if (watch) watch->Cancel();
}

// ---- what it makes ----

EProductionType PlayerProductionInfo::Type() const {
    // The first id that isn't 0 decides, in this order. MPartyRecipeId is not looked at. With none
    // of the three set, the fault is logged and Exp gives 0.
    if (MCostumeRecipeId) return EProductionType::Costume;
    if (MGoodsRecipeId) return EProductionType::Goods;
    if (MMaterialId) return EProductionType::Material;
    GDebug::Error.LogFormat("Unknown production type! Production id: {0}", ID);
    return EProductionType::None;
}

int PlayerProductionInfo::Exp() const {
    auto exp = [](const auto& row) { return row ? row->get_exp : 0; };
    switch (Type()) {
        case EProductionType::Costume:
            return exp(MCostumeRecipe());
        case EProductionType::Goods:
            return exp(MGoodsRecipe());
        case EProductionType::Material:
            return exp(MMaterial());
        default:
            return 0;
    }
}

template <class T>
static Row<T> RowOf(int id, std::string_view complaint, int production) {
    // An id of 0 is only logged; the look-up still follows. The accessors below are meant for
    // callers that have checked the kind first, as Exp does through Type.
    if (id == 0) GDebug::Error.LogFormat("{0}{1}", complaint, production);
    return MasterDataManage::Get<T>(id);
}

Row<ZQ::MCostumeRecipe> PlayerProductionInfo::MCostumeRecipe() const {
    return RowOf<ZQ::MCostumeRecipe>(MCostumeRecipeId,
                                     "Calld MCostumeRecipe on an inapplicable PlayerProductionInf: ", ID);
}
Row<ZQ::MGoodsRecipe> PlayerProductionInfo::MGoodsRecipe() const {
    return RowOf<ZQ::MGoodsRecipe>(MGoodsRecipeId,
                                   "Called MGoodsRecipe on an inapplicable PlayerProductionInfo!: ", ID);
}
Row<ZQ::MMaterial> PlayerProductionInfo::MMaterial() const {
    return RowOf<ZQ::MMaterial>(MMaterialId, "Called MMaterial on an inapplicable PlayerProductionInfo!: ", ID);
}
Row<ZQ::MPartyRecipe> PlayerProductionInfo::MPartyRecipe() const {
    return RowOf<ZQ::MPartyRecipe>(MPartyRecipeId,
                                   "Called MPartyRecipe on an inapplicable PlayerProductionInfo!: ", ID);
}

Row<ZQ::MRecipe> PlayerProductionInfo::MRecipe() const {
    // Two look-ups: the costume's or goods' own recipe row names the general recipe in
    // m_recipe_id. A missing first row gives null.
    auto recipe = [](const auto& row) { return row ? MasterDataManage::Get<ZQ::MRecipe>(row->m_recipe_id) : nullptr; };
    // Testing the id first keeps the accessor from logging a complaint about a production of the
    // other kind.
    if (MCostumeRecipeId >= 1) return recipe(MCostumeRecipe());
    if (MGoodsRecipeId >= 1) return recipe(MGoodsRecipe());
    GDebug::Error.LogFormat("MRecipe() called on invalid Production info: {0}", ID);
    return nullptr;
}

// ---- its time ----

DateTime PlayerProductionInfo::EndAtDateTime() const { return GameTime::TimestampToDateTime(EndAt); }
std::int64_t PlayerProductionInfo::RemainingTime() const { return TicksUntil(EndAt); }
int PlayerProductionInfo::CurrentFinishCost() const { return Cost::Time::Utility::CostFromEndAtTime(EndAt); }
Task<> PlayerProductionInfo::ObservableFinishCost(std::function<void(int)> show) const {
    return Cost::Time::Utility::ObservableCost(EndAt, std::move(show));
}
Task<> PlayerProductionInfo::RemainingTimeDisplay(std::function<void(const std::string&)> show) {
    // The shared pointer keeps the record alive while a display counts. It also means that the
    // record must be owned by a shared_ptr when this is called, or shared_from_this throws.
    return CountDown([self = shared_from_this()] { return self->RemainingTime() / TicksPerSecond; }, std::move(show),
                     "00:00:00");
}

// ---- its life in the held list ----

// It may be told in the middle of an answer, which no listener's fault must cost.
static void ReportFinish(std::shared_ptr<PlayerProductionInfo> production) {
    engine::Guarded("a finished production", Run::Current().scope.state,
                    [&] { engine::The<ProtocolHooks>().DidFinishProduction(production); });
}

// Takes a plain pointer on purpose: the record owns the watch, so a shared pointer in here would
// make the two keep each other alive.
Task<> PlayerProductionInfo::WatchEnd(PlayerProductionInfo* self) {
    // The inner countdown is a task of its own. Its owner's destructor cancels it, so that
    // cancelling the watch doesn't leave it running with a pointer to the record.
    struct Counting {
        Task<> task;
        ~Counting() { task.Cancel(); }  // it ends with the watch
    } counting{CountDown([self] { return self->RemainingTime() / TicksPerSecond; }, [](auto&) {}, "")};
    co_await counting.task;
    // With the watch empty, an OnApiRemove set off by the report doesn't report the finish a
    // second time.
    self->watch.reset();  // whoever is told may claim it at once
    ReportFinish(self->shared_from_this());
}

void PlayerProductionInfo::OnNewFromApi() {
    // Must stand before the watch is started: the countdown then belongs to the run, not to
    // whatever scope the answer happened to arrive in.
    engine::InScope run(Run::Current().scope);
    watch = WatchEnd(this);
}

// Only the fields below are taken over; the rest, such as Count and the friend's data, keep their
// values. The watch isn't restarted: its countdown reads EndAt through RemainingTime, so it works
// with the new end.
void PlayerProductionInfo::CompareNew(const PlayerProductionInfo& newItem) {
    MId = newItem.MId;
    MCostumeRecipeId = newItem.MCostumeRecipeId;
    MGoodsRecipeId = newItem.MGoodsRecipeId;
    MMaterialId = newItem.MMaterialId;
    Category = newItem.Category;
    CreatedAt = newItem.CreatedAt;
    EndAt = newItem.EndAt;
}

void PlayerProductionInfo::OnApiRemove() {
    // A watch that still runs means that the finish hasn't been told yet, as when the production
    // leaves the list before its end by this device's clock. It is told here instead, before
    // OnClaimed.
    if (watch && !watch->Done()) {
        watch->Cancel();
        ReportFinish(shared_from_this());
    }
    OnClaimed.Emit(*this);
}

}  // namespace ZQ

// ---- the shared kitchen ----

DateTime PlayerShareCookingInfo::EndAtDateTime() const { return GameTime::TimestampToDateTime(EndAt); }
std::int64_t PlayerShareCookingInfo::RemainingTime() const { return TicksUntil(EndAt); }
Task<> PlayerShareCookingInfo::ObservableFinishCost(std::function<void(int)> show) const {
    return ZQ::Cost::Time::Utility::ObservableCost(EndAt, std::move(show));
}
ZQ::Row<ZQ::MPartyRecipe> PlayerShareCookingInfo::MPartyRecipe() const {
    if (MPartyRecipeId == 0)
        GDebug::Error.LogFormat("Called MPartyRecipe on an inapplicable PlayerShareCookingInfo!: {0}", MPartyRecipeId);
    return MasterDataManage::Get<ZQ::MPartyRecipe>(MPartyRecipeId);
}
Task<> PlayerShareCookingInfo::RemainingTimeDisplay(std::function<void(const std::string&)> show) {
    // Holds the slot alive while it is displayed, as for a production; only the closing text
    // differs.
    return CountDown([self = shared_from_this()] { return self->RemainingTime() / TicksPerSecond; }, std::move(show),
                     "できたよ!");
}
