// A platform's store, which takes the player's money. A purchase stays there, also over restarts, until the game
// confirms that it has been credited.
#pragma once
#include <string>
#include <vector>

namespace Nuvo::IAP {

struct Product {
    std::string id;
    std::string localizedPriceString;
    double localizedPrice = 0;
    std::string receipt;  // of a purchase that is not confirmed; empty without one
};

class IStoreListener {
  public:
    virtual ~IStoreListener() = default;
    virtual void OnInitialized() = 0;
    virtual void OnInitializeFailed(const std::string& reason) = 0;
    // Also after the initialisation, for each purchase that was never confirmed.
    virtual void ProcessPurchase(const std::string& productId) = 0;
    virtual void OnPurchaseFailed(const std::string& productId, const std::string& reason) = 0;
};

// All products are consumable. The listener hears of every call in a later frame.
class IStore {
  public:
    virtual ~IStore() = default;
    virtual void Initialize(const std::vector<std::string>& productIds, IStoreListener& listener) = 0;
    virtual const std::vector<Product>& Products() const = 0;
    virtual void InitiatePurchase(const std::string& productId) = 0;
    virtual void ConfirmPendingPurchase(const std::string& productId) = 0;
};

}  // namespace Nuvo::IAP
