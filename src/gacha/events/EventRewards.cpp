// The rewards that an event puts forward: on its page, and in the two dialogs behind them.
#include "content/ImagePathFactory.h"
#include "content/ResName.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "gacha/details/GachaDetailNewCardCell.h"
#include "gacha/events/EventCardRewardDetailDialog.h"
#include "gacha/events/EventResRewardDetailDialog.h"
#include "gacha/events/EventRewardBase.h"
#include "gacha/parts/Manners.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "protocol/TimeUtility.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Event {

using Nuvo::UI::DialogPanel;
using Nuvo::UI::UIComponent;
using Category = MEventPickupRewardCategory;
using Item = MEventPickupRewardCategoryItems;

// OnInfo is named as an action once, on the base. The two kinds of reward below list only their
// own fields, and each defines its own OnInfo.
DESCRIBE_LAYOUT(EventRewardBase, UIComponent, FIELDS(), ACTIONS(OnInfo))
DESCRIBE_LAYOUT(EventRewardCardThumb, EventRewardBase, FIELDS(thumbnail), ACTIONS())
DESCRIBE_LAYOUT(EventRewardResIcon, EventRewardBase, FIELDS(icon), ACTIONS())
DESCRIBE_LAYOUT(EventCardRewardDetailDialog, DialogPanel, FIELDS(cardTable), ACTIONS())
DESCRIBE_LAYOUT(EventResRewardCategoryNameCell, UIComponent, FIELDS(title), ACTIONS())
DESCRIBE_LAYOUT(EventResRewardCategoryDetailCell, UIComponent, FIELDS(picture, description), ACTIONS())
DESCRIBE_LAYOUT(EventResRewardCategoryCostumeCell, EventResRewardCategoryDetailCell,
                FIELDS(icon, costumeName, costumeDescription), ACTIONS())
DESCRIBE_LAYOUT(EventResRewardCategoryResIconCellItem, UIComponent, FIELDS(icon, resName), ACTIONS())
DESCRIBE_LAYOUT(EventResRewardCategoryResIconCell, UIComponent, FIELDS(itemTemplate), ACTIONS())
DESCRIBE_LAYOUT(EventResRewardDetailDialog, DialogPanel,
                FIELDS(nameCell, detailCell, costumeCell, resIconCell, scroll, cellParent, pool), ACTIONS())

template <class T>
static std::vector<Row<T>> Started(int groupId) {
    // The rows go into the second sort already ordered by id, so that rows with the same
    // order_index do not depend on the order in which the table delivers them.
    auto rows = Sorted(Rows<T>(Sorted(RowsBy<T>(groupId), &IMData::id)), &T::order_index);
    // Only the row's own start_at is tested here; no end is handed over. The term of the event
    // itself is not looked at either.
    std::erase_if(rows, [](auto& row) { return !TimeUtility::IsRange(row->start_at, ""); });
    return rows;
}

std::vector<Row<Category>> StartedCategories(const MEvent& event) {
    return Started<Category>(event.m_event_pickup_reward_category_group_id);
}

std::vector<Row<Item>> StartedItems(const Category& category) {
    return Started<Item>(category.m_event_pickup_reward_category_items_group_id);
}

static bool IsCard(const Row<Item>& item) { return item->res_type == EResourceType::IllustCard; }

// ---- on the page ----

std::vector<EventRewardBaseData> FeaturedRewards(const MEvent& event, std::size_t count) {
    // An event without started categories is logged but not left early: the loops below then find
    // nothing, so the second message follows and the result is empty.
    const auto categories = StartedCategories(event);
    if (categories.empty())
        GDebug::Error.LogFormat(
            "Eventのカテゴリ報酬が設定されていません。データを確認してください\n"
            "EventId: {0}, MEventPickupRewardCategoryGroupId: {1}",
            event.id, event.m_event_pickup_reward_category_group_id);

    // Two categories may point to the same group of items. A row that was already taken is
    // skipped, so that it does not use up two of the `count` places.
    std::vector<Row<Item>> items;
    for (auto& category : categories)
        for (auto& item : RowsBy<Item>(category->m_event_pickup_reward_category_items_group_id))
            if (item->is_attention && std::ranges::count(items, item) == 0) items.push_back(item);
    // The pair compares attention_order_index first and order_index only on a tie: (1, 5) comes
    // before (2, 0), and (1, 2) before (1, 5). Items equal in both keep the order in which their
    // categories were gone through, because the sort is stable.
    std::ranges::stable_sort(items, {},
                             [](auto& item) { return std::pair(item->attention_order_index, item->order_index); });

    std::vector<EventRewardBaseData> rewards;
    // `count` is an upper limit: with 3 asked for and 2 items found, 2 are returned. The cut has
    // to follow the sort, or the wrong items would be dropped.
    for (std::size_t i = 0; i < std::min(count, items.size()); ++i) rewards.push_back({event.id, items[i]});
    if (rewards.empty()) GDebug::Error.Log("Eventの報酬が表示されていません。データを確認してください");
    return rewards;
}

