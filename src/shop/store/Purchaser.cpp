/*
 * Stands between the store and one caller, and hands on paid purchases, the oldest first, until
 * they are confirmed. status lets one opening or payment run at a time, and m_ProductsContener
 * lists the unconfirmed ids. The store's answers come back through the listener methods, which set
 * status and tell the caller; it is held weakly, so it may be gone by then.
 */
#include "shop/store/Purchaser.h"

#include "frame/log/GDebug.h"
#include "shop/store/PretendStore.h"

namespace Nuvo::IAP {

Purchaser::Purchaser() : Purchaser(std::make_unique<PretendStore>()) {}

Purchaser& Purchaser::Instance() { return engine::The<Purchaser>(); }

void Purchaser::Init(const std::vector<std::string>& productIds, bool isForce, IPurchaser& iPurchaser) {
    m_IPurchaser = iPurchaser.self;
    if (status == Status::Initing) return;  // the store's answer reaches the new caller
    // isForce opens an open store again, but not during a payment; the caller then just gets the
    // present state.
    if (status == Status::Paymenting || (isInitialized && !isForce)) return ReportState();
    status = Status::Initing;
    store->Initialize(productIds, *this);
}

void Purchaser::ReportState() {
    std::vector<std::string> ids;
    if (isInitialized)
        for (auto& product : store->Products()) ids.push_back(product.id);
    if (const auto caller = m_IPurchaser.lock()) (*caller)->PurchaserInitialize(isInitialized, ids);
}

void Purchaser::OnInitialized() {
    isInitialized = true;
    status = Status::Ready;
    ReportState();
}

void Purchaser::OnInitializeFailed(const std::string& reason) {
    status = Status::Error;
    GDebug::Error.Log("The store does not answer: " + reason);
    ReportState();
}

const Product* Purchaser::GetProduct(const std::string& productId) const {
    if (!isInitialized) return nullptr;
    const auto found = std::ranges::find(store->Products(), productId, &Product::id);
    return found != store->Products().end() ? &*found : nullptr;
}

bool Purchaser::BuyProduct(const std::string& productId) {
    if (!isInitialized || status != Status::Ready || !GetProduct(productId)) return false;
    if (!m_ProductsContener.empty()) {
        // Looked up before handing on, since the caller may confirm at once and so empty the list.
        // With A pending, a wish for B hands on A and returns false, while a wish for A returns
        // true; neither starts a payment.
        const bool isPending = std::ranges::count(m_ProductsContener, productId) > 0;
        HandOnPending();
        return isPending;
    }
    // Set before the call, as a store may answer from inside it and change status again.
    status = Status::Paymenting;
    store->InitiatePurchase(productId);
    return true;
}

void Purchaser::ProcessPurchase(const std::string& productId) {
    status = Status::Ready;
    AddPending(productId);
    HandOnPending();
}

void Purchaser::OnPurchaseFailed(const std::string& productId, const std::string& reason) {
    status = Status::Ready;
    GDebug::Info.Log(productId + " was not bought: " + reason);
    if (const auto caller = m_IPurchaser.lock()) (*caller)->PurchaserBuy(productId, nullptr);
}

void Purchaser::RestorePurchases() {
    if (!isInitialized) return;
    for (auto& product : store->Products())
        if (!product.receipt.empty()) AddPending(product.id);
    // Hands on the oldest alone, however many were found.
    HandOnPending();
}

void Purchaser::AddPending(const std::string& productId) {
    if (std::ranges::count(m_ProductsContener, productId) == 0) m_ProductsContener.push_back(productId);
}

void Purchaser::HandOnPending() {
    const Product* oldest = m_ProductsContener.empty() ? nullptr : GetProduct(m_ProductsContener.front());
    if (!oldest || oldest->receipt.empty()) return;
    const Product purchase = *oldest;  // the caller may confirm it
    if (const auto caller = m_IPurchaser.lock()) (*caller)->PurchaserBuy(purchase.id, &purchase);
}

void Purchaser::ConfirmPending(const std::string& productId) {
    if (!isInitialized) return;
    store->ConfirmPendingPurchase(productId);
    // The next one is not handed on here; it waits for RestorePurchases, BuyProduct or another
    // ProcessPurchase.
    std::erase(m_ProductsContener, productId);
}

}  // namespace Nuvo::IAP
