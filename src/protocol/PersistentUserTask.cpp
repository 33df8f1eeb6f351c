/*
 * Keeps a record on the device of the missions whose visits were made, and a timer for each
 * mission on offer. The static methods work on the one stored record, DB(), and those that change
 * its lists save it afterwards. ViewCache starts and renews the timers; IsViewTaskTimeStamp then
 * tells whether a mission is shown or in its hidden phase. The lengths of the phases come from the
 * mission's table row, in minutes, while the stored times are in seconds.
 */
#include "protocol/PersistentUserTask.h"

#include <algorithm>

#include "frame/Application.h"
#include "frame/time/GameTime.h"
#include "master/IMasterDataManager.h"
#include "master/MissionRows.h"

namespace ZQ {

using GameEngine::GameTime;

DESCRIBE(TaskViewTimer, MTaskId, ViewServerTimeAt, RetryTimeAt)
DESCRIBE(PersistentUserTask, ApplicationVersion, decoMTaskIds, visitNpcRoomMTaskIds, userViewTask)

static Row<MTask> TaskRow(int mTaskId) { return Lumeria::IMaster::IMasterDataManager::Get<MTask>(mTaskId); }

static std::int64_t Minutes(std::int64_t count) { return count * 60; }

TaskViewTimer& TaskViewTimer::Register(int mTaskId) {
    MTaskId = mTaskId;
    UpdateTimer();
    return *this;
}

void TaskViewTimer::UpdateTimer() {
    ViewServerTimeAt = GameTime::Timestamp();
    // With 30 minutes to destroy and 60 to retry, a mission offered at 1000 has its RetryTimeAt at
    // 1000 + 1800 + 3600 = 6400. Without a row the old RetryTimeAt stays.
    if (const auto row = TaskRow(MTaskId))
        RetryTimeAt = ViewServerTimeAt + Minutes(row->destroy_minutes) + Minutes(row->retry_minutes);
}

bool TaskViewTimer::IsView() const {
    const auto row = TaskRow(MTaskId);
    if (!row) return false;
    // A mission without a time to destroy is never hidden.
    if (row->destroy_minutes <= 0) return true;
    const std::int64_t now = GameTime::Timestamp();
    // Both comparisons are strict: in the example of 1000 and 6400 the mission is hidden from 2800
    // up to and including 6400, and shown again at 6401.
    return now < ViewServerTimeAt + Minutes(row->destroy_minutes) || now > RetryTimeAt;
}

void PersistentUserTask::CheckApplicationVersion() {
    const std::string& running = engine::The<Application>().version;
    if (DB().ApplicationVersion == running) return;
    // An empty version means that the record was never stamped, so it is stamped without being
    // dropped.
    if (!DB().ApplicationVersion.empty()) Delete();
    DB().ApplicationVersion = running;
}

static bool Holds(const std::vector<int>& ids, int id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

bool PersistentUserTask::IsDecoClear(int mTaskId) { return Holds(DB().decoMTaskIds, mTaskId); }
bool PersistentUserTask::IsVisitNpcRoomClear(int mTaskId) { return Holds(DB().visitNpcRoomMTaskIds, mTaskId); }

bool PersistentUserTask::DecoAdds(const std::vector<int>& mTaskIds) {
    auto& ids = DB().decoMTaskIds;
    // Ids may be added twice. Holds answers the same for them, and InfoReset erases every copy.
    ids.insert(ids.end(), mTaskIds.begin(), mTaskIds.end());
    return Save();
}

bool PersistentUserTask::VisitNpcRoomAdds(const std::vector<int>& mTaskIds) {
    auto& ids = DB().visitNpcRoomMTaskIds;
    ids.insert(ids.end(), mTaskIds.begin(), mTaskIds.end());
    return Save();
}

bool PersistentUserTask::InfoReset(const std::vector<int>& mTaskIds) {
    const auto listed = [&](int id) { return Holds(mTaskIds, id); };
    std::erase_if(DB().decoMTaskIds, listed);
    std::erase_if(DB().visitNpcRoomMTaskIds, listed);
    return Save();
}

// The pointer leads into userViewTask, so it must not be kept across a change of that list.
static const TaskViewTimer* Timer(const PersistentUserTask& record, int mTaskId) {
    for (auto& timer : record.userViewTask)
        if (timer.MTaskId == mTaskId) return &timer;
    return nullptr;
}

void PersistentUserTask::ViewCache(const std::vector<int>& mTaskIds) {
    auto& timers = DB().userViewTask;
    bool changed = false;
    for (int id : mTaskIds) {
        const auto known =
            std::find_if(timers.begin(), timers.end(), [id](auto& timer) { return timer.MTaskId == id; });
        if (known == timers.end())
            timers.push_back(TaskViewTimer().Register(id));
        else if (!TaskRow(id))
            timers.erase(known);
        else if (known->IsView())
            known->UpdateTimer();
        else
            continue;
        changed = true;
    }
    if (changed) Save();
}

bool PersistentUserTask::IsViewTaskTimeStamp(int mTaskId) {
    const auto* timer = Timer(DB(), mTaskId);
    return !timer || timer->IsView();
}

std::int64_t PersistentUserTask::GetRetryTime(int mTaskId) const {
    const auto* timer = Timer(*this, mTaskId);
    return timer ? timer->RetryTimeAt : 0;
}

std::int64_t PersistentUserTask::GetViewTime(int mTaskId) const {
    const auto* timer = Timer(*this, mTaskId);
    return timer ? timer->ViewServerTimeAt : 0;
}

}  // namespace ZQ
