// An event's exchange shop. An offer may be limited, may have a time of its own, and may wait until another is sold
// out.
#pragma once
#include "engine/canvas/Image.h"
#include "gacha/events/EventCostIcon.h"
#include "master/EventRows.h"
#include "protocol/EventRecords.h"
#include "ui/lists/TableView.h"
#include "ui/panels/ParentPanel.h"
#include "ui/sound/ControlSounds.h"

namespace ZQ::Event {

struct EventShopItemCellData : Nuvo::UI::ITableViewCellData {
    static constexpr int Unlimited = -1;
    Row<MEventShop> m_MData;
    int BuyableCount = Unlimited;
    std::string StartAt, EndAt;  // the offer's own, or else the event's
    std::function<void(const EventShopItemCellData&)> m_callback;
};

// The offers that are to be seen now: those that can be had first, those sold out last.
std::vector<EventShopItemCellData> ShopOffers(const MEvent& event, const Records<EventShopLimitCountInfo>& bought);

class EventShopItemCell : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& cellData) override;
    DESCRIBED

  private:
    void OnClick();

    Ref<IconPlace> goodsIcon;
    Ref<engine::Label> nameText, limitText;
    Ref<EventCostIcon> price;
    Ref<Node> soldOutCover;
    Ref<Sound::SoundSe> tapSound;
    std::shared_ptr<const EventShopItemCellData> data;
};

// What the player has, and would have after the exchange.
class EventShopBuyDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<IconPlace> goodsIcon, costIcon;
    Ref<engine::Label> description, nowCost, resultCost, note;
};

struct EventShopBuyDialogData : Nuvo::UI::ChildData<EventShopBuyDialog> {
    EventShopBuyDialogData(Row<MEventShop> shop, bool isBuy);
    Row<MEventShop> mShop;
    ResIcon::Data resIconData;  // none for an offer without goods
    std::string Description, NowCostValue, ResultCostValue, Short;
    bool IsBuy;
};

class EventShopDialog : public Nuvo::UI::UIComponent {
  public:
    // `amount`: what the player holds of the event's item.
    void Setup(Row<MEvent> mEventData, int amount);
    void SetRefreshEvent(std::function<void()> refreshEvent) { m_dialogRefresh = std::move(refreshEvent); }
    // How often each offer was taken, as the server last said.
    Records<EventShopLimitCountInfo> bought;
    DESCRIBED

  private:
    void ClickCallback(const EventShopItemCellData& data);
    Task<> Exchange(int mEventId, int mEventShopId);
    Task<> TellAndRefresh(const char* key);

    Ref<engine::Label> m_descriptionTxt;
    Ref<TableView> m_tableView;
    Ref<EventCostIcon> m_haveCount;
    Row<MEvent> m_mEvent;
    std::function<void()> m_dialogRefresh = [] {};
};

}  // namespace ZQ::Event
