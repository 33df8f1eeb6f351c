/*
 * Answers the buttons of the stalls: some send requests to the game server and show the result,
 * others only open a dialog with sample figures. The start prepares the panels and the user
 * service, binds the labels of the purse and then signs in. Whatever costs or sells something
 * first opens a dialog, and the request goes out from its accepting button. A request that fails
 * ends its task without a message from here.
 */
#include "debug/samples/Market.h"

#include "content/GoodsLookups.h"
#include "content/PlayerState.h"
#include "content/ResName.h"
#include "content/ResSlot.h"
#include "content/ResUtility.h"
#include "master/IMasterDataManager.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "protocol/requests/SignIn.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/EvoCardEffPanel.h"
#include "ui/resources/ResDetailIcon.h"
#include "ui/resources/RewardDialog.h"
#include "ui/resources/SpendDialogs.h"
#include "ui/resources/UseDiamondDialog.h"

namespace ZQ::Demo {

using API::EResponseStatus;
using API::Send;
using Lumeria::IMaster::IMasterDataManager;
using Simple = DialogController::Simple;

DESCRIBE_LAYOUT(MarketScene, Component, FIELDS(speech, coins, glass, needs),
                ACTIONS(OnPresents, OnChest, OnSell, OnMilk, OnLarder, OnShip, OnMint, OnLantern, OnOven, OnSlot,
                        OnCard, OnTitle))

static constexpr int Dish = 103, Flour = 1001, Milk = 1002;

void MarketScene::Register() { engine::The<engine::ComponentTypes>().Add<MarketScene>(); }

void MarketScene::OnStart() {
    cards = node->GetOrAdd<EvoCardManager>();
    titles = node->GetOrAdd<GetPlayerTitleManager>();
    PanelController::Init();
    PanelController::Clean(true);
    UserService::Instance().Init();
    ShowPurse();
    // The task runs on after this method has returned. The purse is bound before it, so changes in
    // the amounts that signing in brings reach the labels.
    Go(Enter());
}

// Who has no home on the game server yet moves in.
Task<> MarketScene::Enter() {
    if (!co_await API::SignInWithoutTitle()) co_return;
    ShowNeeds();
    Say(Localized("MarketReady"));
}

void MarketScene::ShowPurse() {
    auto& user = UserService::Instance();
    user.ObservableCoinAmount().Observe(*this,
                                        [this](const int& amount) { coins->text = engine::Format("{0:N0}", amount); });
    user.ObservableTotalCurrencyAmount().Observe(
        *this, [this](const int& amount) { glass->text = engine::Format("{0:N0}", amount); });
}

// What the oven's dish takes.
void MarketScene::ShowNeeds() {
    // The icons are built anew on each call, which is why this is called again after a sale and
    // once the oven has been started. Without the clearing they would pile up.
    needs->DestroyChildren();
    const auto recipe = IMasterDataManager::Get<MGoodsRecipe>(Dish);
    if (!recipe) return;
    for (auto& need : CsvClassExtensions::RequiredMaterials(*recipe))
        if (auto icon = Nuvo::Res::Instantiate<ResDetailIcon>(needs)) icon->Set(need.type, need.id, need.amount);
}

// ---- receiving ----

Task<> MarketScene::Presents() {
    // Both managers cache before the requests change what the player holds, and are set up after
    // the presents have come in. Moving these calls below the requests would leave nothing of the
    // earlier state to compare with.
    cards->Cache();
    titles->Cache();
    if (co_await Send<API::LoginBonusCrossDay>() != EResponseStatus::OK) co_return;
    if (co_await Send<API::PresentMultiReciveApiLogic>() != EResponseStatus::OK) co_return;
    if (!RewardDialogData().IsReward()) co_return Say(Localized("MarketNoPresents"));
    // The displays follow one another through callbacks: first the rewards, then the cards, and
    // the titles only when the cards are done. The scene can be gone by the time a callback runs,
    // so the reference is tested anew in each.
    RewardDialog::Show([self = Ref<MarketScene>(this)] {
        if (!self) return;
        self->Say(Localized("MarketThanks"));
        self->cards->Setup();
        self->titles->Setup();
        self->cards->Disp([self] {
            if (self) self->titles->Disp(nullptr);
        });
    });
}

void MarketScene::OnChest() {
    std::vector<ResIcon::Data> treasure;
    // At most 200 entries are taken, in the order of these types. The amount comes from the number
    // of entries so far: 0 gives 1, 1 gives 8 and 2 gives 3, and all of 1 to 12 turn up before the
    // row repeats.
    for (auto type : {EResourceType::Goods, EResourceType::Material, EResourceType::Recipe, EResourceType::Coin,
                      EResourceType::MagicCard})
        for (const int id : ResId::Get(type))
            if (treasure.size() < 200)
                treasure.push_back(std::make_shared<ResIconData>(type, id, int(treasure.size() * 7 % 12) + 1));
    RewardDialog::Show(treasure);
}

void MarketScene::OnSell() {
    // One constant feeds the text, the dialog and the sale, so what is confirmed is what is sold.
    constexpr int count = 2;
    Simple::ShowUsed(std::make_shared<UseDialog::UseResDialogData>(
                         Localized("MaterialBoxSellDlgTxt", ResName::Material(Flour), count), EResourceType::Material,
                         Flour, count, false),
                     ParentBtn(EBtnSprite::GOLD, Localized("MaterialBoxSellDlgCancel")),
                     ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxSellDlgOK"), [self = Ref<MarketScene>(this)] {
                         if (self) Go(self->Sell(Flour, count));
                     }));
}

