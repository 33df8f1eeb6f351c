/*
 * Fills a gauge mark from one data record, passes taps to that record's callback, and stamps the
 * tick on when the mark is achieved. Init stores the record; OnTouch and StartGetAnimation later
 * read it, and its IsAchieved flag decides whether the animation may still run.
 */
#include "cards/training/IllustCardEnhanceRewardIcon.h"

#include "engine/core/Tween.h"
#include "master/Localized.h"
#include "ui/Hooks.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardEnhanceRewardIcon, Component, FIELDS(getImg, skillImg, rewardImg, pointTxt), ACTIONS(OnTouch))

void IllustCardEnhanceRewardIcon::Init(IllustCardEnhanceRewardIconData iconData) {
    data = std::move(iconData);
    node->name = engine::Format("Mark{0}", data.Step);
    pointTxt->text = data.Point < data.TotalPoint ? std::string() : Localized("IllustCardDetailEnhanceMaxPoint");
    skillImg->SetActive(!data.RewardList);
    rewardImg->SetActive(data.RewardList.has_value());
    getImg->node->SetActive(data.IsAchieved);
}

void IllustCardEnhanceRewardIcon::OnTouch() {
    if (data.IconTouchCallback) data.IconTouchCallback(data.Step, data.Point >= data.TotalPoint, data.RewardList);
}

static const char* SoundOf(const std::optional<RewardRows>& rewards) {
    // The first row alone picks the sound; a missing or empty list ends at the item sound.
    const EResourceType type = rewards && !rewards->empty() ? rewards->front()->res_type : EResourceType::Error;
    if (type == EResourceType::Diamond) return "se_actionResult_acquisition_diamond";
    if (type == EResourceType::Coin) return "se_actionResult_acquisition_coin";
    return "se_actionResult_acquisition_item";
}

void IllustCardEnhanceRewardIcon::StartGetAnimation() {
    // A mark that is already ticked, by Init or by an earlier call, gets neither sound nor
    // animation.
    if (std::exchange(data.IsAchieved, true)) return;
    engine::The<UiHooks>().playSound(SoundOf(data.RewardList));
    const auto stamp = [this](float t) {
        // Runs from 2 at t = 0 to 1 at t = 1, swelling slightly past 2 early on because InBack
        // first dips below zero.
        const float scale = 2 - engine::Evaluate(engine::Ease::InBack, t);
        getImg->color.a = t;
        getImg->node->SetLocalScale({scale, scale, 1});
    };
    // The first frame is set before the node appears, so the tick doesn't flash up opaque at its
    // old size.
    stamp(0);
    getImg->node->SetActive(true);
    engine::Tween::Of(*this, 0.5, stamp).SetEase(engine::Ease::Linear);
}

}  // namespace ZQ::IllustCardAlbum
