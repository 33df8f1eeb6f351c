/*
 * Works out the rewards of a mission before and after it is finished. Promised, Foremost and
 * IsNotGetReward read the mission's own reward and bonus rows, where a bonus counts only within
 * its term. Granted reads the last server answer instead and, if the client setting allows, passes
 * it through SplitEventItems, which compares it with those same rows. The icons it returns can go
 * to ReadStory, which picks a story from them, reports it as read, plays it and shows what that
 * brought.
 */
#include "progression/missions/MissionRewards.h"

#include <algorithm>

#include "content/PlayerState.h"
#include "content/ResUpperLimit.h"
#include "frame/log/GDebug.h"
#include "master/EventRows.h"
#include "master/IConfig.h"
#include "master/MasterDataManage.h"
#include "master/StoryRows.h"
#include "progression/Hooks.h"
#include "progression/missions/PlayerFacts.h"
#include "protocol/GameModel.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"
#include "story/StoryController.h"
#include "ui/application/AppSettingController.h"
#include "ui/hub/Hub.h"
#include "ui/panels/InputGuard.h"
#include "ui/resources/RewardDialog.h"
#include "ui/scenes/QuietMoment.h"

namespace ZQ::Mission::MissionRewards {

static ResIcon::Data IconOf(const MGroupedResource& row) {
    return std::make_shared<ResIconData>(row.res_type, row.res_id, row.res_amount);
}

static bool IsSame(const MGroupedResource& row, EResourceType type, int id) {
    return row.res_type == type && row.res_id == id;
}

// Adds up the bonuses of one kind that are in term at `now`. The time is passed in because the
// callers take it from different clocks.
static int BonusOn(const TaskInfo& task, EResourceType type, int id, DateTime now) {
    int amount = 0;
    for (auto& bonus : task.mTaskBonusRewardList)
        if (IsSame(*bonus, type, id) && TimeUtility::IsRange(bonus->start_at, bonus->end_at, now))
            amount += bonus->res_amount;
    return amount;
}

// A single bonus keeps an icon of its own; of several, those of a reward's kind are added to it.
Icons Promised(const TaskInfo& task) {
    Icons icons;
    for (auto& reward : task.mTaskRewardList) icons.push_back(IconOf(*reward));
    // Fixed before bonuses are appended, so a bonus is merged into a reward but not into the icon
    // of another bonus. With a reward of 10 A and bonuses of 5 A and 3 B, the icons are 15 A and 3
    // B.
    const std::size_t rewards = icons.size();
    for (auto& bonus : task.mTaskBonusRewardList) {
        if (!TimeUtility::IsRange(bonus->start_at, bonus->end_at)) {
            GDebug::Error.LogFormat("out of term ...so..skip.... : {0}", bonus->res_id);
            continue;
        }
        bool isMerged = false;
        for (std::size_t i = 0; i < rewards && task.mTaskBonusRewardList.size() > 1; ++i) {
            if (!IsSame(*bonus, icons[i]->mType, icons[i]->mId)) continue;
            icons[i]->amount += bonus->res_amount;
            isMerged = true;
        }
        if (!isMerged) icons.push_back(IconOf(*bonus));
    }
    return icons;
}

// An important bonus in term goes before an important reward, and within a list the first one
// wins. The result is a new object that the caller may change.
ResIcon::Data Foremost(const TaskInfo& task) {
    for (auto& bonus : task.mTaskBonusRewardList)
        if (bonus->is_important && TimeUtility::IsRange(bonus->start_at, bonus->end_at)) return IconOf(*bonus);
    for (auto& reward : task.mTaskRewardList)
        if (reward->is_important) return IconOf(*reward);
    return nullptr;
}

bool IsNotGetReward(const TaskInfo& task) {
    return std::ranges::any_of(task.mTaskRewardList, [&](auto& reward) {
        const int bonus = BonusOn(task, reward->res_type, reward->res_id, GameEngine::GameTime::Utc::Now());
        // Reward and bonus are tested as one sum: 10 with a bonus of 5 must fit as 15. A single
        // kind that does not fit is enough.
        return !ResUpperLimit::Check(reward->res_type, reward->res_id, reward->res_amount + bonus);
    });
}

// What came as it was named; cards, also those that were turned into something; what the rest was turned into; stories.
Icons Granted(const TaskInfo& task) {
    // This is the answer to the last request, so call Granted before another one is sent.
    const auto& answer = *API::ZQGameModel::GetInstance()->ApiInfo;
    Icons plain, cards, turned;
    for (auto& change : answer.ResourceChange) {
        // A converted card stays under its original type and amount, while other converted items
        // appear as what they became.
        if (change->IsChange && change->GetResType != int(EResourceType::IllustCard))
            turned.push_back(
                std::make_shared<ResIconData>(change->ChangeResType, change->ChangeResId, change->ChangeAmount));
        else
            (change->IsChange ? cards : plain)
                .push_back(std::make_shared<ResIconData>(change->GetResType, change->GetResId, change->GetAmount));
    }
    plain.insert(plain.end(), cards.begin(), cards.end());
    plain.insert(plain.end(), turned.begin(), turned.end());
    for (const int story : answer.RealRewardStories)
        plain.push_back(std::make_shared<ResIconData>(EResourceType::Story, story, 0));
    return ClientConfig("IsTaskRewardEventItemSpliter").ToBool(true) ? SplitEventItems(task, plain) : plain;
}

Icons SplitEventItems(const TaskInfo& task, const Icons& granted) {
    constexpr auto EventItem = EResourceType::EventItem;
    const DateTime now = API::ZQGameModel::GetInstance()->SystemInfo->CurrentDateTime();
    Icons icons;
    std::ranges::copy_if(granted, std::back_inserter(icons), [](auto& icon) { return icon->mType != EventItem; });
    for (auto& item : MasterDataManage::GetList<MEventItem>()) {
        // The amount the mission itself accounts for, bonuses and rewards together. One `now`
        // serves the whole pass, so a bonus cannot run out halfway.
        int expected = BonusOn(task, EventItem, item->id, now);
        for (auto& reward : task.mTaskRewardList)
            if (IsSame(*reward, EventItem, item->id)) expected += reward->res_amount;
        for (auto& icon : granted) {
            if (icon->mType != EventItem || icon->mId != item->id) continue;
            GDebug::LogFormat("API戻りにイベントポイントあり = {0}", icon->amount);
            const int extra = icon->amount - expected;
            // Nothing to split when no surplus came, or when the mission promised none of this
            // item. With 10 expected, 15 granted become 10 and 5, 10 stay 10, and with 0 expected,
            // 15 stay whole.
            if (extra < 1 || expected < 1) {
                icons.push_back(icon);
                continue;
            }
            GDebug::LogFormat("差分があるので２つに分ける {0}/{1}", item->id, extra);
            for (const int amount : {expected, extra})
                icons.push_back(std::make_shared<ResIconData>(EventItem, item->id, amount));
        }
    }
    return icons;
}

// Stories without a row, or that need no reading, are passed over. 0 means that there is none.
static int StoryToRead(const Icons& granted) {
    for (auto& icon : granted) {
        if (icon->mType != EResourceType::Story) continue;
        if (const auto row = MasterDataManage::Get<MStory>(icon->mId); row && row->is_need_read_story) return row->id;
    }
    return 0;
}

Task<> ReadStory(Icons granted) {
    const int story = StoryToRead(granted);
    if (story == 0) co_return;
    GDebug::LogFormat("再生するストーリー : {0}", story);
    // Taken before the request and the playback, so the later steps follow what was true at the
    // start. A story read before is played again, without a request or a reward dialog.
    const bool isNew = !HasReadStory(story);
    RewardDialog::Rewards rewards;
    if (isNew) {
        // Input is held back just for the request: the guard ends with this block, before the
        // story plays. If the request fails, the story is not played.
        const InputGuard guard;
        if (co_await API::Send<API::StoryReadFinishApi>(story) != API::EResponseStatus::OK) co_return;
        // Copied now and kept across the playback, since the dialog comes after it.
        rewards = RewardDialogData().ResRewardList;
    }
    co_await Story::StoryController::PlayTask(story);
    engine::The<HubHooks>().setPanelActive(true);
    if (!isNew) co_return;
    // When the hook returns true, the move to the download takes the place of the reward dialog.
    if (engine::The<ProgressionHooks>().onEndStory()) co_return AppSettingController::ToInDownload();
    co_await engine::Until(QuietMoment::IsNow);
    // Capturing by reference works because the coroutine, and `rewards` with it, stays alive while
    // it waits for `closed`.
    co_await engine::FromCallback([&](engine::Callback<> closed) { RewardDialog::Show(rewards, closed); });
}

}  // namespace ZQ::Mission::MissionRewards