void EventRewardCardThumb::OnSet() {
    Manners::Load(thumbnail, ImagePathFactory::GetIllustCardThumb(baseData.mEventPickupItem->res_id, false, 1));
}

// The card that was tapped is not passed on, since the dialog lists all the featured cards of the
// event. EventRewardResIcon does pass its res_id, which its dialog uses to choose where to scroll.
void EventRewardCardThumb::OnInfo() { EventCardRewardDetailDialog::Show(baseData.mEventId); }

void EventRewardResIcon::OnSet() {
    const Item& item = *baseData.mEventPickupItem;
    // Without is_show_amount the amount is passed as none, not as 0, so that "no amount" stays
    // distinct from a real number.
    icon->Show(item.res_type, item.res_id,
               {.amount = item.is_show_amount ? std::optional(item.res_amount) : std::nullopt});
}

void EventRewardResIcon::OnInfo() {
    EventResRewardDetailDialog::Show(baseData.mEventId, baseData.mEventPickupItem->res_id);
}

// ---- the cards ----

// Of the categories that hold nothing else.
static std::vector<Row<Item>> FeaturedCards(int mEventId) {
    // Called twice for each opening: by Show, to learn whether there is anything to list, and by
    // OnShow, to fill the table. An unknown event gives an empty list, which Show treats like an
    // event without cards.
    const auto event = MasterDataManage::Get<MEvent>(mEventId);
    if (!event) {
        GDebug::Error.LogFormat("Not Find MEvent.Id == {0}", mEventId);
        return {};
    }
    std::vector<Row<Item>> cards;
    for (auto& category : StartedCategories(*event)) {
        const auto all = RowsBy<Item>(category->m_event_pickup_reward_category_items_group_id);
        // The test for cards runs over every row of the group, started or not, while the rows
        // listed below are the started ones. An empty group passes all_of but adds nothing.
        if (!category->is_show_detail || !std::ranges::all_of(all, IsCard)) continue;
        for (auto& card : StartedItems(*category))
            if (std::ranges::count(cards, card) == 0) cards.push_back(card);
    }
    return cards;
}

bool EventCardRewardDetailDialog::Show(int mEventId) {
    if (FeaturedCards(mEventId).empty()) {
        GDebug::Error.LogFormat("EventCardRewardDetailDialog has no cards to show for event {0}", mEventId);
        return false;
    }
    // The id has to be stored before the panel is shown, because OnShow takes no arguments and
    // reads it from this shared controller.
    EventCardRewardDetailDialogDataController::Instance().mEventId = mEventId;
    PanelController::Show<EventCardRewardDetailDialog>();
    return true;
}

void EventCardRewardDetailDialog::OnShow() {
    // On a return the table still holds its rows, and setting them again would be needless work.
    if (isReturn()) return;
    std::vector<std::shared_ptr<EventCcardRewardDetailCellData>> rows;
    for (auto& card : FeaturedCards(EventCardRewardDetailDialogDataController::Instance().mEventId))
        rows.push_back(std::make_shared<EventCcardRewardDetailCellData>(card->res_id, card->is_card_change));
    cardTable->SetData(rows, true);
}

// ---- everything else ----

void EventResRewardCategoryDetailCell::Set(int mEventId, const Category& category) {
    Manners::Load(picture, ImagePathFactory::EventPickupRewardCategoryImage(mEventId, category.id));
    description->text = Localized(category.description);
}

void EventResRewardCategoryCostumeCell::Set(int mEventId, const Category& category, const MGoods& costume) {
    EventResRewardCategoryDetailCell::Set(mEventId, category);
    icon->Show(EResourceType::Goods, costume.id);
    costumeName->text = ResName::Get(EResourceType::Goods, costume.id);
    costumeDescription->text = Localized(costume.description);
}

