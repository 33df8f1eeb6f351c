// Between the store and the game. The shop's side posts each receipt to the game server, and confirms the purchase to
// the store only when it has been credited; the hub's side only finds out whether one is unfinished.
#pragma once
#include "frame/single/DataController.h"
#include "shop/store/Purchaser.h"

namespace ZQ::Shop {

class ShopIAP : public Nuvo::DataController<ShopIAP>, private Nuvo::IAP::IPurchaser {
  public:
    // Ends in ShopDataController::PurchaserSubject, after an unfinished purchase has been settled.
    void OnInit();

  private:
    void PurchaserInitialize(bool isSuccess, const std::vector<std::string>& productIds) override;
    void PurchaserBuy(const std::string& productId, const Nuvo::IAP::Product* purchase) override;
    Task<> Credit(Nuvo::IAP::Product purchase);
    bool isCrediting = false;
};

class ShopCheckRestoreIAP : public Nuvo::DataController<ShopCheckRestoreIAP>, private Nuvo::IAP::IPurchaser {
  public:
    void OnInit();
    bool IsReStore = false;

  private:
    void PurchaserInitialize(bool isSuccess, const std::vector<std::string>& productIds) override;
    void PurchaserBuy(const std::string&, const Nuvo::IAP::Product*) override { IsReStore = true; }
};

}  // namespace ZQ::Shop
