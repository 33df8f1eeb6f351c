// What the hub opens by itself, once in a run: the news, then an event whose first story is unread or else the tips,
// and the offer to finish a purchase that the store still holds.
#pragma once
#include "frame/single/DataController.h"

namespace ZQ {

constexpr int HubTipsId = 19;

class MainMenuDataController : public Nuvo::DataController<MainMenuDataController> {
  public:
    // At every show of the hub; it acts at the first one after the first login bonus.
    void RunFirstShow();

    bool IsNews = false;  // the news have opened in this run

  private:
    Task<> ShowNews();
    void AfterNews();
    void checkRestorePurchases();
};

}  // namespace ZQ