void MarketScene::OnMilk() {
    const auto milk = IMasterDataManager::Get<MMaterial>(Milk);
    if (!milk) return;
    // This dialog shows what is received, not what is given up. The price of the row is for a
    // single piece, which matches the one that is sold.
    Simple::Show(std::make_shared<GetDialog::GetResDialogData>(
                     Localized("MaterialBoxSellDlgTxt", ResName::Material(Milk), 1), EResourceType::Coin,
                     int(ECoinType::PumoCoin), milk->sell_coin_price),
                 {ParentBtn(EBtnSprite::GOLD, Localized("MaterialBoxSellDlgCancel")),
                  ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxSellDlgOK"), [self = Ref<MarketScene>(this)] {
                      if (self) Go(self->Sell(Milk, 1));
                  })});
}

Task<> MarketScene::Sell(int mMaterialId, int count) {
    // The balance has to be read before the request, since the gain shown is the difference: 500
    // before and 620 after are shown as +120.
    const int before = ResUtility::GetHaveAmount(EResourceType::Coin, int(ECoinType::PumoCoin));
    if (co_await Send<API::SellMaterialApi>(mMaterialId, count) != EResponseStatus::OK) co_return;
    ShowNeeds();
    const int coin = ResUtility::GetHaveAmount(EResourceType::Coin, int(ECoinType::PumoCoin)) - before;
    Say(Localized("MaterialBoxSoldDlgTxt", ResName::Material(mMaterialId), count) + engine::Format("\n+{0:N0}", coin));
}

// ---- spending ----

void MarketScene::OnLarder() {
    // The cost is read once, so that the text and the dialog cannot name different amounts.
    const int cost = ResSlot::MaterialBox::Cooking::Cost();
    Simple::ShowUsed(
        std::make_shared<UseDialog::UseDiaDialogData>(
            Localized("MaterialBoxPanelAddCookingCapacityDlg", cost, ResSlot::MaterialBox::Cooking::AddNum()), cost, 0),
        ParentBtn(EBtnSprite::GOLD, Localized("MaterialBoxSellDlgCancel")),
        ParentBtn(EBtnSprite::PINK, Localized("MaterialBoxPanelAddCapacityDlgOK"), [self = Ref<MarketScene>(this)] {
            if (self) Go(self->EnlargeLarder());
        }));
}

Task<> MarketScene::EnlargeLarder() {
    if (co_await Send<API::BuyMaterialCapacityApi>(int(EProductionCategory::Cooking)) != EResponseStatus::OK) co_return;
    Simple::Show(Localized("MaterialBoxPanelAddCookingCapacityDlgMsg", ResSlot::MaterialBox::Cooking::AddNum()));
}

void MarketScene::OnShip() {
    // The accepting button is given no action, so no purchase is sent from here and the price is
    // only a figure to show.
    constexpr int price = 88'000;
    Simple::ShowUsed(std::make_shared<UseDialog::UseDiaDialogData>(Localized("MarketShip", price), price, 0),
                     ParentBtn(EBtnSprite::GOLD, Localized("MaterialBoxSellDlgCancel")),
                     ParentBtn(EBtnSprite::PINK, Localized("DeckUnlockDlgOK")));
}

