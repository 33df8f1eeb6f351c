// What needs the game server: the batches of popped bubbles, and the screen that no other leads to.
#include <gmock/gmock.h>

#include "ProductionApp.h"
#include "engine/canvas/Input.h"
#include "engine/device/Http.h"
#include "frame/Application.h"
#include "production/ProductionActions.h"
#include "production/manufacture/ManufacturePanel.h"
#include "production/old/ProductionPanel.h"
#include "production/town/MaterialBubble.h"
#include "production/town/TownProduction.h"
#include "protocol/Hooks.h"
#include "protocol/requests/Requests.h"
#include "standin/server/Server.h"
#include "ui/dialogs/DialogBase.h"
#include "ui/panels/PanelController.h"

using namespace ZQ;
using engine::The;
using testing::ElementsAre;

namespace {

// Adds a running server to the fixture. The server is a member, so it is up before the constructor
// body asks for its address. The requests that follow are awaited one by one, because signing in
// needs the account that signing up made, and the service starts once the player's state is there.
struct WithServer : ProductionApp {
    WithServer() {
        The<Application>().server = server.Address();
        The<ProtocolHooks>().AskAboutError = ProtocolHooks().AskAboutError;  // the first answer is taken
        PanelController::Init();
        Await(API::Send<API::SystemInfoLogic>());
        Await(API::Send<API::SignUpAPI>());
        Await(API::Send<API::SignInAPI>());
        service.Init();
        service.RegistTownBuilding(EProductionCategory::Cooking, building, [this] { ++refreshes; });
    }
    // Gives up after 600 frames without failing the test; what the test expects afterwards has to
    // reveal a task that never ended.
    template <class T>
    void Await(Task<T> task) {
        for (int i = 0; i < 600 && !task.Done(); ++i) Frames();
    }
    // Three orders of flour that are ready, with room for so much more in the box.
    Productions Ready(int room) {
        server.Command("set CookingMaterialGrid 3");
        // The cap is what the box holds now plus the room wanted, so the free space is exactly
        // room, whatever the new player starts with.
        server.Command("set CookingMaterialCap " +
                       std::to_string(PlayerState().PlayerMaterialBoxAmount.Cooking + room));
        Await(API::Send<API::ProductionMaterialApiLogic>(Flour, 3));
        server.Command("clock +100");
        // Signing in again fetches the player's state as it is after the clock was moved.
        Await(API::Send<API::SignInAPI>());
        // Reading the book empties it, so a test later finds just the requests it caused itself.
        server.Command("book");
        return service.CurrentProductionList(EProductionCategory::Cooking, true);
    }
    int Left() { return int(PlayerState().PlayerProductionInfo.size()); }
    // Presses what has that name or text, and waits for what follows.
    void Press(const std::string& name) {
        // Looks through the whole tree without stopping, so of several matches the last one is
        // pressed. A button matches by the name of its node or by the text of its first label.
        Ref<engine::Button> found;
        for (auto& button : The<engine::World>().Root().GetAllInChildren<engine::Button>())
            if (auto label = button->node->GetInChildren<engine::Label>();
                button->node->name == name || (label && label->text == name))
                found = button;
        // A failed ASSERT leaves this method but not the test that called it.
        ASSERT_TRUE(found) << name;
        found->Press();
        Seconds(1);
    }

    standin::Server server{{.tables = "resources/MasterCsvs", .tutorialDone = true}};
    ProductionService& service = ProductionService::Instance();
    // The refresh callback and the connections made by the tests hang on this scope; ending it
    // stands for leaving the town.
    Scope building;
    int refreshes = 0;
    // The line that one collecting request leaves in the book. Two requests are therefore expected
    // as done + done.
    const std::string done = "game/production/getMaterial 0\n";
};

}  // namespace

// A new claim restarts the wait before sending. The three pops take 4.5 seconds together and still
// nothing is claimed, yet one second after that the whole batch is in. A wait counted from the
// first claim would have sent it earlier and split it.
TEST_F(WithServer, BubblesPoppedInARowShareOneRequest) {
    const Productions ready = Ready(100);
    Productions claimed;
    service.ClaimedProduction.Connect(building, [&](auto& production) { claimed.push_back(production); });
    for (auto& production : ready) {
        const auto bubble = Nuvo::Res::Instantiate<MaterialBubble>();
        bubble->SetPlayerProductionInfo(production);
        EXPECT_TRUE(bubble->Pop());
        // A production that is already claimed can be claimed neither through its bubble nor
        // directly, or it would be asked for twice.
        EXPECT_FALSE(bubble->Pop());
        EXPECT_FALSE(service.ClaimProduction(production));
        Seconds(1.5);
        // The bubble removes itself after popping, and the reference turns empty with it.
        EXPECT_FALSE(bubble);
    }
    EXPECT_TRUE(claimed.empty());
    Seconds(1);
    EXPECT_EQ(claimed, ready);
    EXPECT_EQ(server.Command("book"), done);
    EXPECT_EQ(Left(), 0);
    EXPECT_FALSE(service.ClaimProduction(ready[0])) << "it has left the list";
}

