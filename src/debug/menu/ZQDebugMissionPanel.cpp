/*
 * Lists missions that have a view condition and, on a press, clears what that condition depends
 * on. Chain first walks the conditions and gathers the uncleared missions in working order,
 * without sending anything. CompleteChain then adds experience if one of them needs a higher rank,
 * and passes them one by one to Complete. The chosen mission is where the walk starts and is not
 * itself put in the list, unless a circle leads back to it.
 */
#include "debug/menu/ZQDebugMissionPanel.h"

#include <charconv>

#include "content/OtherLookups.h"
#include "content/PlayerState.h"
#include "debug/TestRequests.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/PlayerRows.h"
#include "master/RowsBy.h"
#include "progression/missions/MissionUtility.h"
#include "story/StoryUtility.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;
using Mission::MissionUtility;

DESCRIBE_LAYOUT(ZQDebugMissionPanel, Nuvo::UI::UIComponent, FIELDS(list, mInputField), ACTIONS(Set))

namespace {

// The missions that a view condition depends on and that are not cleared. Each is looked at once, so a circle ends.
class Chain {
  public:
    // An unknown condition is logged and leaves the list empty, so there is then nothing to send.
    explicit Chain(int conditionId) {
        GDebug::LogFormat("view_m_task_condition_id {0}", conditionId);
        if (const auto condition = IMasterDataManager::Get<MTaskCondition>(conditionId))
            Follow(*condition);
        else
            GDebug::Error.LogFormat("mTaskCondition Error : {0}", conditionId);
    }

    // All the experience from the first rank up to the one that they need; 0 when the player has that.
    std::int64_t RankExp() const {
        const int needed = NeededRank();
        std::int64_t exp = 0;
        // Rows below the needed rank count, since each holds the price of leaving its rank. For
        // rank 4, with 100, 150 and 200 for ranks 1 to 3, the sum is 450. A needed rank of 0
        // matches no row when ranks begin at 1.
        for (auto& row : IMasterDataManager::GetList<MPlayerRank>())
            if (row->rank < needed) exp += row->exp;
        return exp;
    }

    std::vector<int> mRequestMissionList;  // each after those that it depends on

  private:
    void Follow(const MTaskCondition& condition) {
        // The arguments are taken as mission ids; 0 and below are skipped. An id is marked as seen
        // before it is followed, which is what stops the recursion in a circle.
        for (const int id : CsvClassExtensions::Args(condition))
            if (id > 0 && seen.insert(id).second) mCheckAddRequestTask(id);
    }

    void mCheckAddRequestTask(int mTaskId) {
        // Goes down before this mission is added, so if A needs B and B needs C, the list becomes
        // C, B, A. A cleared mission is left out, but what lies below it is still searched.
        mSetTask(mTaskId);
        if (MissionUtility::IsClear({mTaskId})) return;
        GDebug::LogFormat("Clear Task Id {0}", mTaskId);
        mRequestMissionList.push_back(mTaskId);
    }

    void mSetTask(int mTaskId) {
        using enum ETaskConditionType;
        const auto task = IMasterDataManager::Get<MTask>(mTaskId);
        if (!task) return GDebug::Error.LogFormat("Null MTask id {0}", mTaskId);
        const auto view = IMasterDataManager::Get<MTaskCondition>(task->view_m_task_condition_id);
        if (!view) return GDebug::Error.LogFormat("Null MTaskCondition id {0}", task->view_m_task_condition_id);
        // Only these three types lead further; any other type ends this branch.
        if (const auto type = view->condition_type; type == PlayerRank || type == ClearTask || type == ReadStory)
            Follow(*view);
    }

    // Reads the play conditions, whereas the walk went by the view conditions. The highest rank is
    // enough for all: needs of 5 and 8 give 8. Ranks that the player already has do not count.
    int NeededRank() const {
        int rank = 0;
        for (const int id : mRequestMissionList) {
            const auto task = IMasterDataManager::Get<MTask>(id);
            // One mission without a row makes the whole answer 0, so no experience is added.
            if (!task) return GDebug::Error.LogFormat("Error mTaskId {0} `", id), 0;
            const auto play = IMasterDataManager::Get<MTaskCondition>(task->play_m_task_condition_id);
            if (!play)
                GDebug::LogFormat("mTaskCondition Error : {0}", task->play_m_task_condition_id);
            else if (play->condition_type == ETaskConditionType::PlayerRank && play->arg1 > PlayerProfile().Rank)
                rank = std::max(rank, play->arg1);
        }
        return rank;
    }

    std::set<int> seen;
};

}  // namespace

void ZQDebugMissionPanel::Set() {
    list->Clear();
    const std::string& text = mInputField->Text();
    int wanted = 0;
    const auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), wanted);
    // The whole text must be a number. For "12a" the parser stops early with 12 already stored, so
    // `wanted` is reset; that, like an empty field, lists all missions.
    if (fault != std::errc() || end != text.data() + text.size()) {
        GDebug::Log("入力された値が不正です");
        wanted = 0;
    }
    // Missions without a view condition are left out, even when their id is typed, for there would
    // be no chain to follow.
    const auto fits = [wanted](const MTask& task) {
        return task.view_m_task_condition_id > 0 && (wanted < 1 || task.id == wanted);
    };
    for (auto& task : RowsById<MTask>(fits))
        list->Add(engine::Format("ID : {0}\n{1}", task->id, Localized(task->name)),
                  [this, task] { Go(CompleteChain(task)); });
}

Task<> ZQDebugMissionPanel::CompleteChain(Row<MTask> mission) {
    // The query goes first so that IsClear, here and in Chain, can judge by fresh states. The
    // notice does not end the method, and a failed query only skips the notice.
    if (co_await API::Send<API::MissionApi::QueryList>() == API::EResponseStatus::OK &&
        MissionUtility::IsClear({mission->id}))
        DialogController::Simple::Show("クリア済みのミッションです！");
    const Chain chain(mission->view_m_task_condition_id);
    // Experience goes before the missions, because their play conditions may ask for the rank.
    if (const auto exp = chain.RankExp(); exp > 0) {
        GDebug::Log("Rankup");
        co_await API::Send<APIDebug::DebugAddPlayerExp>(exp);
    }
    // Each is awaited before the next begins, since later missions depend on earlier ones.
    for (const int id : chain.mRequestMissionList) co_await Complete(id);
}

// Requests the mission, completes it and then collects its reward, in that order. The answers are
// not looked at, so a refused step does not hold up those after it.
Task<> ZQDebugMissionPanel::Complete(int mTaskId) {
    GDebug::LogFormat("Task {0}", mTaskId);
    co_await API::Send<API::MissionApi::Request>(mTaskId);
    co_await API::Send<APIDebug::DebugCompleteTask>(mTaskId);
    co_await API::Send<API::MissionApi::GetReward>(mTaskId);
    const auto task = IMasterDataManager::Get<MTask>(mTaskId);
    if (!task) co_return;
    for (auto& reward : RowsBy<MTaskRewards>(task->m_task_rewards_group_id)) {
        // Only story rewards need more work: a mission further on may wait for the story to be
        // read.
        if (reward->res_type != EResourceType::Story) continue;
        GDebug::LogFormat("再生するストーリー : {0}", reward->res_id);
        const auto story = IMasterDataManager::Get<MStory>(reward->res_id);
        // Reports the story as read without playing it; one already read is not reported again.
        if (story && !Story::StoryUtility::IsRead(story)) co_await API::Send<API::StoryReadFinishApi>(story->id);
    }
}

}  // namespace ZQ
