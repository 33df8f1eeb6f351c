// A dish that is being cooked together, for its host or from the guest's own stove: how long it still takes, and with
// whom. It can be hurried, and the other cook can be visited.
#pragma once
#include "friends/cooking/PartyRecipes.h"
#include "friends/dialogs/FriendAvatar.h"
#include "production/ProductionService.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::PairCooking {

// The dish that the dialog shows: one of the two.
struct PairCookingCheckDialogDC : Nuvo::DataController<PairCookingCheckDialogDC> {
    Production ProductionInfo;
    ShareCooking ShareCookingInfo;
};

class PairCookingCheckDialog final : public Nuvo::UI::DialogPanel {
  public:
    static void Open(Production production);
    // `onHurried` runs when the dialog is closing after that.
    static void Open(ShareCooking dish, std::function<void()> onHurried);

    void OnShow() override;
    void OnHide() override;
    DESCRIBED

  private:
    template <class TRecord>
    void ShowDish(TRecord& record);
    Task<> HideHurryAfter(Task<> ticking);
    void OnQuickFinishButton();
    void OnCloseButton() { OnReturnBtn(); }
    void OnFriendHungOut();

    Ref<engine::Label> windowTitle, countdown, nameText;
    Ref<IconPlace> iconPosition;
    Ref<Friend::FriendAvatar> Avatar;
    Ref<Node> quickFinishButton;

    std::function<void()> OnQuickFinishedProduction;
    std::string friendId;
    std::vector<Task<>> live;
};

}  // namespace ZQ::PairCooking
