/*
 * Turns the shop rows of an event into a list of offers, draws them, and carries an exchange from
 * the tap to the refresh. Setup joins the rows with `bought` through ShopOffers and gives each
 * cell a callback; a tap comes back to ClickCallback, which tests term and price and opens the
 * question. Its button starts Exchange, which sends the request, takes over the new counts and
 * ends in TellAndRefresh. The list is not rebuilt here afterwards but left to the refresh
 * callback. `bought` has to be filled before Setup, which reads it.
 */
#include "gacha/events/EventShopDialog.h"

#include "content/ResEnable.h"
#include "content/ResName.h"
#include "content/ResUtility.h"
#include "frame/log/GDebug.h"
#include "gacha/parts/Manners.h"
#include "master/RowsBy.h"
#include "protocol/GameModel.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::Event {

using Nuvo::UI::UIComponent;

DESCRIBE_LAYOUT(EventCostIcon, UIComponent, FIELDS(icon, countText), ACTIONS())
DESCRIBE_LAYOUT(EventShopItemCell, UIComponent, FIELDS(goodsIcon, nameText, limitText, price, soldOutCover, tapSound),
                ACTIONS(OnClick))
DESCRIBE_LAYOUT(EventShopBuyDialog, Nuvo::UI::ChildPanel,
                FIELDS(goodsIcon, costIcon, description, nowCost, resultCost, note), ACTIONS())
DESCRIBE_LAYOUT(EventShopDialog, UIComponent, FIELDS(m_descriptionTxt, m_tableView, m_haveCount), ACTIONS())

void EventCostIcon::Set(int resId, int count, bool isPinkText, EResourceType type) {
    countText->text = engine::Format(isPinkText ? "<color=#FF6262>{0:N0}" : "{0:N0}", count);
    icon->Show(type, resId, {.isFrame = false});
}

// ---- the offers ----

std::vector<EventShopItemCellData> ShopOffers(const MEvent& event, const Records<EventShopLimitCountInfo>& bought) {
    // All offers are gathered before any is judged, since an offer may wait for one that comes
    // later in the group. The map also puts them in order of id.
    std::map<int, EventShopItemCellData> all;
    for (auto& row : RowsBy<MEventShop>(event.m_event_shop_group_id)) {
        auto& offer = all[row->id];
        offer.m_MData = row;
        offer.StartAt = row->start_at.empty() ? event.start_at : row->start_at;
        offer.EndAt = row->end_at.empty() ? event.end_at : row->end_at;
        // A limit of 0 means no limit: BuyableCount keeps its default, Unlimited.
        if (row->limit_count == 0) continue;
        const auto count = std::ranges::find_if(bought, [&](auto& c) { return c && c->MEventShopId == row->id; });
        // A limit of 3 with 1 taken leaves 2, and with no record it leaves 3. The floor at 0
        // matters beyond looks: 3 minus 4 would be -1, which is the value of Unlimited.
        offer.BuyableCount = std::max(0, row->limit_count - (count != bought.end() ? (*count)->Count : 0));
    }

    std::vector<EventShopItemCellData> shown;
    for (auto& [id, offer] : all) {
        const int before = offer.m_MData->preb_m_event_shop_id;
        // The offer waited for must be in the same group and sold out, though it need not be
        // within its own term. An unlimited one stays at -1 and never reaches 0, so whatever waits
        // for it stays hidden.
        const bool isUnlocked = before == 0 || (all.contains(before) && all.at(before).BuyableCount == 0);
        if (isUnlocked && TimeUtility::IsRange(offer.StartAt, offer.EndAt)) shown.push_back(offer);
    }
    // Comparing with 0 keeps unlimited offers, at -1, among those that can be had. Within both
    // parts the order by id remains.
    std::ranges::stable_partition(shown, [](auto& offer) { return offer.BuyableCount != 0; });
    return shown;
}

static std::vector<Row<MEventShopItem>> GoodsOf(const MEventShop& offer) {
    // The order by id is relied on by the callers: the first goods lend the offer its picture, and
    // the position is the number of the place in the title.
    return Sorted(RowsBy<MEventShopItem>(offer.m_event_shop_item_group_id), &IMData::id);
}

// The offer's own picture, or else its first goods.
static ResIcon::Data IconOf(const MEventShop& offer, const MEventShopItem& first) {
    if (offer.icon_path.empty()) return std::make_shared<ResIconData>(first.res_type, first.res_id, first.res_amount);
    const auto picture = std::make_shared<ResIconData>(offer.icon_path, 0);
    picture->Param.IsAmount = false;
    return picture;
}

// The title has a place for the name of each of the goods.
static std::string NameOf(const MEventShop& offer, const std::vector<Row<MEventShopItem>>& goods) {
    std::string name = offer.title.empty() ? "{0}" : Localized(offer.title);
    for (int i = 0; auto& item : goods) {
        const std::string place = "{" + std::to_string(i++) + "}", text = ResName::Get(item->res_type, item->res_id);
        // The search goes on behind the inserted name. Were it to start at the same spot, a name
        // that itself held the place would be replaced without end.
        for (std::size_t at = 0; (at = name.find(place, at)) != name.npos; at += text.size())
            name.replace(at, place.size(), text);
    }
    return name;
}

static bool CanPay(const MEventShop& offer) {
    return ResEnable::IsEnable(offer.cost_res_type, offer.cost_res_id, offer.cost_res_price);
}