TEST_F(WithServer, NoClaimIsLostBehindASlowAnswer) {
    const Productions ready = Ready(100);
    The<engine::HttpWorker>().delay = [] { return 200; };
    service.ClaimProduction(ready[0]);
    // Long enough for the first batch to leave, so the second claim arrives while its answer is
    // still held back.
    Seconds(2.1);
    service.ClaimProduction(ready[1]);
    bool isCollected = false;
    TownProduction::GetMaterial(ready, [&] { isCollected = true; });  // with one that is under way
    Seconds(10);
    EXPECT_TRUE(isCollected);
    EXPECT_EQ(Left(), 0);
    // The first request carries one production; the other two share the second, although one was
    // claimed by a bubble and one by GetMaterial.
    EXPECT_EQ(server.Command("book"), done + done);
}

// With room for 8, the first 5 flour fit and the next 5 would make 10. The refusal is known at
// once, but the dialog waits until the accepted batch is through: there is none after 1.5 seconds
// and one after 3. The two orders left behind need their bubbles again, hence the single refresh.
TEST_F(WithServer, AFullBoxIsSaidOnceTheOthersAreIn) {
    const Productions ready = Ready(8);
    EXPECT_TRUE(service.ClaimProduction(ready[0]));
    EXPECT_FALSE(service.ClaimProduction(ready[1]));
    Seconds(1.5);
    EXPECT_EQ(PanelController::OpenDialogs(), 0);
    Seconds(1.5);
    EXPECT_EQ(PanelController::OpenDialogs(), 1);
    EXPECT_EQ(Left(), 2);
    EXPECT_EQ(refreshes, 1);
}

TEST_F(WithServer, ADishThatNoLongerFitsStaysOnTheStove) {
    constexpr int Bread = 101;
    Await(API::Send<API::ProductionCookingApiLogic>(Bread));
    // Gives exactly as many loaves as may be held, so that even one more is too many.
    server.Command("give 30 101 " + std::to_string(MasterDataManage::Get<MGoods>(Bread)->limit));
    server.Command("clock +86400");
    Await(API::Send<API::SignInAPI>());
    server.Command("book");
    Await(ProductionActions::Instance().CollectGoods(PlayerState().PlayerProductionInfo[0]));
    Seconds(1);
    // The client sees by itself that the dish does not fit: no request goes out, a dialog opens
    // and the dish stays in the list.
    EXPECT_EQ(server.Command("book"), "");
    EXPECT_EQ(PanelController::OpenDialogs(), 1);
    EXPECT_EQ(Left(), 1);
}

// Code 314 passes without a dialog and 315 opens one, but both bring the bubbles back once. The
// same production is claimed in both turns, which works only if a refusal frees the claim.
TEST_F(WithServer, BubblesComeBackAfterAnyRefusal) {
    const Productions ready = Ready(100);
    for (auto [code, dialogs] : {std::pair(314, 0), {315, 1}}) {
        refreshes = 0;
        server.Command("next error " + std::to_string(code));
        EXPECT_TRUE(service.ClaimProduction(ready[0]));
        Seconds(3);
        EXPECT_EQ(refreshes, 1) << code;
        EXPECT_EQ(PanelController::OpenDialogs(), dialogs) << code;
    }
    // After the scope has ended, RefreshBubble no longer reaches the callback, so the count stays
    // at 1.
    building.End();
    service.RefreshBubble();
    EXPECT_EQ(refreshes, 1) << "the town is gone";
}

// Five orders reach the daily limit of 5 and fill the five slots. After the clock moves by a day
// there is no new sign-in, unlike in Ready, so the new day has to reach the client through
// ordinary requests, the first of which is refused.
TEST_F(WithServer, ADailyLimitEndsWithTheDayAlsoWhileTheGameRuns) {
    constexpr int Cacao = 1015;
    server.Command("set Rank 10");
    server.Command("set CookingMaterialGrid 5");
    Await(API::Send<API::ProductionMaterialApiLogic>(Cacao, 5));
    ASSERT_TRUE(TownProduction::IsExceededLimit(Cacao));
    server.Command("clock +86400");
    Await(API::Send<API::ProductionMaterialApiLogic>(Cacao));  // refused: no slot is free
    Await(service.CollectMaterials(service.CurrentProductionList(EProductionCategory::Cooking, true), false));
    EXPECT_EQ(Left(), 0);
    EXPECT_FALSE(TownProduction::IsExceededLimit(Cacao));
}

