// The store of a desktop, which has none: it asks, takes no money, and signs a receipt that our game server accepts.
#pragma once
#include "engine/canvas/Label.h"
#include "shop/store/Store.h"
#include "ui/panels/PanelKinds.h"

namespace Nuvo::IAP {

class PretendStore final : public IStore {
  public:
    // Where it keeps the unconfirmed purchases, in the data folder.
    explicit PretendStore(std::string file = "PretendStore.json") : fileName(std::move(file)) {}
    void Initialize(const std::vector<std::string>& productIds, IStoreListener& listener) override;
    const std::vector<Product>& Products() const override { return products; }
    void InitiatePurchase(const std::string& productId) override;
    void ConfirmPendingPurchase(const std::string& productId) override;

    Scope scope;

  private:
    void Open(const std::vector<std::string>& productIds);
    Task<> AwaitAnswer(std::string productId, std::weak_ptr<int> asked, std::shared_ptr<bool> isPaid);
    void Charge(const std::string& productId);
    // Writes the receipts that are not confirmed.
    bool Keep() const;
    Product& Get(const std::string& productId);
    std::string KeptFile() const;

    const std::string fileName;
    IStoreListener* listener = nullptr;
    std::vector<Product> products;
};

// Where a real store would ask for the payment.
class PretendStoreSheet : public UI::DialogPanel {
  public:
    // `answer` runs once, with false however else the sheet goes.
    void Ask(std::function<void(bool isPaid)> answer);
    void OnShow() override;
    void OnDisable() override { Answer(false); }
    DESCRIBED

  private:
    void OnPay();
    void Answer(bool isPaid);
    Ref<engine::Label> price;
    std::function<void(bool)> answer;
};

}  // namespace Nuvo::IAP
