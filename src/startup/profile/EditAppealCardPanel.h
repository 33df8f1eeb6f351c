// Chooses the picture for one slot of the appeal deck among all that the player's cards have to offer. The one that is
// there now stands first.
#pragma once
#include "cards/filter/IllustCardFilterDataController.h"
#include "protocol/CardRecords.h"
#include "startup/profile/AppealDeckCards.h"
#include "ui/lists/TableView.h"
#include "ui/panels/UnsavedInput.h"
#include "ui/sort/SortCommonParts.h"
#include "ui/sort/SortKinds.h"

namespace ZQ::UserProfile {

class EditAppealCardPanel : public Nuvo::UI::DialogPanel, public UnsavedInput {
  public:
    void OnInit() override;
    void OnShow() override;
    void OnHide() override;
    DESCRIBED

  private:
    using Items = std::vector<std::shared_ptr<AppealDeckCardListItemData>>;
    void setCardListTableView();
    void AddCard(Items& items, const PlayerCardInfo& card);
    bool IsOffered(const PlayerCardInfo& card, int level) const;
    void ShowFilter();

    void onDeckSetCard(int mCardId, int level);
    void onRemoveSelectCard(int mCardId, int level);
    void onDeckSetTap(int mCardId, int level);
    void onDeckRemoveTap(int mCardId, int level);
    bool Write(int mCardId, int level);

    void onSortBtn();
    void setSortTableView();
    void onSelectSortTypeAction(EDeckSort type);
    void onFilterBtn();

    Ref<LabelButton> SortBtn, FilterBtn, BackBtn;
    Ref<TableView> cardTableView, sortTable;
    Ref<Node> sortBg;
    Ref<SortCommonParts> sortCommonParts;
    Ref<engine::Image> onFilterImg, offFilterImg;
    std::size_t deckAryId = 0;

    // What the list shows, which then stays where it is scrolled.
    std::optional<std::pair<std::set<IllustCard::Filter::EFilterToggle>, EDeckSort>> listed;
};

}  // namespace ZQ::UserProfile
