// An amount beside the icon of what it counts: an event's item, or a price.
#pragma once
#include "engine/canvas/Label.h"
#include "production/icons/IconPlace.h"

namespace ZQ::Event {

class EventCostIcon : public Nuvo::UI::UIComponent {
  public:
    // `isPinkText`: the player cannot pay it.
    void Set(int resId, int count, bool isPinkText = false, EResourceType type = EResourceType::EventItem);
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<engine::Label> countText;
};

}  // namespace ZQ::Event
