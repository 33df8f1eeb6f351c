// One card in the list from which a slot is filled.
#pragma once
#include "cards/icons/IllustrationIcon.h"
#include "ui/lists/CellGrid.h"

namespace ZQ::Deck {

// Pairs a card with what a tap on it does, so the cell needs no knowledge of its list.
struct DeckIllustrationPanelCellData : Nuvo::UI::ITableViewCellData {
    DeckIllustrationPanelCellData(std::shared_ptr<PlayerCardInfo> card, std::function<void()> onTap)
        : playerCardInfo(std::move(card)), onClick(std::move(onTap)) {}
    std::shared_ptr<PlayerCardInfo> playerCardInfo;
    std::function<void()> onClick;
};

class DeckIllustrationPanelCell : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& data) override;
    void OnClick();

    // Null until the first binding and after data of a foreign type, which is why OnClick checks
    // it.
    std::shared_ptr<DeckIllustrationPanelCellData> mCellData;
    DESCRIBED

  private:
    Ref<IllustrationIcon> illustration;
    Ref<Node> eventMark;
};

}  // namespace ZQ::Deck
