// Tells what a deck will do, before it is put in force.
#pragma once
#include "cards/widgets/SkillCell.h"
#include "protocol/CardRecords.h"
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::Deck {

// A dialog's content with a row for each of some kinds of skills.
class SkillSumList : public Nuvo::UI::ChildPanel {
  public:
    DESCRIBED

  protected:
    // The sum of those skills that are of that kind.
    void AddRow(ECardSkill kind, const std::vector<MCardSkillInfo>& skills);
    Ref<Nuvo::UI::PoolComponent> pool;

  private:
    Ref<EffectCell::SkillCell> skillCell;
    Ref<Node> skillParent;
};

class DeckEffectDialog : public SkillSumList {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> titleTxt;
    Ref<Node> warningTxt;
};

struct DeckEffectDialogData : Nuvo::UI::ChildData<DeckEffectDialog> {
    DeckEffectDialogData(std::string deckName, const std::shared_ptr<PlayerDeckInfo>& deckInfo);
    std::string DeckName;
    std::vector<std::shared_ptr<PlayerCardInfo>> playerCardInfoAry;
};

}  // namespace ZQ::Deck
