// A card's two skills, as they count in the deck that is shown.
#pragma once
#include "cards/widgets/SkillCell.h"

namespace ZQ::IllustCard {

class IllustCardSkillToolTip : public Component {
  public:
    void Set(const MCardInfo& card);
    DESCRIBED

  private:
    std::vector<Ref<ZQ::Deck::EffectCell::SkillCell>> rows;
    std::vector<Ref<Node>> noSkillImgs;  // one in the place of each row
};

}  // namespace ZQ::IllustCard
