// How good the player has become at cooking together: every skill with its level and what it does.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "protocol/CardRecords.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::UserProfile {

class UserProfileSkillGrid : public Nuvo::UI::UIComponent {
  public:
    void Set(int mSkillId, int totalPoint);
    DESCRIBED

  private:
    Ref<engine::Image> skillIcon, badgeIcon;
    Ref<engine::Label> skillTitleTxt, skillValueTxt, skillLevelTxt;
};

class UserProfileSkillDialog : public Nuvo::UI::DialogPanel {
  public:
    void OnShowApiReq() override;
    void OnShow() override;
    DESCRIBED

  private:
    void SetGrid();
    Ref<UserProfileSkillGrid> Grid;
    Ref<Nuvo::UI::PoolComponent> pool;
    Records<PlayerSkillInfo> TogetherSkillInfo;
};

}  // namespace ZQ::UserProfile
