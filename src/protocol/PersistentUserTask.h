// What this device remembers of missions: which visits were made for them, and until when some are hidden.
#pragma once
#include <cstdint>
#include <vector>

#include "frame/records/SJson.h"

namespace ZQ {

// A mission that the player has not taken is offered for some time, then hidden for a while.
struct TaskViewTimer {
    int MTaskId = 0;
    std::int64_t ViewServerTimeAt = 0;  // when it was last offered
    std::int64_t RetryTimeAt = 0;       // when it is offered again
    DESCRIBED

    TaskViewTimer& Register(int mTaskId);
    void UpdateTimer();  // the time of offering begins anew
    bool IsView() const;
};

struct PersistentUserTask : SJson<PersistentUserTask> {
    std::string ApplicationVersion;
    std::vector<int> decoMTaskIds, visitNpcRoomMTaskIds;
    std::vector<TaskViewTimer> userViewTask;
    DESCRIBED

    // At the start of the game: a record of another version is dropped.
    static void CheckApplicationVersion();

    static bool IsDecoClear(int mTaskId);
    static bool DecoAdds(const std::vector<int>& mTaskIds);
    static bool IsVisitNpcRoomClear(int mTaskId);
    static bool VisitNpcRoomAdds(const std::vector<int>& mTaskIds);
    static bool InfoReset(const std::vector<int>& mTaskIds);

    // The missions of the list that the player sees now.
    static void ViewCache(const std::vector<int>& mTaskIds);
    static bool IsViewTaskTimeStamp(int mTaskId);  // true for one without a timer
    // 0 for one without a timer.
    std::int64_t GetRetryTime(int mTaskId) const;
    std::int64_t GetViewTime(int mTaskId) const;
};

}  // namespace ZQ
