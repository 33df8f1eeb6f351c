// The game's one gateway to the store. It keeps what the store has delivered as pending until the game server has
// credited it, and hands pending purchases on one at a time. It checks no receipt: the server does.
#pragma once
#include <memory>

#include "shop/store/Store.h"

namespace Nuvo::IAP {

// Whoever called Init last hears of the results, for as long as it lives.
class IPurchaser {
  public:
    IPurchaser() = default;
    IPurchaser(const IPurchaser&) = delete;
    virtual ~IPurchaser() = default;
    // None when the purchase has failed or was cancelled.
    virtual void PurchaserBuy(const std::string& productId, const Product* purchase) = 0;
    virtual void PurchaserInitialize(bool isSuccess, const std::vector<std::string>& productIds) = 0;

  private:
    friend class Purchaser;
    std::shared_ptr<IPurchaser*> self = std::make_shared<IPurchaser*>(this);
};

class Purchaser final : private IStoreListener {
  public:
    enum class Status { NotInitialized = 0, Ready = 10, Initing = 20, Paymenting = 30, Error = 99 };

    Purchaser();
    explicit Purchaser(std::unique_ptr<IStore> store) : store(std::move(store)) {}
    // It outlives restarts.
    static Purchaser& Instance();

    // Always reports, at once where the store is known already.
    void Init(const std::vector<std::string>& productIds, bool isForce, IPurchaser& iPurchaser);
    // An unfinished purchase is handed on first, and then no new one starts. True when this product is on its way.
    bool BuyProduct(const std::string& productId);
    void RestorePurchases();
    bool IsReStoreProduct() const { return isInitialized && !m_ProductsContener.empty(); }
    // The server has credited it.
    void ConfirmPending(const std::string& productId);
    const Product* GetProduct(const std::string& productId) const;
    Status PurchaseStatus() const { return status; }
    void Dispose() { m_IPurchaser.reset(); }

  private:
    void OnInitialized() override;
    void OnInitializeFailed(const std::string& reason) override;
    void ProcessPurchase(const std::string& productId) override;
    void OnPurchaseFailed(const std::string& productId, const std::string& reason) override;

    void ReportState();
    void AddPending(const std::string& productId);
    void HandOnPending();

    std::unique_ptr<IStore> store;
    Status status = Status::NotInitialized;
    bool isInitialized = false;
    std::vector<std::string> m_ProductsContener;  // pending, the oldest first
    std::weak_ptr<IPurchaser*> m_IPurchaser;
};

}  // namespace Nuvo::IAP
