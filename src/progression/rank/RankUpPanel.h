// A rise in rank: first its number over the whole screen, then what it opens and what it has brought.
#pragma once
#include <optional>

#include "engine/canvas/CanvasGroup.h"
#include "engine/world/Animator.h"
#include "progression/rank/PlayerRankInfo.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

// It closes by itself, and holds all other screens back until then.
class RankUpEffect : public Nuvo::UI::EffectPanel {
  public:
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }  // it plays once
    DESCRIBED

  private:
    Task<> Play();

    Ref<engine::Label> m_RankTxt;
    Ref<engine::Animator> m_Animator;
    Ref<engine::CanvasGroup> m_CanvasGroup;
};

// The same news in two plain lines. No screen opens it.
class RankUp : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> rankChange;
};

namespace Rank {

class RankUpPanelItem : public Nuvo::UI::UIComponent {
  public:
    void Set(RankUpPanelItemData entry);
    DESCRIBED

  private:
    void OnDetailDialog();

    Ref<ResIcon> m_ResIcon;
    Ref<engine::Image> m_CharaIcon;
    Ref<Node> m_FrameImage;
    std::optional<RankUpPanelItemData> data;
};

class RankUpPanel : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    // The new rank may have opened missions.
    void OnReturnBtn() override;
    DESCRIBED

  private:
    Ref<engine::Label> m_RankTransitionText;
    Ref<Node> NewElementGroup, RewardGroup;
    Ref<engine::Rect> FrameImg;
};

}  // namespace Rank
}  // namespace ZQ
