// The picture of a card that the player owns, with marks for its skills, for being new and for being chosen.
#pragma once
#include "engine/canvas/Image.h"
#include "protocol/CardRecords.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ {

struct IllustrationIconParam {
    bool IsAutoNew = true;  // the badge shows until the card has been looked at
    bool IsForceNew = false;
    bool IsSkillIcon = false;
    bool IsSelected = false;

    bool ShowsNew(int mCardId) const;
};

class IllustrationIcon : public Nuvo::UI::UIComponent {
  public:
    // The newest picture that the card has unlocked; the back for a card without any.
    static std::string PathOf(const PlayerCardInfo& card, bool isFullsize);

    IllustrationIconParam Param;  // counts from the next Set on
    void Set(const std::shared_ptr<PlayerCardInfo>& info, bool isFullsize);
    DESCRIBED

  private:
    void ShowSkills(const PlayerCardInfo& card);

    Ref<engine::Image> cardImg, skillIcon;
    Ref<Node> newBadge, skillParent, selected, selectedSr, selectedSsr;
    Ref<Nuvo::UI::PoolComponent> pool;
};

}  // namespace ZQ
