// The rewards that an event's page puts forward: a card's thumbnail, or the icon of anything else.
#pragma once
#include "engine/canvas/Image.h"
#include "master/EventRows.h"
#include "production/icons/IconPlace.h"

namespace ZQ::Event {

struct EventRewardBaseData {
    bool IsCard() const { return mEventPickupItem->res_type == EResourceType::IllustCard; }
    int mEventId = 0;
    Row<MEventPickupRewardCategoryItems> mEventPickupItem;
};

// The categories of an event's rewards that have begun, and the rewards of one that have, each in their order.
std::vector<Row<MEventPickupRewardCategory>> StartedCategories(const MEvent& event);
std::vector<Row<MEventPickupRewardCategoryItems>> StartedItems(const MEventPickupRewardCategory& category);
// The first of those that are marked for the page.
std::vector<EventRewardBaseData> FeaturedRewards(const MEvent& event, std::size_t count);

class EventRewardBase : public Nuvo::UI::UIComponent {
  public:
    void Set(EventRewardBaseData data) {
        baseData = std::move(data);
        OnSet();
    }
    DESCRIBED

  protected:
    virtual void OnSet() {}
    virtual void OnInfo() {}
    EventRewardBaseData baseData;
};

class EventRewardCardThumb : public EventRewardBase {
  public:
    DESCRIBED

  private:
    void OnSet() override;
    void OnInfo() override;
    Ref<engine::Image> thumbnail;
};

class EventRewardResIcon : public EventRewardBase {
  public:
    DESCRIBED

  private:
    void OnSet() override;
    void OnInfo() override;
    Ref<IconPlace> icon;
};

}  // namespace ZQ::Event