void EventShopItemCell::tableViewCell(int, const Nuvo::UI::CellData& cellData) {
    data = std::dynamic_pointer_cast<EventShopItemCellData>(cellData);
    const MEventShop& offer = *data->m_MData;
    const auto goods = GoodsOf(offer);
    goodsIcon->node->SetActive(!goods.empty());
    // An offer without goods still gets its cell, with the icon hidden and the name empty; front()
    // must not be reached for it.
    if (goods.empty())
        GDebug::Error.Log("対象の項目は空の状態");
    else
        goodsIcon->Show(IconOf(offer, *goods.front()));
    nameText->text = goods.empty() ? "" : NameOf(offer, goods);

    const bool isSoldOut = data->BuyableCount == 0;
    soldOutCover->SetActive(isSoldOut);
    limitText->node->SetActive(!isSoldOut);
    tapSound->SetCanSound(!isSoldOut);
    // Pink marks a price the player cannot pay. A sold-out offer keeps the plain colour, as the
    // cover already tells why it cannot be had.
    price->Set(offer.cost_res_id, offer.cost_res_price, !isSoldOut && !CanPay(offer), offer.cost_res_type);
    limitText->text = Localized("EventShopItemReceveLimitCount", data->BuyableCount == data->Unlimited
                                                                     ? "<sprite name=infinity>"
                                                                     : std::to_string(data->BuyableCount));
}

void EventShopItemCell::OnClick() {
    // The local copy keeps the record alive while the callback runs, even if the cell is given
    // other data meanwhile.
    if (const auto offer = data; offer->BuyableCount != 0 && offer->m_callback) offer->m_callback(*offer);
}

// ---- the question ----

EventShopBuyDialogData::EventShopBuyDialogData(Row<MEventShop> shop, bool isBuy)
    : mShop(std::move(shop)), IsBuy(isBuy) {
    OverrideSize = {1100, 720};
    const auto goods = GoodsOf(*mShop);
    // Without goods the texts stay empty and resIconData stays none, which OnShow tests before it
    // draws the icon.
    if (goods.empty()) {
        GDebug::Error.Log("null Error EventShopBuyDialogData");
        return;
    }
    resIconData = IconOf(*mShop, *goods.front());
    if (!IsBuy) Short = Localized("EventShopErrorItemMissing");
    const int held = ResUtility::GetHaveAmount(mShop->cost_res_type, mShop->cost_res_id);
    NowCostValue = std::to_string(held);
    // Holding 120 at a price of 50 gives 70. The difference is not floored: holding 30 gives -20,
    // together with the note that something is missing.
    ResultCostValue = std::to_string(held - mShop->cost_res_price);
    Description = Localized("EventShopExchangeConfirmation", mShop->description.empty()
                                                                 ? ResName::Get(goods[0]->res_type, goods[0]->res_id)
                                                                 : Localized(mShop->description));
}

void EventShopBuyDialog::OnShow() {
    const auto& data = Data<EventShopBuyDialogData>();
    if (data.resIconData) goodsIcon->Show(data.resIconData);
    costIcon->Show(data.mShop->cost_res_type, data.mShop->cost_res_id, {.isFrame = false});
    description->text = data.Description;
    nowCost->text = data.NowCostValue;
    resultCost->text = data.ResultCostValue;
    note->text = data.Short;
    note->node->SetActive(!data.IsBuy);
}

// ---- the tab ----

void EventShopDialog::Setup(Row<MEvent> mEventData, int amount) {
    m_mEvent = std::move(mEventData);
    m_descriptionTxt->text = Localized(m_mEvent->shop_title);
    m_haveCount->Set(m_mEvent->m_event_item_id, amount);
    std::vector<std::shared_ptr<EventShopItemCellData>> cells;
    for (auto& offer : ShopOffers(*m_mEvent, bought)) {
        offer.m_callback = [this](auto& tapped) { ClickCallback(tapped); };
        cells.push_back(std::make_shared<EventShopItemCellData>(std::move(offer)));
    }
    m_tableView->SetData(cells, true);
}

void EventShopDialog::ClickCallback(const EventShopItemCellData& data) {
    GDebug::LogFormat("MEventShop ID:{0}", data.m_MData->id);
    // The term is tested again at the tap, because the list may have been drawn while the offer
    // was still open.
    if (!TimeUtility::IsRange(data.StartAt, data.EndAt)) return Go(TellAndRefresh("EventShopErrorOutOfTerm"));

    const bool isBuy = CanPay(*data.m_MData);
    DialogController::Buttons buttons{ParentBtn(EBtnSprite::CLOSE)};
    // The button to exchange exists only when the price can be paid; otherwise the question can
    // only be closed.
    if (isBuy)
        buttons.emplace_back(EBtnSprite::PINK, Localized("EventShopExchangeBtn"),
                             [shop = Ref(this), event = m_mEvent->id, offer = data.m_MData->id] {
                                 if (shop) Go(shop->Exchange(event, offer));
                             });
    DialogController::Simple::Show(std::make_shared<EventShopBuyDialogData>(data.m_MData, isBuy), std::move(buttons));
}

Task<> EventShopDialog::Exchange(int mEventId, int mEventShopId) {
    // Any other status ends here, without a message or refresh from this method, and `bought`
    // stays as it was.
    if (co_await API::Send<API::EventExchangeShopApiLogic>(mEventId, mEventShopId) != API::EResponseStatus::OK)
        co_return;
    // A response without counts leaves the earlier ones in place.
    if (const auto counts = API::ZQGameModel::GetInstance()->ApiInfo->EventShopLimitCount) bought = counts;
    co_await TellAndRefresh("EventShopExchangeEnd");
}

Task<> EventShopDialog::TellAndRefresh(const char* key) {
    // The refresh waits until the player has closed the message.
    co_await Manners::Tell(Localized(key));
    m_dialogRefresh();
}

}  // namespace ZQ::Event
