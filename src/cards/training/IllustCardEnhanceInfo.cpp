/*
 * Draws the page of one level from its cell data and follows that data while the cell holds it.
 * tableViewCell sets the texts, places the marks along the gauge and then listens to the points
 * and to the gauge's animation flag. Each change of the points redraws the gauge and starts the
 * marks that have been reached. A touch on a mark gathers its notices in Preview and hands them to
 * the page's detailPanel.
 */
#include "cards/training/IllustCardEnhanceInfo.h"

#include "cards/training/IllustCardDetailEnhance.h"
#include "engine/scene/Copy.h"
#include "master/Localized.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardEnhanceInfo, Component,
                FIELDS(gauge, gaugeEffect, pointGroup, lockGroup, completeImg, markParent, currentPointTxt,
                       totalPointTxt, lockTxt, upperLevelTxt, completeParticle, markOriginal),
                ACTIONS())

// One notice for each skill that the level opens, then one for each that it raises.
static std::vector<RewardNotice> SkillNotices(int level) {
    std::vector<MCardSkillInfo> opened;
    std::vector<SkillRise> raised;
    Training().checkSkillOpenOrLevelup(level, opened, raised);
    std::vector<RewardNotice> notices;
    for (auto& skill : opened) notices.push_back({.Category = RewardCategory::SKILL_OPEN, .OpenSkillInfo = skill});
    for (auto& rise : raised) notices.push_back({.Category = RewardCategory::SKILL_ENHANCE, .EnhanceSkillList = rise});
    return notices;
}

void IllustCardEnhanceInfo::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // A cell can be given another page, so the watches on the former one are cut before it is let
    // go. Otherwise its changes would still redraw this cell.
    pointsWatch.Disconnect();
    flowWatch.Disconnect();
    page = std::dynamic_pointer_cast<EnhanceInfoCellData>(data);
    if (!page) return;

    node->name = engine::Format("Level{0}", page->Level);
    totalPointTxt->text = engine::Format("{0:N0}", page->TotalRewardPoint);
    lockGroup->SetActive(page->IsLock);
    // The text names the level before this one: the page of level 3 speaks of level 2.
    lockTxt->text = Localized("IllustCardDetailEnhanceLockMesForGauge", page->Level - 1);
    upperLevelTxt->node->SetActive(page->Level > 1);
    upperLevelTxt->text = Localized("IllustCardDetailUpperLevelCountText", page->Level - 1);
    MakeMarks();
    ShowPoints();

    // Connected after the first drawing, so only later changes of the points start the marks.
    pointsWatch = page->CurrentExp.changed.Connect(*this, [this](int) { OnPointsChanged(); });
    flowWatch = page->IsGaugeAnimation.Observe(*this, [this](bool isFlowing) { gaugeEffect->SetActive(isFlowing); });
}

void IllustCardEnhanceInfo::MakeMarks() {
    markParent->DestroyChildren();
    marks.clear();
    if (!SkillNotices(page->Level).empty()) AddMark({.IsAchieved = !page->IsLock});
    // Costs are for single steps, while marks stand at running totals: costs of 100, 200 and 300
    // give marks at 100, 300 and 600.
    int point = 0;
    for (auto& cost : page->EnhanceCosts) {
        point += cost->value;
        AddMark({.Step = cost->step,
                 .IsAchieved = page->IsComplete || (!page->IsLock && page->CurrentExp.Value() >= point),
                 .Point = point,
                 .RewardList = Training().GetrCardRewardList(page->Level, cost->step)});
    }
}

void IllustCardEnhanceInfo::AddMark(IllustCardEnhanceRewardIconData mark) {
    const float width = gauge->node->GetRect()->Size().x;
    // The lower bound of 1 avoids a division by zero when the page has no points to reach.
    const float share = float(mark.Point) / float(std::max(page->TotalRewardPoint, 1));
    mark.TotalPoint = page->TotalRewardPoint;
    mark.IconTouchCallback = [this](int step, bool isLast, auto& rewards) { Preview(step, isLast, rewards); };

    const auto icon = marks.emplace_back(engine::Instantiate(markOriginal, *markParent));
    icon->node->SetActive(true);
    // Offsets run from minus half the width to plus half. On a gauge 400 wide, a mark at a quarter
    // of the points sits at 100 - 200 = -100.
    icon->node->GetRect()->SetAnchoredPosition({std::trunc(width * share - width / 2), 0});
    icon->Init(std::move(mark));
}

void IllustCardEnhanceInfo::ShowPoints() {
    // The lock wins over completion, so a locked page shows neither points nor the completion
    // image, and its gauge is set to false.
    const bool isComplete = !page->IsLock && page->IsComplete;
    pointGroup->SetActive(!page->IsLock && !isComplete);
    completeImg->SetActive(isComplete);
    currentPointTxt->text = engine::Format("{0:N0}", page->CurrentExp.Value());
    if (page->IsLock || isComplete)
        gauge->Set(isComplete);
    else
        gauge->Set(page->CurrentExp.Value(), page->TotalRewardPoint);
}

void IllustCardEnhanceInfo::OnPointsChanged() {
    ShowPoints();
    // The marks are not filtered by earlier state, so those passed before get the call again.
    for (auto& mark : marks)
        if (mark->Point() <= page->CurrentExp.Value()) mark->StartGetAnimation();
    if (page->IsComplete) completeParticle->Play();
}

void IllustCardEnhanceInfo::Preview(int step, bool isLast, const std::optional<RewardRows>& rewards) {
    std::vector<RewardNotice> notices;
    if (rewards) notices.push_back({.ItemRewardList = *rewards});
    if (step == 0) std::ranges::copy(SkillNotices(page->Level), std::back_inserter(notices));
    // A new picture and a story belong to the completed level, so only the last mark tells of
    // them, both in one notice after the items and skills.
    const bool isChangeImage = isLast && Training().IsChangeImage(page->Level);
    const bool isStoryOpen = isLast && Training().GetOpenStory(page->Level);
    if (isChangeImage || isStoryOpen)
        notices.push_back(
            {.Category = RewardCategory::IMAGE_CHANGE, .IsChangeImage = isChangeImage, .IsStoryOpen = isStoryOpen});
    Go(page->detailPanel->Preview(std::move(notices)));
}

}  // namespace ZQ::IllustCardAlbum
