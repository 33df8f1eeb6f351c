// The page of one level: its gauge, and along it the marks of what it gives. A touch on a mark tells more.
#pragma once
#include "cards/training/EnhanceInfoCellData.h"
#include "cards/training/IllustCardEnhanceRewardDC.h"
#include "cards/training/IllustCardEnhanceRewardIcon.h"
#include "cards/widgets/Gauge.h"
#include "engine/world/ParticleSystem.h"

namespace ZQ::IllustCardAlbum {

class IllustCardEnhanceInfo : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    void MakeMarks();
    void AddMark(IllustCardEnhanceRewardIconData mark);
    void ShowPoints();
    void OnPointsChanged();
    void Preview(int step, bool isLast, const std::optional<RewardRows>& rewards);

    Ref<Gauge> gauge;
    Ref<Node> gaugeEffect, pointGroup, lockGroup, completeImg, markParent;
    Ref<engine::Label> currentPointTxt, totalPointTxt, lockTxt, upperLevelTxt;
    Ref<engine::ParticleSystem> completeParticle;
    Ref<IllustCardEnhanceRewardIcon> markOriginal;

    std::shared_ptr<EnhanceInfoCellData> page;
    std::vector<Ref<IllustCardEnhanceRewardIcon>> marks;
    engine::Connection pointsWatch, flowWatch;
};

}  // namespace ZQ::IllustCardAlbum