void MarketScene::OnMint() {
    Simple::Show(std::make_shared<UseDialog::UseCoolDownDialogData>(Localized("MarketMint"), 1, false));
}

void MarketScene::OnLantern() {
    // As with the ship, accepting sends no request from here.
    Simple::ShowUsed(std::make_shared<UseDialog::UseEventItemDialogData>(1, 5, Localized("MarketBox")),
                     ParentBtn(EBtnSprite::GOLD, Localized("MaterialBoxSellDlgCancel")),
                     ParentBtn(EBtnSprite::PINK, Localized("DeckUnlockDlgOK")));
}

// ---- sea glass for time and room ----

Task<> MarketScene::Oven() {
    // A dish is started only when nothing is in production; otherwise the request is skipped and
    // the dialog deals with what is already there.
    if (PlayerState().PlayerProductionInfo.empty() &&
        co_await Send<API::ProductionCookingApiLogic>(Dish) != EResponseStatus::OK)
        co_return;
    ShowNeeds();
    // An accepted request is no proof that a record has arrived, and the next line reads the first
    // element, so the list is tested again.
    if (PlayerState().PlayerProductionInfo.empty()) co_return;
    // This shares ownership of the record, which therefore outlives a change of the list while the
    // dialog is open.
    const auto production = PlayerState().PlayerProductionInfo[0];
    const auto dialog = co_await UseDiamondDialog::Show({Localized("ProductionPanelQuickFinishText"), production,
                                                         Localized("ProductionPanelQuickFinish"),
                                                         Localized("ProductionPanelQuickFinishCancel")});
    if (dialog)
        dialog->OnAcceptButton([self = Ref<MarketScene>(this), production] { return self->FinishNow(production); });
}

Task<> MarketScene::FinishNow(std::shared_ptr<PlayerProductionInfo> production) {
    // Production may have finished by itself while the dialog was open; then the paid request is
    // left out. If that request fails, the method ends before the panel is left.
    if (!production->IsFinished() && co_await Send<API::FastFinishApiLogic>(production->ID) != EResponseStatus::OK)
        co_return;
    // Finishing does not hand the dish over; collecting is a request of its own. The panel is left
    // whatever the answer to it is, but the reward is shown only on success.
    const auto status = co_await Send<API::GetGoodsApiLogic>(production->ID);
    PanelController::Return();
    if (status == EResponseStatus::OK)
        RewardDialog::Show([self = Ref<MarketScene>(this)] {
            if (self) self->Say(Localized("MarketThanks"));
        });
}

Task<> MarketScene::Slot() {
    // Without a cost there is nothing to offer, and no dialog opens.
    const auto cost = UserService::Instance().GetExpandCost(EProductionCategory::Cooking, false);
    if (!cost) co_return;
    const auto dialog = co_await UseDiamondDialog::Show({Localized("ManufacturePanelExpandText"), *cost,
                                                         Localized("ManufacturePanelExpand"),
                                                         Localized("ManufacturePanelExpandCancel")});
    if (dialog) dialog->OnAcceptButton([self = Ref<MarketScene>(this)] { return self->BuySlot(); });
}

Task<> MarketScene::BuySlot() {
    const auto status = co_await Send<API::ExpandSlotApiLogic>(int(EProductionCategory::Cooking), false);
    if (status != EResponseStatus::OK) co_return;
    // The panel is left only after a successful purchase; after a failed one it stays open.
    PanelController::Return();
    Say(Localized("MarketThanks"));
}

// ---- what cards bring ----

Task<> MarketScene::Card() {
    const auto held = PlayerState().PlayerCard;
    // The null row covers both a player without cards and a card whose master row is not found.
    const auto row = held.empty() ? nullptr : IMasterDataManager::Get<MCard>(held[0]->MId);
    if (!row) co_return;
    const auto panel = co_await EvoCardEffPanel::Open(row, 1);
    if (panel) co_await panel->Play(row, 2);
}

void MarketScene::OnTitle() {
    std::vector<Row<MCard>> known;
    // The first two cards that bring a title are enough. They are handed to Setup directly, so
    // unlike with the presents no request or earlier Cache is needed here.
    for (auto& card : IMasterDataManager::GetList<MCard>())
        if (card->m_player_title_id > 0 && known.size() < 2) known.push_back(card);
    titles->Setup(known);
    titles->Disp([self = Ref<MarketScene>(this)] {
        if (self) self->Say(Localized("MarketThanks"));
    });
}

}  // namespace ZQ::Demo
