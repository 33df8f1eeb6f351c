/*
 * Turns an event's step rows and the player's progress into a ladder of reward cells, and claims
 * the reward of the current step. StepLadder finds the steps that repeat, works out the total that
 * each one needs, and puts steps ahead first, then the loop, then those passed. Setup gives every
 * cell the same claim callback and hands them to the table, which EventRewardCell draws. A claim
 * that is paid, or that comes too late, ends in m_dialogRefresh.
 */
#include "gacha/events/EventRewardDialog.h"

#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "gacha/parts/Manners.h"
#include "master/RowsBy.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"

namespace ZQ::Event {

using Nuvo::UI::UIComponent;

DESCRIBE_LAYOUT(EventRewardCell, UIComponent,
                FIELDS(contentText, gaugeText, iconImage, resIcon, gaugeFill, clearMark, receiveButton),
                ACTIONS(OnClick))
DESCRIBE_LAYOUT(EventRewardDialog, UIComponent, FIELDS(m_descriptionTxt, m_tableView, m_totalGetCount), ACTIONS())

// ---- the ladder ----

namespace {

using Steps = std::vector<Row<MEventStep>>;

// The places of the steps that repeat; empty where the ladder just ends.
struct Loop {
    explicit Loop(const Steps& steps) {
        // Looks for the first step that leads back to itself or to an earlier one; -1 means
        // itself. Steps 1 to 4 with next steps 2, 3, 4, 3 give begin 2 and end 4; if step 4 had -1
        // instead, begin would be 3.
        for (int last = 0; last < int(steps.size()); ++last)
            for (int first = 0; first <= last; ++first) {
                const int next = steps[last]->next_step;
                if (next == -1 ? first != last : next != steps[first]->step) continue;
                begin = first;
                end = last + 1;
                return;
            }
    }
    // Also false for place -1, which stands for a step that was not found, and for every place
    // when there is no loop.
    bool Has(int place) const { return place >= begin && place < end; }
    int begin = 0, end = 0;
};

// The end is exclusive, so equal bounds give 0.
int Sum(const Steps& steps, int from, int to) {
    int sum = 0;
    for (int i = from; i < to; ++i) sum += steps[i]->requirement;
    return sum;
}

// The total at which the player's step of the loop began. The count of claims tells it exactly; without one, the lap
// that the total lies in is taken for the player's.
int GetNowLoopStepStartCount(const Steps& steps, Loop loop, int place, int noLoopTotalCount,
                             const EventStepInfo& info) {
    const int lap = Sum(steps, loop.begin, loop.end), before = Sum(steps, loop.begin, place);
    if (info.StepCount > 0) {
        // With requirements 10, 20, 30, 40, a loop over the last two and five claims, the player
        // is on place 3 in the second lap: (5 - 2) / 2 is 1 lap, and 30 + 70 + 30 gives 130. Fewer
        // claims than steps before the loop count as no lap.
        const int laps = std::max(0, info.StepCount - loop.begin) / (loop.end - loop.begin);
        return Sum(steps, 0, loop.begin) + laps * lap + before;
    }
    // In the same ladder a total of 115 lies 85 beyond the first 30, which is 15 into a lap of 70,
    // so place 3 begins at 115 + 30 - 15 = 130. A lap that needs nothing is kept away from the
    // modulo.
    const int beyond = info.TotalCount - noLoopTotalCount;
    return info.TotalCount + before - (lap > 0 ? beyond % lap : beyond);
}

}  // namespace

std::vector<EventRewardCellData> StepLadder(const MEvent& event, const EventStepInfo* stepInfo) {
    const Steps steps = Sorted(RowsBy<MEventStep>(event.m_event_step_group_id), &MEventStep::step);
    // Without progress from the server the player is taken to stand on step 1.
    const EventStepInfo info = stepInfo ? *stepInfo : EventStepInfo{.Step = 1};
    const Loop loop(steps);
    const int count = int(steps.size());

    std::vector<EventRewardCellData> ahead, lap, passed;
    int place = -1;
    for (int i = 0; i < count; ++i) {
        EventRewardCellData cell;
        cell.m_MData = steps[i];
        cell.IsTarget = steps[i]->step == info.Step;
        // Steps of the loop are not marked as got, because they come round again.
        cell.IsGet = !loop.Has(i) && steps[i]->step < info.Step;
        cell.HaveCount = info.TotalCount;
        // The total for a first pass: requirements 10, 20, 30 give 10, 30, 60. Loop steps may get
        // a later total below.
        cell.TargetCount = Sum(steps, 0, i + 1);
        cell.ItemId = event.m_event_item_id;
        if (cell.IsTarget) place = i;
        (loop.Has(i) ? lap : cell.IsGet ? passed : ahead).push_back(std::move(cell));
    }
    // Steps from the current one onwards come first, and those before it wait for the next lap. On
    // step 4 of a loop over 3 and 4, the order becomes 4, 3.
    std::ranges::stable_partition(lap, [&](auto& cell) { return cell.m_MData->step >= info.Step; });

    const int noLoopTotalCount = Sum(steps, 0, count) - Sum(steps, loop.begin, loop.end);
    // Until the player is in the loop, its steps keep the totals of the first pass. In the example
    // above the start of 130 gives step 4 a target of 170 and step 3, in the next lap, 200.
    if (loop.Has(place) && (info.StepCount > 0 || info.TotalCount >= noLoopTotalCount)) {
        int total = GetNowLoopStepStartCount(steps, loop, place, noLoopTotalCount, info);
        for (auto& cell : lap) cell.TargetCount = total += cell.m_MData->requirement;
    }
    for (auto* part : {&lap, &passed}) ahead.insert(ahead.end(), part->begin(), part->end());
    return ahead;
}

// ---- a step ----

void EventRewardCell::tableViewCell(int, const Nuvo::UI::CellData& cellData) {
    // The cast gives null for any other type of cell data and the next line reads it, so the table
    // must hold EventRewardCellData, as Setup provides.
    data = std::dynamic_pointer_cast<EventRewardCellData>(cellData);
    const MEventStep& step = *data->m_MData;
    const auto rewards = Sorted(RowsBy<MEventStepReward>(step.m_event_step_reward_group_id), &IMData::id);
    if (rewards.empty())
        GDebug::Error.LogFormat("List Empty MEventStepReward.group_id :{0}", step.m_event_step_reward_group_id);

    // A step's own picture comes before its rewards; without one, the reward with the lowest id
    // stands for them all.
    const bool showsReward = step.icon_path.empty() && !rewards.empty();
    Manners::Load(iconImage, step.icon_path);
    resIcon->node->SetActive(showsReward);
    if (showsReward) resIcon->Show(rewards[0]->res_type, rewards[0]->res_id, {.amount = rewards[0]->res_amount});
    contentText->text =
        Localized("EventRewardCellContent", ResName::Get(EResourceType::EventItem, data->ItemId), data->TargetCount);

    const bool isReached = data->HaveCount >= data->TargetCount;
    // Full once reached, so the gauge cannot run past its frame. A target of 0 counts as reached
    // and so is not divided by; 45 of 60 gives 0.75.
    const float share = data->IsGet || isReached ? 1 : float(data->HaveCount) / float(data->TargetCount);
    gaugeFill->SetAnchors({0, 0}, {share, 1});
    gaugeFill->node->SetActive(share > 0);
    gaugeText->text = engine::Format("{0:N0}/{1:N0}", std::min(data->HaveCount, data->TargetCount), data->TargetCount);
    gaugeText->node->SetActive(!data->IsGet);
    clearMark->SetActive(data->IsGet);
    receiveButton->node->SetActive(data->IsTarget);
    // The button shows on the current step alone, and takes taps once the total is enough.
    receiveButton->SetInteractable(isReached);
}

void EventRewardCell::OnClick() {
    GDebug::LogFormat("Get MEventStep ID:{0}", data->m_MData->id);
    // The callback is copied first, so it stays alive if the claim leads to this cell getting
    // other data.
    if (const auto claim = data->m_callback) claim();
}

// ---- the tab ----

void EventRewardDialog::Setup(Row<MEvent> mEventData, const EventStepInfo* stepInfo) {
    m_mEvent = std::move(mEventData);
    m_descriptionTxt->text = Localized(m_mEvent->step_title);
    m_totalGetCount->Set(m_mEvent->m_event_item_id, stepInfo ? stepInfo->TotalCount : 0);
    std::vector<std::shared_ptr<EventRewardCellData>> cells;
    for (auto& step : StepLadder(*m_mEvent, stepInfo)) {
        step.m_callback = [this] { Go(Claim()); };
        cells.push_back(std::make_shared<EventRewardCellData>(std::move(step)));
    }
    m_tableView->SetData(cells, true);
}

// The server pays the step that the player stands on.
Task<> EventRewardDialog::Claim() {
    // Claims are open until exchange_until, which is a separate date from the event's end.
    const bool isInTime = TimeUtility::IsRange(m_mEvent->start_at, m_mEvent->exchange_until);
    if (isInTime) {
        const auto status = co_await API::Send<API::EventStepRewardApiLogic>(m_mEvent->id);
        // A failed request ends here, with neither message nor refresh. A claim out of term sends
        // nothing, but still tells the player and refreshes.
        if (status != API::EResponseStatus::OK) co_return;
    }
    co_await Manners::Tell(Localized(isInTime ? "EventRewardReciveText" : "EventErrorRewardOutOfTerm"));
    m_dialogRefresh();
}

}  // namespace ZQ::Event
