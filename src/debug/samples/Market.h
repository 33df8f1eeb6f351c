// A market with a stall for each way in which things are received and spent. `./play --scene Market` opens it.
#pragma once
#include "engine/canvas/Label.h"
#include "protocol/ProductionRecords.h"
#include "ui/resources/EvoCardManager.h"
#include "ui/resources/GetPlayerTitleManager.h"

namespace ZQ::Demo {

// The methods whose names begin with On are the actions of the layout. Those that must wait for
// the server at once start a task with Go and return; the sales and the larder start theirs only
// when the dialog is accepted.
class MarketScene : public Component {
  public:
    static void Register();
    void OnStart() override;
    DESCRIBED

  private:
    Task<> Enter();
    void Say(std::string text) { speech->text = std::move(text); }
    void ShowPurse();
    void ShowNeeds();

    void OnPresents() { Go(Presents()); }
    Task<> Presents();
    void OnChest();
    void OnSell();
    void OnMilk();
    Task<> Sell(int mMaterialId, int count);
    void OnLarder();
    Task<> EnlargeLarder();
    void OnShip();
    void OnMint();
    void OnLantern();
    void OnOven() { Go(Oven()); }
    Task<> Oven();
    Task<> FinishNow(std::shared_ptr<PlayerProductionInfo> production);
    void OnSlot() { Go(Slot()); }
    Task<> Slot();
    Task<> BuySlot();
    void OnCard() { Go(Card()); }
    Task<> Card();
    void OnTitle();

    Ref<engine::Label> speech, coins, glass;
    Ref<Node> needs;
    // OnStart finds or adds both managers on the scene's own node, so they are not among the
    // fields described in the layout.
    Ref<EvoCardManager> cards;
    Ref<GetPlayerTitleManager> titles;
};

}  // namespace ZQ::Demo
