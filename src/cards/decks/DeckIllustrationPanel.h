// Lists the cards that a slot of the shown deck may take, and puts one in or takes it out.
#pragma once
#include "cards/filter/IllustCardFilterDataController.h"
#include "cards/widgets/SortMenu.h"
#include "engine/canvas/Button.h"
#include "protocol/CardRecords.h"
#include "ui/panels/PanelKinds.h"
#include "ui/sort/SortKinds.h"

namespace ZQ::Deck {

class DeckIllustrationPanel : public Nuvo::UI::ViewPanel {
  public:
    using Card = std::shared_ptr<PlayerCardInfo>;
    static void ShowFor(int slot);
    // The slot's own card first, then those that the filter lets pass, in the order that is set.
    static std::vector<Card> ListedCards();

    void OnInit() override;
    void OnShow() override;
    void OnHide() override { sortMenu->Close(); }
    DESCRIBED

  private:
    void ShowCards();
    void OnFilterDlg();
    void Ask(Card card);
    Task<> Put(int mCardId);

    Ref<TableView> tableView;
    Ref<SortMenu> sortMenu;
    Ref<engine::Button> filterBtn;
    Ref<Node> filterOnImg, filterOffImg, emptyNote;
    Ref<engine::Label> countTxt;

    // What the list showed last. The same cards in the same order stay where they are scrolled, also for another slot.
    using List = std::tuple<IllustCard::Filter::ECacheKey, std::set<IllustCard::Filter::EFilterToggle>, EDeckSort>;
    std::optional<List> listed;
};

}  // namespace ZQ::Deck
