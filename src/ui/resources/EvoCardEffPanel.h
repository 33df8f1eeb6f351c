// A card rises to a new level: it turns over in a shower of light, and closes by itself.
#pragma once
#include "engine/canvas/Image.h"
#include "master/CardRows.h"
#include "master/Row.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

class EvoCardEffPanel : public Nuvo::UI::DialogPanel {
  public:
    // With the card as it was; none when it could not be shown.
    static Task<Ref<EvoCardEffPanel>> Open(Row<MCard> mCard, int prevLevel);
    // Ends when the panel is closed. The back key closes it early.
    Task<> Play(Row<MCard> mCard, int nextLevel);
    void OnReturnBtn() override { isOver = true; }
    void OnShow() override;
    Task<> OnShowTask() override;
    Task<> Refresh() override { return engine::Finished<>(); }  // it plays on
    DESCRIBED

  private:
    void ShowEffect(ECardRarity rarity);
    void TurnOver();

    Ref<engine::Image> m_cardImg, m_nextCardImg;
    Ref<Node> m_card, m_rCardEff, m_srCardEff, m_ssrCardEff, m_effectParent;
    float m_changeCardTime = 0.7f, m_effectTime = 2.5f;
    std::map<ECardRarity, Ref<Node>> m_createEff;
    engine::Connection turning;
    bool isOver = false;
};

}  // namespace ZQ
