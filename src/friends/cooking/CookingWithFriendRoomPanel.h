// Where a guest divides the ingredients of a dish between their own bag and the host's share box, and begins it.
#pragma once
#include "frame/single/DataController.h"
#include "friends/cooking/CookingWithFriendRoomData.h"
#include "friends/cooking/PlayerGUI.h"
#include "production/dialogs/Clocks.h"
#include "production/icons/IconPlace.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::PairCooking {

struct CookingWithFriendRoomDataController : Nuvo::DataController<CookingWithFriendRoomDataController> {
    std::shared_ptr<CookingWithFriendRoomData> ShowRoomData;
};

class CookingWithFriendRoomPanel final : public Nuvo::UI::DialogPanel {
  public:
    // Nothing happens without data, or without a recipe.
    static void Open(std::shared_ptr<CookingWithFriendRoomData> roomData);

    void OnAwake() override;
    void OnShow() override;
    void OnReturnBtn() override { Leave(false); }
    DESCRIBED

  private:
    int AppliedSeconds() const;
    void ShowPrice();
    void ShowHoldings();
    void SetSkillPoint();
    void SetBtn();
    void OnStartBuild() { Go(Build(false)); }
    void OnFastBuild() { Go(Build(true)); }
    Task<> Build(bool isAtOnce);
    Task<> LookIntoShareBox();
    void Leave(bool isMade);

    Ref<engine::Label> title, recipeAmountText, priceText, subText;
    Ref<PlayerGUI> Player, Other;
    Ref<IconPlace> dishIcon, recipeIcon;
    Ref<CorrectedValue> duration;
    Ref<TableView> tableView;
    Ref<UIMaskDisable> Make, ForceMake;

    std::shared_ptr<CookingWithFriendRoomData> data;
    int price = 0;  // of the quick make
    bool isLeft = false;
};

}  // namespace ZQ::PairCooking
