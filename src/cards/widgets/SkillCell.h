// One skill, or the sum of several of one kind: icon, name and value.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "protocol/cards/MCardInfo.h"

namespace ZQ::Deck::EffectCell {

class SkillCell : public Component {
  public:
    // A kind that the tables don't know leaves the row as it is.
    void Set(ECardSkill kind, float value);
    // `valueKey` names a text that the skill's value is put into.
    void Set(const MCardSkillInfo& skill, const char* valueKey = nullptr);
    // A place without a skill.
    void Clear();
    // One skill a cell; cells that are left have none.
    static void Fill(const std::vector<Ref<SkillCell>>& cells, const std::vector<MCardSkillInfo>& skills);
    DESCRIBED

  private:
    Ref<engine::Image> iconImg;
    Ref<engine::Label> nameTxt, valueTxt;
};

}  // namespace ZQ::Deck::EffectCell
