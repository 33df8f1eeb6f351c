/*
 * Presents a rise in rank held by RankUpDC, which must be set before these panels open.
 * RankUpEffect shows the new number, waits for its animation, fades and closes itself. RankUpPanel
 * fills one group with what PlayerRankInfo finds unlocked and another with the rewards, merged by
 * item. A tap on an icon leads to a dialog chosen by its DetailType.
 */
#include "progression/rank/RankUpPanel.h"

#include <algorithm>

#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "progression/missions/MissionDataController.h"
#include "progression/rank/RankUpDC.h"
#include "progression/rank/RankUpDetailDialogs.h"
#include "ui/Hooks.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(RankUpEffect, Nuvo::UI::EffectPanel, FIELDS(m_RankTxt, m_Animator, m_CanvasGroup), ACTIONS())
DESCRIBE_LAYOUT(RankUp, Nuvo::UI::DialogPanel, FIELDS(rankChange), ACTIONS())

void RankUpEffect::OnShow() {
    if (isReturn()) return;
    // Play ends with the panel faded to 0, so a second showing would stay invisible without this.
    m_CanvasGroup->alpha = 1;
    m_RankTxt->text = std::to_string(RankUpDC::Instance().To);
    SoundCueManager::Instance().Play("Jingle_rankUp");
    Go(Play());
}

// Waits for one full pass of the animation, fades over half a second and then closes the panel.
Task<> RankUpEffect::Play() {
    co_await engine::Frames{1};  // the animator begins anew as the panel is switched on
    co_await engine::Until([this] { return m_Animator->NormalizedTime() >= 1; });
    co_await engine::Tween::Of(*this, 0.5, [this](float t) { m_CanvasGroup->alpha = 1 - t; });
    OnReturnBtn();
}

void RankUp::OnShow() {
    rankChange->text = engine::Format("RANK UP!\n{0} -> {1}", RankUpDC::Instance().From, RankUpDC::Instance().To);
}

namespace Rank {

DESCRIBE_LAYOUT(RankUpPanelItem, Nuvo::UI::UIComponent, FIELDS(m_ResIcon, m_CharaIcon, m_FrameImage),
                ACTIONS(OnDetailDialog))
DESCRIBE_LAYOUT(RankUpPanel, Nuvo::UI::DialogPanel,
                FIELDS(m_RankTransitionText, NewElementGroup, RewardGroup, FrameImg), ACTIONS())

void RankUpPanelItem::Set(RankUpPanelItemData entry) {
    // Kept because OnDetailDialog needs the kind and the resource when the tap comes.
    data = std::move(entry);
    node->name = engine::Format("Unlock_{0}", int(data->DetailType));
    m_ResIcon->node->SetActive(data->IsRes());
    m_FrameImage->SetActive(!data->IsRes());
    if (!data->IsRes()) return Nuvo::UI::Utility::ImageUtility::LoadAsync(m_CharaIcon, data->IconPath);
    // The callback is stored in the shared data, so the same data should not serve two items: the
    // later one would take over the taps.
    data->m_ResIconData->Param.callBack = [this] { OnDetailDialog(); };
    m_ResIcon->Set(data->m_ResIconData);
}

// Relies on the order of the enum: Friend and above open the limit dialog, kinds 1 to 7 open the
// list. The number given to a new kind therefore decides its dialog.
void RankUpPanelItem::OnDetailDialog() {
    if (data->DetailType == ERankUpDetailType::None) {
        if (data->IsRes()) engine::The<UiHooks>().openItemDetail(data->m_ResIconData->mType, data->m_ResIconData->mId);
    } else if (data->DetailType >= ERankUpDetailType::Friend) {
        RankUpDetailDialog::Show(data->DetailType);
    } else {
        RankUpDetailScrollDialog::Show(data->DetailType);
    }
}

static void Fill(const Ref<Node>& group, const std::vector<RankUpPanelItemData>& entries) {
    group->DestroyChildren();
    for (auto& entry : entries) Nuvo::Res::Instantiate<RankUpPanelItem>(group)->Set(entry);
}

void RankUpPanel::OnShow() {
    constexpr std::size_t REWARD_ITEM_NUM = 5;  // fit into the small frame
    if (isReturn()) return;
    const auto& rise = RankUpDC::Instance();
    m_RankTransitionText->text = Localized("RankUpPanelRankTransitionTxt", rise.From, rise.To);

    const auto unlocks = PlayerRankInfo().GetUnlockItems();
    GDebug::LogFormat(" RankupItemList {0}", unlocks.size());
    // Five icons still fit the frame of height 720; a sixth makes it 870.
    const bool isTall = unlocks.size() > REWARD_ITEM_NUM;
    FrameImg->SetAnchoredPosition({0, isTall ? -22.0f : -20.0f});
    FrameImg->SetSize({1015, isTall ? 870.0f : 720.0f});
    Fill(NewElementGroup, unlocks);

    // Sorts a copy, so the rewards in RankUpDC keep their order. Sorting by type and id puts equal
    // things side by side, which the merging below needs, as it looks only at the last entry.
    auto changes = rise.Rewards;
    std::ranges::stable_sort(changes, {}, [](auto& change) { return std::pair(change.GetResType, change.GetResId); });
    std::vector<RankUpPanelItemData> rewards;
    for (auto& change : changes) {  // several ranks bring the same things again
        const auto icon = std::make_shared<ResIconData>(change.GetResType, change.GetResId, change.GetAmount);
        // Points to the same data as the stored entry, so raising its amount changes the entry
        // itself: 10 and 5 of one thing become a single icon with 15.
        const auto last = rewards.empty() ? nullptr : rewards.back().m_ResIconData;
        if (last && last->mType == icon->mType && last->mId == icon->mId)
            last->amount += icon->amount;
        else
            rewards.emplace_back(icon, ERankUpDetailType::None, true);
    }
    Fill(RewardGroup, rewards);
}

void RankUpPanel::OnReturnBtn() {
    // Raised before the base class closes the panel, so it is already set when closing brings up
    // something else.
    Mission::MissionDataController::Instance().IsMissionPanelUpdate = true;
    DialogPanel::OnReturnBtn();
}

}  // namespace Rank
}  // namespace ZQ