void EventResRewardCategoryResIconCellItem::Set(const MGroupedResource& reward) {
    icon->Show(reward.res_type, reward.res_id);
    resName->text = ResName::Get(reward.res_type, reward.res_id);
}

void EventResRewardCategoryResIconCell::Add(const MGroupedResource& reward) {
    const auto item = engine::Instantiate(itemTemplate, *node);
    // The copy is switched on by hand, so the template itself may stay inactive in the layout.
    item->node->SetActive(true);
    item->Set(reward);
}

bool EventResRewardDetailDialog::Show(int mEventId, int resItemId) {
    // OnShow dereferences the event without a test and relies on this check. Whoever opens the
    // panel by another way has to make sure that the event exists.
    if (!MasterDataManage::Get<MEvent>(mEventId)) {
        GDebug::Error.LogFormat("Not Find MEvent.id == {0}", mEventId);
        return false;
    }
    auto& data = EventResRewardDetailDialogData::Instance();
    data.mEventId = mEventId;
    data.resItemId = resItemId;
    PanelController::Show<EventResRewardDetailDialog>();
    return true;
}

template <class TCell>
Ref<TCell> EventResRewardDetailDialog::Add(const Ref<TCell>& original) {
    // Each cell has to be added through here, because `height` is the running sum from which the
    // scroll position and the content's size are worked out. Three cells of 100 with a spacing of
    // 10 bring it to 330.
    const auto cell = pool->Get(original, cellParent->node);
    height += cell->rectTransform().Size().y + cellParent->spacing;
    return cell;
}

void EventResRewardDetailDialog::OnShow() {
    if (isReturn()) return;  // from a reward's description
    const auto& data = EventResRewardDetailDialogData::Instance();
    // The cells of the last showing go back first and the sum starts again at 0; otherwise old
    // cells would stay in the list and every position would be too low.
    pool->CleanAll(true);
    height = 0;
    float target = 0;
    for (auto& category : StartedCategories(*MasterDataManage::Get<MEvent>(data.mEventId))) {
        const Items items = StartedItems(*category);
        if (!category->is_show_detail || std::ranges::any_of(items, IsCard)) continue;
        // Taken before AddCategory, `height` is still the top edge of this category. If several
        // categories hold the resource, the last one wins; if none does, the list opens at the
        // top.
        if (std::ranges::any_of(items, [&](auto& item) { return item->res_id == data.resItemId; })) target = height;
        AddCategory(data.mEventId, *category, items);
    }

    const float total = height + cellParent->padding.top + cellParent->padding.bottom;
    // The part of the content that does not fit into the viewport, and so the farthest it can
    // scroll. With a total of 1500 and a viewport of 1000 it is 500, and a target of 800 is cut to
    // 500. Content shorter than the viewport gives 0.
    const float hidden = std::max(0.0f, total - scroll->content->node->Parent()->GetRect()->Size().y);
    // A movement still running from before would carry the content away from the position set
    // below.
    scroll->StopMovement();
    scroll->content->SetSizeDelta({scroll->content->SizeDelta().x, total});
    scroll->content->SetAnchoredPosition({0, std::min(target, hidden)});
}

void EventResRewardDetailDialog::AddCategory(int mEventId, const Category& category, const Items& items) {
    Add(nameCell)->Set(category);
    // The costume cell is for a category whose one started item is a costume. Two items, another
    // type, goods of another category or goods that are not found all lead to the general layout
    // below.
    const bool isOneGoods = items.size() == 1 && items[0]->res_type == EResourceType::Goods;
    const auto goods = isOneGoods ? MasterDataManage::Get<MGoods>(items[0]->res_id) : nullptr;
    if (goods && goods->category == EProductionCategory::Costume)
        return Add(costumeCell)->Set(mEventId, category, *goods);

    Add(detailCell)->Set(mEventId, category);
    Ref<EventResRewardCategoryResIconCell> row;
    for (std::size_t i = 0; i < items.size(); ++i) {
        // Opens a new row whenever the last one is full. If Width were 4, items 0 and 4 would each
        // begin one. Item 0 always does, so `row` is set before its first use, and a category
        // without items gets no row.
        if (i % EventResRewardCategoryResIconCell::Width == 0) row = Add(resIconCell);
        row->Add(*items[i]);
    }
}

}  // namespace ZQ::Event
