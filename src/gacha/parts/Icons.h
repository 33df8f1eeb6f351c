// The icons of gacha tickets and of event items.
#pragma once
#include "master/EventRows.h"
#include "master/GoodsRows.h"
#include "ui/resources/ItemIcons.h"

namespace ZQ {

struct GachaTicketIconData {
    GachaTicketIconData() = default;
    GachaTicketIconData(int id, int amount);
    // The data keeps the id beside the row, because the row is null when the id is not found in
    // the master data; the icon's Set has to allow for that.
    int mId = 0, mAmount = 0;
    Row<MGachaTicket> mGachaTicket;
    BaseResIconParam Param;
};

class GachaTicketIcon final : public ItemIcon<GachaTicketIcon, GachaTicketIconData> {
  public:
    void Set(GachaTicketIconData ticket);
    DESCRIBED
};

struct EventItemIconData {
    EventItemIconData() = default;
    EventItemIconData(int id, int amount);
    int mId = 0, mAmount = 0;
    Row<MEventItem> mEvent;
    BaseResIconParam Param;
};

class EventItemIcon final : public ItemIcon<EventItemIcon, EventItemIconData> {
  public:
    void Set(EventItemIconData item);
    // A shortcut that looks up the row by id and then takes the same path as the other Set.
    void Set(int mEventItemId, int amount) { Set(EventItemIconData(mEventItemId, amount)); }
    DESCRIBED
};

}  // namespace ZQ
