// What the player does to productions, from whichever screen: starting, hurrying, cancelling and collecting. Each holds
// the input until its last answer, and goes on when the screen that asked has gone.
#pragma once
#include "production/SpendQuestion.h"
#include "production/slots/SlotLine.h"
#include "protocol/ResourceRecords.h"

namespace ZQ {

// A recipe or a material, by the id of its row, for a line of slots.
struct ProductionOrder {
    SlotLine line;
    int id = 0;
};

// What came of a production.
struct ProductionYield {
    Production production;
    ResourceInfo result;
    bool wasOwned = false;  // a costume that the player had already
    int exp = 0;            // that it has brought the player
};

class ProductionActions : public Nuvo::DataController<ProductionActions> {
  public:
    // ---- single requests; false or none when the server refused ----
    // `count` is for materials, which can be ordered for several slots at once.
    Task<bool> Start(ProductionOrder order, std::optional<int> count = std::nullopt);
    Task<bool> FinishNow(Production production);
    Task<bool> Cancel(Production production);
    Task<bool> ExpandSlot(SlotLine line);
    // Whether the bag has room for the goods. Where it hasn't, a dialog says so.
    static bool DoesFit(const Production& production);
    // Where the goods would pass their limit it says so, and asks nothing.
    Task<std::optional<ProductionYield>> CollectGoods(Production production);

    // ---- with the question before glass is spent ----
    struct Hurry {
        SpendQuestion::Screens leftForShop;
        std::function<void()> onFinished, onError;
    };
    void AskQuickFinish(const Production& production, Hurry hurry);

    struct Rush {
        ProductionOrder order;
        Ref<Nuvo::UI::BaseViewPanel> asker;  // closes with the question
        std::function<void(const ProductionYield&)> onCollected;
        std::function<void()> onBoxFull;
    };
    // Starts, finishes and collects in one go. What fails on the way stays in its slot, and accepting again goes on with
    // it.
    void AskQuickProduce(UseDiamondDialogParameters question, Rush rush);

    // ---- what follows ----
    // The dialog about collected goods. A costume can be tried on from there.
    static void ShowCollected(const ProductionYield& yield, std::function<void()> goToDressup = nullptr);
    // The sound of getting something, when a dialog that has just been asked for stands.
    void PlayFanfareSoon();

  private:
    Task<std::optional<ProductionYield>> RequestGoods(Production production);
    Task<> QuickFinish(Production production, Hurry hurry);
    Task<> QuickProduce(SpendQuestion question, Rush rush);
    Task<> FinishAndCollect(SpendQuestion question, Production production, Rush rush);
};

}  // namespace ZQ
