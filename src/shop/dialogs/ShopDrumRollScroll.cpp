/*
 * Builds a row of numbered items and scrolls it endlessly by moving items from one end to the
 * other. Fill makes the items once; OnUpdate then carries them round as the content moves, with
 * difPreFramePosition and currentItemNo recording how far it has come. SetReflestDay puts the days
 * back in order from 1, as many as the picked month has.
 */
#include "shop/dialogs/ShopDrumRollScroll.h"

#include "engine/core/Clock.h"
#include "engine/scene/Copy.h"
#include "frame/time/Date.h"
#include "shop/dialogs/ShopBirthdayDialog.h"

namespace ZQ::Shop {

DESCRIBE_LAYOUT(ShopDrumRollScroll, DrumRollScroll, FIELDS(Shelter), ACTIONS(SetYears, SetMonth, SetDay, SetReflestDay))

void ShopDrumRollScroll::SetYears() {
    Fill(1900, PartsOf({std::int64_t(engine::The<engine::Clock>().Utc())}).year - 1);
}

void ShopDrumRollScroll::Place(engine::Rect& item, int number) {
    const float at = float(number) * ItemScale();
    item.SetAnchoredPosition(direction == Direction::Vertical ? engine::Vec2{0, -at} : engine::Vec2{at, 0});
}

void ShopDrumRollScroll::Fill(int first, int last) {
    // A filled picker stays as it is, which lets SetReflestDay call SetDay each time.
    if (!ItemList.empty()) return;
    const auto fillers = node->GetAll<IDrumRollScrollSetUp>();
    scrollRect->vertical = direction == Direction::Vertical;
    scrollRect->horizontal = !scrollRect->vertical;
    scrollRect->content = &rectTransform();
    itemPrototype->node->SetActive(false);
    for (int number = first; number <= last; ++number) {
        const auto item = engine::Instantiate(itemPrototype, *node);
        item->node->name = std::to_string(number);
        Place(*item, number - first);
        ItemList.push_back(item);
        item->node->SetActive(true);
        for (auto& filler : fillers) filler->OnBirthdayUpdateItem(item->node->name, *item->node);
    }
    for (auto& filler : fillers) filler->OnPostSetUpItems();
}

void ShopDrumRollScroll::SetReflestDay() {
    SetDay();
    // The sheltered days join the list before it is sorted and shared out, so 29 to 31 come back
    // when a month of 31 days follows one of 28.
    for (auto& sheltered : Shelter->Children()) ItemList.push_back(sheltered->GetRect());
    const auto day = [](auto& item) { return std::stoi(item->node->name); };
    ItemList.sort([&](auto& a, auto& b) { return day(a) < day(b); });
    const int days = int(BirthdayChoices(EBirthDayType::Day).size());
    for (auto& item : ItemList) {
        item->node->SetParent(day(item) <= days ? *node : *Shelter, false);
        item->node->SetLocalScale({1, 1, 1});
        Place(*item, day(item) - 1);
    }
    ItemList.remove_if([&](auto& item) { return day(item) > days; });
    difPreFramePosition = 0, currentItemNo = 0;
}

void ShopDrumRollScroll::OnUpdate() {
    const float size = ItemList.empty() ? 0 : ItemScale();
    // With a size of zero the loops below could run without end.
    if (size <= 0) return;
    // At a size of 100, a position of -201 sends the first item to the end, as number 7 where
    // itemCount is 7, and currentItemNo goes from 0 to 1. It is a loop because one frame may pass
    // several items.
    while (anchoredPosition() - difPreFramePosition < -2 * size) {
        difPreFramePosition -= size;
        ItemList.splice(ItemList.end(), ItemList, ItemList.begin());
        const int number = currentItemNo++ + itemCount;
        Place(*ItemList.back(), number);
        onUpdateItem.Emit(number, ItemList.back()->node);
    }
    while (anchoredPosition() - difPreFramePosition > 0) {
        difPreFramePosition += size;
        ItemList.splice(ItemList.begin(), ItemList, std::prev(ItemList.end()));
        Place(*ItemList.front(), --currentItemNo);
        onUpdateItem.Emit(currentItemNo, ItemList.front()->node);
    }
}

}  // namespace ZQ::Shop
