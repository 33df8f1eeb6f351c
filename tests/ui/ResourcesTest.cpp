// Icons, rewards and spending, with the game's own tables and layouts.
#include "content/Res.h"
#include "engine/world/Parts.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/UserService.h"
#include "ui/DialogsApp.h"
#include "ui/Hooks.h"
#include "ui/resources/EvoCardEffPanel.h"
#include "ui/resources/EvoCardManager.h"
#include "ui/resources/GetPlayerTitleManager.h"
#include "ui/resources/RewardDialog.h"
#include "ui/resources/SpendDialogs.h"
#include "ui/resources/UseDiamondDialog.h"
#include "ui/texts/LocalizeText.h"

using namespace ZQ;

namespace {

// Runs the resource icons, the reward and spending dialogs and the card screens against a player
// whose holdings the tests set by hand. ResourcesApp registers the component types, layouts and
// tables, then builds a model with an empty player. The object in `state` is the one the model
// holds, so a test may write to it directly, while Hold also emits an update to listeners.
// SpendingApp starts from 100 free diamonds and lets Buyer components ask for some of them. A
// typical test sets the state, shows a dialog, fetches it with Open, answers it, lets time pass
// and then compares counters or texts.
struct ResourcesApp : DialogsApp {
    ResourcesApp() {
        auto& types = engine::The<engine::ComponentTypes>();
        engine::AddWorldParts(types);
        types.Add<LocalizeText>();
        Nuvo::Res::Install();
        MasterDataManage::InitAllCSV(true);
        auto& model = API::ZQGameModel::Create();
        model.ApiInfo = std::make_shared<API::ZQAPIInformation>();
        state = model.UpdateInfo = std::make_shared<API::ZQUpdateInformation>();
        state->Player = std::make_shared<API::ZQPlayerInfo>();
        UserService::Instance().Init();
    }
    // Free and paid diamonds stay separate amounts: after Hold(30, 100) a field for diamond id 1
    // shows 100, the paid ones, and one for id 2 shows 130, the sum.
    void Hold(int free, int paid) {
        state->Player->FreeDiamond = free;
        state->Player->Diamond = paid;
        API::ZQGameModel::OnUpdateInfo().Emit(state);
    }
    Ref<Node> Canvas() {
        Node& node = engine::The<engine::World>().Root().AddChild("Canvas");
        node.Add<engine::Rect>();
        node.Add<engine::Canvas>();
        return node;
    }
    // Joins the button texts with a "|" after each, so a single comparison checks the number, the
    // order and the wording of the buttons.
    std::string Row(Ref<Node> frame) {
        std::string all;
        for (auto& button : frame->GetAllInChildren<LabelButton>()) all += button->text() + "|";
        return all;
    }
    std::shared_ptr<API::ZQUpdateInformation> state;
};

// ---- icons ----

TEST(ResIcon, ShowsTheIconOfTheKindAndKeepsIt) {
    ResourcesApp app;
    auto icon = ResIcon::Create(app.Canvas());
    // Gives the type names of the icons found after a Set, run together: one name means a single
    // icon, and an empty string means none.
    auto shown = [&](std::shared_ptr<ResIconData> data) {
        icon->Set(data);
        std::string all;
        for (auto& child : icon->node->GetAllInChildren<IconBase>()) all += child->Type().name;
        return all;
    };
    auto of = [](EResourceType type, int id) { return std::make_shared<ResIconData>(type, id, 1); };
    EXPECT_EQ(shown(of(EResourceType::Goods, 101)), "GoodsIcon");
    const auto first = icon->GetIcon<GoodsIcon>();
    EXPECT_EQ(shown(of(EResourceType::Coin, 1)), "CoinIcon");
    EXPECT_EQ(shown(of(EResourceType::Material, 1001)), "AnyIcon");
    EXPECT_EQ(shown(of(EResourceType::Error, 0)), "");
    EXPECT_EQ(shown(of(EResourceType::Goods, 102)), "GoodsIcon");
    // The goods icon was replaced by a coin, a material and nothing at all in between, yet the
    // same component must come back, now for id 102.
    EXPECT_TRUE(icon->GetIcon<GoodsIcon>() == first);
    auto pictured = of(EResourceType::Goods, 101);
    // A path of its own outranks the kind: goods 101 gave a GoodsIcon above, but with a picture
    // set it is drawn by AnyIcon.
    pictured->iconPath = "Images/Common/item_diamond.png";
    EXPECT_EQ(shown(pictured), "AnyIcon");
    // The message is evaluated only when the expectation fails, so front() is not called on an
    // empty list.
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

TEST(ResIcon, ATapRunsTheLatestActionUnlessItIsDisabled) {
    ResourcesApp app;
    auto icon = ResIcon::Create(app.Canvas());
    auto data = std::make_shared<ResIconData>(EResourceType::Diamond, 2, 5);
    icon->Set(data);
    int taps = 0;
    // Set after the data was handed over: the icon shares the object and must look up the action
    // at the tap, not keep the one it had at Set.
    data->Param.callBack = [&] { ++taps; };
    icon->OnClick();
    data->Param.IsDisable = true;
    // Refresh carries the changed flag over to the shown icon, which is then no longer
    // interactable. The tap that follows must leave the count at 1.
    icon->Refresh();
    icon->OnClick();
    EXPECT_EQ(taps, 1);
    EXPECT_FALSE(icon->GetIcon<DiaIcon>()->Interactable());
    app.Canvas()->Add<DiaIcon>()->SetInteractable(false);  // one without a shade stays as it is
}

TEST(ResIcon, FramesTellTheKindsApart) {
    ResourcesApp app;
    // Goods stand here twice because the kind alone doesn't decide: id 101 gets the object frame,
    // while id -1 falls back to the one that coins get too.
    const std::tuple<EResourceType, int, const char*> cases[] = {
        {EResourceType::Goods, 101, "item_frame_cook_object.png"},
        {EResourceType::Material, 1001, "item_frame_cook_material.png"},
        {EResourceType::Recipe, 5101, "item_frame_cook_material.png"},
        {EResourceType::Goods, -1, "item_frame_others"},
        {EResourceType::Coin, 1, "item_frame_others"},
    };
    for (auto& [type, id, frame] : cases)
        EXPECT_EQ(IconUtility::FramePath(type, id), std::string("Images/Common/") + frame);
}

// ---- rewards ----

TEST(Rewards, ListWhatWasReceivedAndGoOnWhenClosed) {
    ResourcesApp app;
    int ends = 0;
    // With an empty list no dialog is needed, so the action has to run within the call itself,
    // before a single frame passes.
    RewardDialog::Show([&] { ++ends; });
    EXPECT_EQ(ends, 1);  // nothing was received

    // Builds one received item. A `changed` above 0 marks it as turned into that many coins, and
    // the list must then show the coins in its place.
    auto change = [](int id, int amount, int changed) {
        auto info = std::make_shared<ResourceChangeInfo>();
        info->GetResType = int(EResourceType::Goods), info->GetResId = id, info->GetAmount = amount;
        info->IsChange = changed > 0;
        info->ChangeResType = int(EResourceType::Coin), info->ChangeResId = 1, info->ChangeAmount = changed;
        return info;
    };
    auto& info = *API::ZQGameModel::GetInstance()->ApiInfo;
    info.ResourceChange = {change(103, 1, 500), change(101, 2, 0), change(101, 3, 0)};
    info.RealRewardStories = {1};
    std::string listed;
    for (auto& icon : RewardDialogData().ResRewardList)
        listed += engine::Format("{0}:{1}x{2} ", int(icon->mType), icon->mId, icon->amount);
    // Item 103 came first but was changed, so it appears as 500 coins behind the plain goods, and
    // the story follows last. The two entries for 101 stay apart as x2 and x3 and are not added up
    // to x5.
    EXPECT_EQ(listed, "30:101x2 30:101x3 61:1x500 37:1x0 ");

    RewardDialog::Show([&] { ++ends; });
    auto frame = app.Open<SimpleDialog>();
    ASSERT_TRUE(frame);
    EXPECT_EQ(frame->node->GetAllInChildren<ResIcon>().size(), 4u);
    PanelController::Back();
    app.Seconds(1);
    // The count was 1 from the call that had nothing to show. The second action has to wait for
    // the dialog to be closed, which brings it to 2.
    EXPECT_EQ(ends, 2);
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

// ---- spending ----

TEST(Spending, OffersTheShopToWhoCannotPay) {
    // Free and paid diamonds are spent together: 30 + 100 = 130, which leaves 80 after a cost of
    // 50 and -20 after 150. The row "shop" isn't a button text but marks the case in which the
    // caller's buttons give way to the two shop ones.
    const struct {
        int free, paid, cost;
        const char *amounts, *row;
    } cases[] = {{30, 100, 50, "130|80|", "cancel|buy|"}, {30, 100, 150, "130|-20|", "shop"}};
    for (auto& c : cases) {
        // A new app for each case keeps panels and hooks of the first from reaching the second.
        ResourcesApp app;
        int bought = 0, shops = 0;
        engine::The<UiHooks>().openShop = [&](auto, int) { ++shops; };
        app.Hold(c.free, c.paid);
        DialogController::Simple::ShowUsed(std::make_shared<UseDialog::UseDiaDialogData>("A ship?", c.cost, 0),
                                           ParentBtn(EBtnSprite::GOLD, "cancel"),
                                           ParentBtn(EBtnSprite::PINK, "buy", [&] { ++bought; }));
        auto frame = app.Open<SimpleDialog>();
        ASSERT_TRUE(frame);
        // Made a std::string so that the characters are compared; two plain `const char*` would
        // compare by address.
        const bool pays = c.row != std::string("shop");
        const auto shop = Localized("AutoGoShopAllowBtnTxt");
        EXPECT_EQ(app.Row(frame->node), pays ? c.row : Localized("AutoGoShopCancelBtnTxt") + "|" + shop + "|");
        std::string amounts;
        for (auto* name : {"beforeTxt", "afterTxt"})
            amounts += frame->node->FindDeep(name)->Get<engine::Label>()->PlainText() + "|";
        EXPECT_EQ(amounts, c.amounts);
        app.Press(frame->node, pays ? "buy" : shop);
        // The two counters exclude each other: whoever can't pay gets to the shop, and the
        // caller's own action must not run on the way.
        EXPECT_EQ(bought, pays ? 1 : 0);
        EXPECT_EQ(shops, pays ? 0 : 1);
    }
}

// "before after", and "!" where the player is warned.
template <class TField>
std::string Amounts(ResourcesApp& app, const std::function<void(TField&)>& set) {
    // Each call gets a canvas and a field of its own, so FindDeep can't meet the labels of an
    // earlier field. The layout of TField must contain all three named nodes, as the results are
    // used unchecked.
    auto field = Nuvo::Res::Instantiate<TField>(app.Canvas());
    set(*field);
    auto text = [&](const char* name) {
        // The type of `field` depends on TField, so without the word `template` the `<` after Get
        // would be read as "less than".
        return field->node->FindDeep(name)->template Get<engine::Label>()->PlainText();
    };
    return text("beforeTxt") + " " + text("afterTxt") + (field->node->FindDeep("warningTxt")->IsActive() ? " !" : "");
}

TEST(Spending, FieldsShowWhatIsHeldBeforeAndAfter) {
    using namespace UsedField;
    ResourcesApp app;
    app.Hold(30, 100);
    // Coins and mints are set after Hold has emitted its update, so the fields have to read the
    // state when they are set and can't rely on that update.
    app.state->Player->Coin = 500;
    PlayerSundriesBoxInfo mints;
    mints.MId = 1, mints.Count = 3;
    app.state->PlayerEffectItem = {std::make_shared<PlayerEffectItemInfo>(mints)};
    const auto dia = EResourceType::Diamond, coin = EResourceType::Coin;
    // Set counts forward from what is held: 500 - (-120) = 620, and 500 - 501 = -1 brings the
    // warning. SetAfterUsing and the `true` of CoolDownUsedField take the held amount as the
    // result and work back to the one before: 500 - 120 = 380, and 3 + 2 = 5.
    const std::pair<std::string, const char*> cases[] = {
        {Amounts<CoinUsedField>(app, [](auto& f) { f.Set(-120); }), "500 620"},
        {Amounts<CoinUsedField>(app, [](auto& f) { f.Set(501); }), "500 -1 !"},
        {Amounts<CoinUsedField>(app, [](auto& f) { f.SetAfterUsing(120); }), "380 500"},
        {Amounts<CoolDownUsedField>(app, [](auto& f) { f.Set(2, false); }), "3 1"},
        {Amounts<CoolDownUsedField>(app, [](auto& f) { f.Set(4, false); }), "3 -1 !"},
        {Amounts<CoolDownUsedField>(app, [](auto& f) { f.Set(2, true); }), "5 3"},
        {Amounts<ResUsedField>(app, [=](auto& f) { f.Set(dia, 1, 110); }), "100 -10 !"},
        {Amounts<ResUsedField>(app, [=](auto& f) { f.Set(dia, 2, 110); }), "130 20"},
        {Amounts<GotField::ResGotField>(app, [=](auto& f) { f.Set(coin, 1, 30); }), "500 530"},
    };
    for (auto& [shown, wanted] : cases) EXPECT_EQ(shown, wanted);
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

// Asks for diamonds in the way a screen does, as a coroutine. `dialog` is filled only once Show
// has delivered the opening, and with `attaches` false the opening stays without an action, so
// that a test can add one later.
struct Buyer : Component {
    int bought = 0;
    bool isSlow = false;
    std::shared_ptr<UseDiamondDialog::Opening> dialog;
    Task<> Ask(int cost, bool attaches) {
        dialog = co_await UseDiamondDialog::Show({"?", cost, "buy", "no"});
        if (attaches) dialog->OnAcceptButton([this] { return Buy(); });
    }
    Task<> Buy() {
        // Counted before the wait, so that a second run shows up at once and not only after the
        // two seconds.
        ++bought;
        if (isSlow) co_await engine::Seconds{2};
        // The action closes the dialog itself. With isSlow the dialog therefore stays open for the
        // two seconds, which leaves time for further taps.
        PanelController::Return();
    }
    DESCRIBED
};
DESCRIBE_LAYOUT(Buyer, Component, FIELDS(), ACTIONS())

struct SpendingApp : ResourcesApp {
    SpendingApp() { Hold(100, 0); }
    Ref<Buyer> Enter() { return engine::The<engine::World>().Root().AddChild("Buyer").Add<Buyer>(); }
    void Accept(int times = 1) {
        // Calls the panel directly and not through a button, so an accept can also arrive while
        // the dialog is closing or after it has closed.
        for (int i = 0; i < times; ++i) PanelController::Get<UseDiamondDialog>()->DialogAccept();
    }
};

TEST(SpendingDiamonds, RunsOnlyTheActionOfWhoAsks) {
    SpendingApp app;
    auto first = app.Enter(), second = app.Enter();
    Go(first->Ask(10, true));
    ASSERT_TRUE(app.Open<UseDiamondDialog>());
    // Asked while the first dialog is still open. The second opening has no action yet, and an
    // accept must not fall through to the first one's.
    Go(second->Ask(20, false));
    app.Open<UseDiamondDialog>();
    app.Accept();  // too early for the second one's action: the dialog closes
    app.Seconds(1);
    EXPECT_EQ(first->bought + second->bought, 0);
    // Comes after its opening has ended and must have no effect. If it reached the dialog that
    // returns next, the accept below would set 100 here and leave the first buyer with 0.
    second->dialog->OnAcceptButton([&] { second->bought = 100; });
    ASSERT_TRUE(app.Open<UseDiamondDialog>());  // the first one's again
    app.Accept();
    app.Seconds(1);
    EXPECT_EQ(first->bought, 1);
    EXPECT_EQ(second->bought, 0);
    EXPECT_FALSE(app.Open<UseDiamondDialog>());
}

TEST(SpendingDiamonds, HappensOnceAndNeverAfterTheEnd) {
    SpendingApp app;
    auto buyer = app.Enter();
    buyer->isSlow = true;
    Go(buyer->Ask(10, true));
    ASSERT_TRUE(app.Open<UseDiamondDialog>());
    // Two accepts at the same moment, and a third one second later, all fall within the two
    // seconds that Buy takes. Only the first may count.
    app.Accept(2);
    app.Seconds(1);
    app.Accept();
    app.Seconds(3);
    EXPECT_EQ(buyer->bought, 1);
    app.Accept();  // it is closed
    EXPECT_EQ(buyer->bought, 1);

    Go(buyer->Ask(10, true));
    ASSERT_TRUE(app.Open<UseDiamondDialog>());
    PanelController::Back();
    // Going back has begun to close the dialog, but time hasn't moved on yet. An accept in this
    // gap must not buy.
    app.Accept();
    app.Seconds(1);
    EXPECT_EQ(buyer->bought, 1);
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

TEST(SpendingDiamonds, ShowsTheTimeAsOtherScreensDoAndWhatIsMissing) {
    SpendingApp app;
    // Show is started from the test body and not by a component, so the loop's own scope is
    // entered until the test ends.
    const engine::InScope in(engine::The<engine::Loop>().scope);
    Go(UseDiamondDialog::Show({"!", UseDiamondDialogItemInfo{EResourceType::Goods, 101, 1500}, "yes", "no"}));
    auto dialog = app.Open<UseDiamondDialog>();
    ASSERT_TRUE(dialog);
    EXPECT_EQ(dialog->node->FindDeep("productionCountdown")->Get<engine::Label>()->text, "01:00:00");
    PanelController::Back();
    app.Seconds(1);
    Go(UseDiamondDialog::Show({"!", 1200, "yes", "no"}));
    ASSERT_TRUE(app.Open<UseDiamondDialog>());
    // 100 held - 1,200 asked = -1,100, written with a separator. `dialog` was fetched for the
    // first opening and is still good here, because the same panel is used again.
    EXPECT_EQ(dialog->node->FindDeep("resultDiamondsText")->Get<engine::Label>()->text, "-1,100");
    EXPECT_FALSE(dialog->node->FindDeep("Accept")->IsActive());
    EXPECT_TRUE(dialog->node->FindDeep("Shop")->IsActive());
}

// ---- what cards bring ----

TEST(NewCards, RiseAndBringTitlesOnce) {
    ResourcesApp app;
    auto card = [](int id, int mId, int level) {
        auto info = std::make_shared<PlayerCardInfo>();
        info->ID = id, info->MId = mId, info->UpperLevel = level;
        return info;
    };
    auto risen = card(1, 1, 1);
    app.state->PlayerCard = {risen, card(2, 2, 2)};
    EvoCard evolution;
    // Without a Cache there is nothing to compare with, so the list is empty and doesn't name
    // every card.
    EXPECT_TRUE(evolution.GetList().empty());
    evolution.Cache();
    GetPlayerTitle titles;
    titles.Cache();
    // Changes the very object that was in the list at Cache time. The rise can only be noticed if
    // Cache noted the levels themselves and not just the pointers.
    risen->UpperLevel = 2;
    app.state->PlayerCard = {card(4, 4, 2), risen, card(2, 2, 2), card(3, 3, 1)};
    std::string ids;
    for (auto& row : evolution.GetList()) ids += std::to_string(row->id) + " ";
    // Card 1 rose from 1 to 2 and card 4 is new at level 2. Card 2 was at level 2 before and card
    // 3 is new at level 1, so both are left out. The order is that of the player's cards.
    EXPECT_EQ(ids, "4 1 ");

    auto titled = [](int title) {
        auto row = std::make_shared<MCard>();
        row->m_player_title_id = title;
        return row;
    };
    // Title 1 is listed once although two cards bring it, the null row and title 0 are skipped,
    // and an id without a text still yields an entry, an empty one.
    EXPECT_EQ(GetPlayerTitle::GetList({titled(1), nullptr, titled(0), titled(1), titled(99999)}),
              (std::vector<std::string>{Localized("PlayerTitle_01"), ""}));
}

TEST(NewCards, OneThatIsTappedAwayDoesNotTurnTheNextOver) {
    ResourcesApp app;
    const auto cards = engine::The<engine::World>().Root().AddChild("Results").Add<EvoCardManager>();
    // Cached before the player has any cards, so both cards at level 2 count as risen later.
    cards->Cache();
    const auto risen = [](int id) {
        auto card = std::make_shared<PlayerCardInfo>();
        card->ID = card->MId = id, card->UpperLevel = 2;
        return card;
    };
    app.state->PlayerCard = {risen(1), risen(2)};
    cards->Setup();
    cards->Disp(nullptr);
    const auto isShown = [] {
        const auto panel = PanelController::Get<EvoCardEffPanel>();
        return panel && panel->IsShow() && !PanelController::IsGuard();
    };
    const auto waitFor = [&](bool shown) {
        // The limit of 120 rounds turns a panel that fails to come or go into a failed check and
        // not an endless loop.
        for (int i = 0; i < 120 && isShown() != shown; ++i) app.Frames();
        return isShown() == shown;
    };
    ASSERT_TRUE(waitFor(true));
    PanelController::Back();
    // `&&` works from left to right: first the tapped card has to go, and only then is the next
    // one awaited.
    ASSERT_TRUE(waitFor(false) && waitFor(true));
    const auto turned = PanelController::Get<EvoCardEffPanel>()->node->FindDeep("m_nextCardImg");
    app.Seconds(0.6);
    // At 0.6 seconds the second card must still be unturned, and by 1.1 seconds it must have
    // turned. A delay left over from the first card would turn it too early.
    EXPECT_FALSE(turned->IsActiveSelf());
    app.Seconds(0.5);
    EXPECT_TRUE(turned->IsActiveSelf());
}

TEST(NewCards, TheirEndIsReportedAlthoughTheirScreensAreLost) {
    ResourcesApp app;
    engine::The<UiHooks>().isTutorialOver = [] { return true; };
    Node& node = engine::The<engine::World>().Root().AddChild("Results");
    const auto cards = node.Add<EvoCardManager>();
    cards->Cache();
    auto card = std::make_shared<PlayerCardInfo>();
    card->ID = card->MId = 1, card->UpperLevel = 2;
    app.state->PlayerCard = {card};
    cards->Setup();
    int ends = 0;
    cards->Disp([&] { ++ends; });
    // Destroys the panel in the middle of its show. The caller waits for the end action, so it has
    // to run even though no panel is left to close.
    app.Open<EvoCardEffPanel>()->node->Destroy();
    app.Seconds(1);
    EXPECT_EQ(ends, 1);

    auto titled = std::make_shared<MCard>();
    titled->m_player_title_id = 1;
    const auto titles = node.Add<GetPlayerTitleManager>();
    titles->Setup(std::vector<ZQ::Row<MCard>>{titled});
    titles->Disp([&] { ++ends; });
    app.Open<SimpleDialog>()->node->Destroy();
    app.Seconds(1);
    EXPECT_EQ(ends, 2);
}

TEST(NewCards, AreShownOneAfterAnother) {
    ResourcesApp app;
    engine::The<UiHooks>().isTutorialOver = [] { return true; };
    auto card = std::make_shared<PlayerCardInfo>();
    card->ID = card->MId = 1, card->UpperLevel = card->TrainingLevel = 1;
    app.state->PlayerCard = {card};
    Node& node = engine::The<engine::World>().Root().AddChild("Results");
    auto cards = node.Add<EvoCardManager>();
    auto titles = node.Add<GetPlayerTitleManager>();
    cards->Cache();
    card->UpperLevel = 2;
    cards->Setup();
    int ends = 0;
    cards->Disp([&] { ++ends; });
    // Nobody taps here: the show is still running after 2 seconds and must have ended by itself
    // after 5.
    app.Seconds(2);
    EXPECT_EQ(ends, 0);
    app.Seconds(3);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(cards->IsFinish);
    EXPECT_EQ(PanelController::TransitionPanelCount(), 0);

    auto titled = std::make_shared<MCard>();
    titled->m_player_title_id = 1;
    titles->Setup(std::vector<ZQ::Row<MCard>>{titled});
    titles->Disp([&] { ++ends; });
    ASSERT_TRUE(app.Open<SimpleDialog>());
    PanelController::Back();
    app.Seconds(1);
    EXPECT_EQ(ends, 2);
    engine::The<UiHooks>().isTutorialOver = [] { return false; };
    // The titles are still set up from before, but while the tutorial runs they are passed over,
    // and the action runs within the call.
    titles->Disp([&] { ++ends; });
    EXPECT_EQ(ends, 3);
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

}  // namespace