// The milk is ordered while three flour orders are ready, and one of those is collected before the
// player accepts. The list then shifts, so a place remembered from before would point to another
// order. In the end the milk has been collected and the other two flour orders are still there.
TEST_F(WithServer, AQuickStartPaysForItsOwnProductionWhenOthersLeaveMeanwhile) {
    const Productions ready = Ready(100);
    server.Command("set CookingMaterialGrid 4");
    The<engine::HttpWorker>().delay = [] { return 90; };
    Production collected;
    ProductionActions::Instance().AskQuickProduce(
        {"", 1, "", ""}, {.order = {{EProductionCategory::Cooking, true}, Milk},
                          .onCollected = [&](const ProductionYield& yield) { collected = yield.production; }});
    Seconds(1);
    service.ClaimProduction(ready[0]);
    // Sends the batch at once instead of waiting for the pause after the last claim.
    service.SendClaims();
    Press("Accept");
    Seconds(7);
    // Must be an ASSERT, because the next line reads through the pointer.
    ASSERT_TRUE(collected);
    EXPECT_EQ(collected->MMaterialId, Milk);
    EXPECT_THAT(*PlayerState().PlayerProductionInfo, ElementsAre(ready[1], ready[2]));
}

TEST_F(WithServer, TheScreenForOneCategorySewsHurriesAndCollects) {
    ProductionPanelDC::Instance().Category = EProductionCategory::Costume;
    PanelController::Show<ProductionPanel>();
    Seconds(1);
    Press("Slot1");
    PanelController::Get<ProductionPanel>()->node->GetInChildren<CostumeSetButton>()->Press();
    Seconds(1);
    const std::string sew = Localized("ProducitionFinishCostumeCreate");
    // Without a pattern the button opens a dialog and leaves the screen as it is, so the same
    // button works below once one is chosen.
    Press(sew);
    ASSERT_EQ(PanelController::OpenDialogs(), 1) << "no pattern is chosen yet";
    server.Command("book");
    // The elements are all made std::string, since the list in a range loop needs a single type.
    for (const std::string& button : {std::string("3"), sew, std::string("CreateButton"), std::string("Slot1"),
                                      Localized("ProductionQuickFinish"), std::string("Slot1")})
        Press(button);
    EXPECT_EQ(server.Command("book"),
              "game/production/clothing 0\ngame/production/fastFinishProduct 0\ngame/production/getGoods 0\n");
    EXPECT_EQ(PanelController::OpenDialogs(), 1);
}

TEST_F(WithServer, TheScreenForOneCategoryCooksFromItsListAndSellsFromAnyLockedPlace) {
    const auto open = [this](EProductionCategory category) {
        ProductionPanelDC::Instance().Category = category;
        PanelController::Show<ProductionPanel>();
        Seconds(1);
        return PanelController::Get<ProductionPanel>();
    };
    // With no category the screen must still open and let itself be closed.
    open(EProductionCategory::None)->Back();
    Seconds(1);
    const auto panel = open(EProductionCategory::Cooking);
    Press("Slot1");
    server.Command("book");
    panel->node->GetInChildren<RecipeScrollListItem>()->ExecuteTap();
    Seconds(1);
    // Going back from a chosen recipe leads to the list and keeps the panel, which is why the same
    // panel can be used again. The book shows that the first tap cost no request.
    panel->Back();
    Seconds(1);
    panel->node->GetInChildren<RecipeScrollListItem>()->ExecuteTap();
    Seconds(1);
    Press("CreateButton");
    EXPECT_EQ(server.Command("book"), "game/production/cooking 0\n");
    Press("Slot8");
    EXPECT_EQ(PanelController::OpenDialogs(), 1);
}

// A drag counts by where it ends and how it begins: 370 upwards reaches the slots, 120 does not,
// and one that starts sideways gives no order. Left counts the orders so far, so the case that
// succeeds has to come last.
TEST_F(WithServer, OnThePlainListOnlyADragUpOntoTheSlotsOrders) {
    ManufacturePanelDC::Instance().Category = EProductionCategory::Cooking;
    PanelController::Show<ManufacturePanel>();
    Seconds(1);
    const auto cells = PanelController::Get<ManufacturePanel>()->node->FindDeep("tableViewCells");
    struct {
        const char *what, *cell;
        engine::Vec2 by;
        int orders;
    } cases[] = {{"sideways first", "1", {900, 30}, 0},
                 {"dropped short of the slots", "1", {0, 120}, 0},
                 {"locked", "5", {0, 370}, 0},
                 {"onto the slots", "1", {0, 370}, 1}};
    auto& input = The<engine::Input>();
    for (auto& c : cases) {
        // Read anew for each case, because an earlier drag may have moved the list.
        const engine::Vec2 from = engine::Canvas::Where(*cells->Find(c.cell)).origin;
        input.Press(from);
        for (int step = 1; step <= 12; ++step) {
            // A frame between the moves lets the screen see the drag as a path and not as one
            // jump.
            Frames();
            input.Move(from + c.by * (float(step) / 12));
        }
        Frames();
        input.Release(from + c.by);
        Seconds(1.5);
        EXPECT_EQ(Left(), c.orders) << c.what;
    }
    EXPECT_EQ(PlayerState().PlayerProductionInfo[0]->MMaterialId, Milk);
    // Orders a second time by buttons alone, which must leave the panel itself open.
    Press("Slot2");
    Press("0");
    Press("Start");
    EXPECT_EQ(Left(), 2);
    EXPECT_TRUE(PanelController::Get<ManufacturePanel>()->IsShow()) << "the list and the detail have closed";
}
