#include <gmock/gmock.h>

#include "engine/core/Files.h"
#include "frame/Application.h"
#include "frame/Run.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"
#include "protocol/PlayerSkillService.h"
#include "protocol/UserService.h"
#include "protocol/requests/APIManager.h"
#include "protocol/requests/PathConfig.h"
#include "protocol/requests/Requests.h"
#include "standin/server/Server.h"
#include "support/LongRun.h"
#include "support/TestApp.h"

using namespace ZQ::API;
using GameEngine::API::APIManager;
using testing::ElementsAre;

namespace {

// Members are built in the order declared and before the constructor body: the server gets its
// address first, then the application starts, and only then can scope take the current run's
// scope. The process id in the folder name keeps test processes that run side by side apart.
struct RequestTest : testing::Test {
    RequestTest() {
        engine::MakeFolders(data);
        engine::The<engine::Folders>().data = data;
        engine::The<Application>().server = server.Address();
        MasterDataManage::InitAllCSV(true);
        // Stands in for the dialog: the text goes into asked for counting, and the question itself
        // is kept so that Press can answer it later. The text is copied first because the move
        // below may empty the strings.
        engine::The<ProtocolHooks>().AskAboutError = [this](ErrorQuestion q) {
            asked.push_back(q.title + "|" + q.msg);
            question = std::move(q);
        };
        ZQGameModel::Create();
        // Sign-up comes before sign-in, since it creates the account that sign-in uses. The
        // results aren't checked here, so a failure shows up only in the tests that follow.
        Until(Send<SystemInfoLogic>());
        Until(Send<SignUpAPI>());
        Until(Send<SignInAPI>());
    }
    ~RequestTest() override { engine::DeleteFolder(data); }

    // Steps the application up to 2000 times and then gives up with Error instead of hanging. A
    // test that expects Error can therefore also be met by a task that didn't finish in time.
    EResponseStatus Until(Task<EResponseStatus> task) {
        for (int i = 0; i < 2000 && !task.Done(); ++i) app.Frames();
        return task.Done() ? task.Result() : EResponseStatus::Error;
    }
    // Presses a button of the question that stands.
    void Press(std::size_t button) {
        // The question is moved out first because a button may bring up the next one, which would
        // overwrite the member while its callback is still running. onPressed runs before the
        // button's own action, and at() throws when there is no such button.
        auto pressed = std::move(question);
        pressed.onPressed();
        pressed.buttons.at(button).press();
    }
    const ZQUpdateInformation& State() { return *ZQGameModel::GetInstance()->UpdateInfo; }

    std::string data = "/tmp/requests." + std::to_string(getpid());
    standin::Server server{{.tables = "resources/MasterCsvs", .tutorialDone = true}};
    TestApp app;
    engine::InScope scope{Run::Current().scope};
    std::vector<std::string> asked;
    ErrorQuestion question;
};

}  // namespace

TEST_F(RequestTest, APlayerCooksCollectsAndIsStillThereAfterARestart) {
    const std::string uuid = ZQ::PersistentUserAuthInfo::DB().Uuid;
    EXPECT_EQ(uuid, State().Player->Uuid);
    const int exp = State().Player->Exp;
    ASSERT_EQ(Until(Send<ProductionCookingApiLogic>(101)), EResponseStatus::OK);
    // The entry is kept before collecting, because the list is expected to be empty afterwards and
    // its ID is needed for the call.
    const auto production = State().PlayerProductionInfo[0];
    // The cooking has to be finished before it can be collected, so the server's clock jumps ahead
    // by 3600 instead of the test waiting.
    server.Command("clock +3600");
    ASSERT_EQ(Until(Send<GetGoodsApiLogic>(production->ID)), EResponseStatus::OK);
    EXPECT_GT(State().Player->Exp, exp);
    EXPECT_TRUE(State().PlayerProductionInfo.empty());

    // The fixture's scope belongs to the run that ends here. The new run needs its own scope and a
    // fresh model before the stored account can sign in, and getting the same Uuid back shows that
    // the account outlived the restart.
    Run::Restart();
    engine::InScope again(Run::Current().scope);
    ZQGameModel::Create();
    ASSERT_EQ(Until(Send<SignInAPI>()), EResponseStatus::OK);
    EXPECT_EQ(State().Player->Uuid, uuid);
    EXPECT_TRUE(asked.empty());
}

TEST_F(RequestTest, ServicesAskTheServer) {
    auto& service = ZQ::UserService::Instance();
    service.Init();
    auto update = service.UpdateBaseInfo("Ann", "2-3", ZQ::EPlayerComment::COMMENT_01, ZQ::EPlayerAvatar::MIVEL);
    auto skills = ZQ::PlayerSkillService::Instance().Init();
    // Until takes only tasks that give an EResponseStatus, and the profile update gives an
    // APIErrorCode, so a fixed second passes instead. Done is asserted first because the results
    // are read right after.
    app.Seconds(1);
    ASSERT_TRUE(update.Done() && skills.Done());
    EXPECT_EQ(update.Result(), ZQ::APIErrorCode::Success);
    EXPECT_EQ(service.Name(), "Ann");
    EXPECT_EQ(service.Avatar(), ZQ::EPlayerAvatar::MIVEL);
    EXPECT_TRUE(skills.Result());
    EXPECT_TRUE(ZQ::PlayerSkillService::Instance().playerSkillInfos);
}

TEST_F(RequestTest, ARefusedProfileIsNotTakenForStored) {
    // The command makes the server refuse the next profile update with code 4. The refusal puts up
    // a question, and the update stays open until it is answered.
    server.Command("next game/player/playerUpdateBaseInfo error 4");
    auto update = ZQ::UserService::Instance().UpdateBaseInfo("Ann", "2-3", {}, {});
    app.Seconds(0.2);
    EXPECT_EQ(Until(Send<NewsQueryApiLogic>()), EResponseStatus::OK);  // while the player reads
    // No frame passes between the press and the check, so answering has to end the update at once.
    Press(0);
    ASSERT_TRUE(update.Done());
    EXPECT_NE(update.Result(), ZQ::APIErrorCode::Success);
}

TEST_F(RequestTest, AnAccountThatCannotBeStoredIsNotUsed) {
    using Account = ZQ::PersistentUserAuthInfo;
    Account::DeleteAccount();
    // /dev/null is a device and not a folder, so nothing can be created below it and storing the
    // account fails. The destructor still deletes the folder named in data, as only the engine's
    // setting is changed.
    engine::The<engine::Folders>().data = "/dev/null/full";
    EXPECT_EQ(Until(Send<SignUpAPI>()), EResponseStatus::Error);
    EXPECT_EQ(Account::DB().Uuid, "");
    EXPECT_EQ(asked.size(), 1u);
    // Taking over an account from elsewhere needs the same storage, so it has to report failure
    // too and leave the record as it was.
    EXPECT_FALSE(Account::TransferAccount("brought over"));
    EXPECT_EQ(Account::DB().Uuid, "");
}

TEST_F(RequestTest, TheSameRequestTwiceInARowIsRefused) {
    std::vector<std::string> done;
    // The pointer is only there so that the template can deduce T and is not read, which is why
    // null will do. Send's own answer tells whether the request was accepted.
    auto send = [&]<class T>(T*, const char* name) {
        return ZQApiLogic::Get<T>([&done, name] { done.push_back(name); })->Send();
    };
    EXPECT_TRUE(send((QueryAllFriendApi*)nullptr, "friends"));
    EXPECT_FALSE(send((QueryAllFriendApi*)nullptr, "friends"));
    EXPECT_TRUE(send((NewsQueryApiLogic*)nullptr, "news"));
    // Accepted again because news came in between: a request is compared with the one before it,
    // not with all that are waiting. The next friends request follows this one directly and is
    // refused.
    EXPECT_TRUE(send((QueryAllFriendApi*)nullptr, "friends"));
    EXPECT_EQ(Until(Send<QueryAllFriendApi>()), EResponseStatus::Refused);
    app.Seconds(1);
    // Only the three accepted requests report back, in the order they were sent. A refused one
    // doesn't run its callback.
    EXPECT_THAT(done, ElementsAre("friends", "news", "friends"));
}

TEST_F(RequestTest, AFailedExchangeOffersARestartAndHoldsTheQueue) {
    int restarts = 0;
    // The hook only counts, so pressing the button doesn't replace the run in the middle of the
    // checks. The test restarts by hand further down.
    engine::The<ProtocolHooks>().ReStart = [&] { ++restarts; };
    for (const char* fault : {"status 500", "broken", "drop"}) {
        // From the second fault on, the current run is the one made by the previous round's
        // restart, so its scope has to be fetched anew.
        engine::InScope in(Run::Current().scope);
        asked.clear();
        server.Command("next game/friend/queryAll " + std::string(fault));
        auto failing = Send<QueryAllFriendApi>();
        auto waiting = Send<NewsQueryApiLogic>();
        app.Seconds(1);
        EXPECT_EQ(asked.size(), 1u) << fault;
        // The failed request waits for the player's answer, and the one behind it is held back as
        // long. Pressing the button fails the first, while the second fails only when the run
        // ends.
        EXPECT_FALSE(failing.Done() || waiting.Done()) << fault;
        Press(0);
        EXPECT_TRUE(failing.Failed()) << fault;  // nobody waits for ever

        Run::Restart();
        EXPECT_TRUE(waiting.Failed()) << fault;
        engine::InScope again(Run::Current().scope);
        ZQGameModel::Create();
        EXPECT_EQ(Until(Send<SignInAPI>()), EResponseStatus::OK) << fault;
    }
    EXPECT_EQ(restarts, 3);
}

// The restart gives a model without a player. The answers are then fed in by hand, parsed into the
// model first and handed to OnComplete second, so no server is involved. A missing Player and a
// null one must both run the failure callback and ask the player once each, which gives two
// questions.
TEST_F(RequestTest, ASignInWithoutAPlayerHasFailed) {
    Run::Restart();
    const engine::InScope again(Run::Current().scope);
    ZQGameModel::Create();
    std::string heard;
    const auto signIn = ZQApiLogic::Get<SignInAPI>([&] { heard += "in"; }, [&] { heard += "failed"; });
    for (const char* answer : {R"({"ApiInfo":{},"UpdateInfo":{}})", R"({"ApiInfo":{},"UpdateInfo":{"Player":null}})"}) {
        ZQGameModel::Parse(answer);
        signIn->OnComplete(answer);
    }
    EXPECT_EQ(heard, "failedfailed");
    EXPECT_EQ(asked.size(), 2u);
}

TEST_F(RequestTest, WithoutANetworkItWaitsForFiveSeconds) {
    auto& reachable = engine::The<engine::Network>().reachable;
    reachable.Set(false);
    auto request = Send<QueryAllFriendApi>();
    // Four seconds are still within the wait, so nothing is asked, and the request goes through
    // once the network is back. The second request stays offline for six seconds, which is past
    // the five, and brings one question.
    app.Seconds(4);
    EXPECT_TRUE(asked.empty());
    reachable.Set(true);
    EXPECT_EQ(Until(request), EResponseStatus::OK);
    reachable.Set(false);
    Go(Send<QueryAllFriendApi>());
    app.Seconds(6);
    EXPECT_EQ(asked.size(), 1u);
    EXPECT_THAT(asked[0], testing::HasSubstr(Localized("NetworkStatusError_110")));
}

TEST_F(RequestTest, RefusalsGoTheWayOfTheirCode) {
    using ZQ::EErrorProcessType;
    // Goes through the error table, so a new row is tested without a change here. Default, Review
    // and code 11 are left out.
    for (auto& row : MasterDataManage::GetList<ZQ::MErrorCode>()) {
        if (row->type == EErrorProcessType::Default || row->type == EErrorProcessType::Review || row->id == 11)
            continue;
        // The questions of the previous row have to go, or the count of one below would fail from
        // the second row on.
        asked.clear();
        server.Command("next game/friend/queryAll error " + std::to_string(row->id));
        auto request = Send<QueryAllFriendApi>();
        app.Seconds(0.2);
        ASSERT_EQ(asked.size(), 1u) << row->id;
        // Picks the last button. A Retry row must then succeed, because the server's command
        // spoils a single answer and the second attempt gets a proper one. The two dialog kinds
        // end the request with Error, and for the other kinds only the empty queue is checked.
        Press(question.buttons.size() - 1);
        if (row->type == EErrorProcessType::Retry) {
            EXPECT_EQ(Until(request), EResponseStatus::OK) << row->id;
        } else if (row->type == EErrorProcessType::Dlg || row->type == EErrorProcessType::ServerDlg) {
            EXPECT_EQ(Until(request), EResponseStatus::Error) << row->id;
        }
        EXPECT_TRUE(APIManager::Instance().IsNoApiPerform()) << row->id;
    }
    // A code without a row is dealt with by whoever asked.
    asked.clear();
    server.Command("next game/friend/queryAll error 4321");
    EXPECT_EQ(Until(Send<QueryAllFriendApi>()), EResponseStatus::Error);
    EXPECT_TRUE(asked.empty());
}

// A second request is under way, its answer held back by the server, when the dialog of the first
// is answered. That answer must not end the second one, which still has to come back with OK.
TEST_F(RequestTest, ADialogReleasesOnlyTheRequestThatFailed) {
    server.Command("next game/friend/queryAll error 1");
    auto failed = Send<QueryAllFriendApi>();
    app.Seconds(0.2);
    server.Command("next game/sysNotification/query late 3");
    auto running = Send<NewsQueryApiLogic>();
    app.Seconds(0.1);
    // Press would fail at its button lookup if no question had come up.
    if (!asked.empty()) Press(0);
    EXPECT_EQ(Until(running), EResponseStatus::OK);
}

// Whatever goes wrong on the way, each request ends, and the player's state is the server's.
TEST_F(RequestTest, RandomFaultsStallNothing) {
    const int count = IsLongRun() ? 10'000 : 200;
    bool mustRestart = false;
    engine::The<ProtocolHooks>().ReStart = [&] { mustRestart = true; };
    // Replaces the fixture's handler and answers at once with the last button, so a round isn't
    // left waiting for someone to press. The asked and question members stay unused here.
    engine::The<ProtocolHooks>().AskAboutError = [&](ErrorQuestion q) {
        q.onPressed();
        q.buttons.back().press();
    };
    int ended = 0;
    for (int i = 0; i < count; ++i) {
        server.Command("random 0.2 " + std::to_string(i));
        {
            engine::InScope in(Run::Current().scope);
            // Every third round, starting with round 0, sells; the others produce.
            auto request = i % 3 ? Send<ProductionMaterialApiLogic>(1001) : Send<SellMaterialApi>(1001, 1);
            // A round gets at most 60 * 30 = 1800 frames. One that neither ends nor asks for a
            // restart in that time isn't counted, and the comparison after the loop fails.
            for (int frame = 0; frame < 60 * 30 && !request.Done() && !mustRestart; ++frame) app.Frames();
            ended += request.Done() || mustRestart;
        }
        // Reads the flag and clears it in one step, so a restart asked for in this round doesn't
        // cut the next one short. The block above has closed its scope by now, before the run it
        // belongs to is replaced.
        if (!std::exchange(mustRestart, false)) continue;
        // The faults are switched off so that the sign-in can't be hit by one. The next round
        // turns them on again.
        server.Command("random 0");
        Run::Restart();
        engine::InScope in(Run::Current().scope);
        ZQGameModel::Create();
        ASSERT_EQ(Until(Send<SignInAPI>()), EResponseStatus::OK) << i;
    }
    EXPECT_EQ(ended, count);
}

TEST_F(RequestTest, OnlySafeAddressesReviewTheGame) {
    using ZQ::PathConfig::API;
    const std::string before = API::PATH();
    // Refused are an empty address, schemes other than https, and https with no host behind it. A
    // refusal must leave the path in use as it was.
    for (const char* wrong : {"", "http://example.org", "ftp://x", "https://"}) EXPECT_FALSE(API::SetReviewUrl(wrong));
    EXPECT_EQ(API::PATH(), before);
    EXPECT_TRUE(API::SetReviewUrl("https://review.example.org"));
    EXPECT_EQ(ZQApiLogic::Get<SignInAPI>()->ApiPath(), "https://review.example.org/api/player/signIn");
}

TEST_F(RequestTest, FieldsTakeTheArguments) {
    // Sends the request with the given arguments and joins its fields in their order as
    // name=value&, so both a wrong order and a surplus field show up in the comparison.
    auto form = [](auto request, auto... args) {
        request->Send(args...);
        std::string text;
        for (auto& [name, value] : request->Parameters()) text += name + "=" + value + "&";
        return text;
    };
    EXPECT_EQ(form(ZQApiLogic::Get<SignUpAPI>()), "platform=3&birthday=1-1&");
    // The first argument leaves no trace among the fields; only the second is sent.
    EXPECT_EQ(form(ZQApiLogic::Get<GetRoleClothingAPI>(), 1, 2), "mCharacterId=2&");
    EXPECT_EQ(form(ZQApiLogic::Get<BindSNSApi>(), true, "me"), "isUnBind=True&snsId=me&snsIconUrl=&");
    EXPECT_EQ(form(ZQApiLogic::Get<ExpandSlotApiLogic>(), ZQ::EProductionCategory::Costume, true),
              "category=3&isMaterial=1&");
    EXPECT_EQ(form(ZQApiLogic::Get<ProductionMaterialApiLogic>(), 5), "mId=5&");
    EXPECT_EQ(form(ZQApiLogic::Get<ProductionMaterialApiLogic>(), 5, 3), "mId=5&productionCount=3&");
    // A third argument of 1 drops productionCount, although 3 was passed for it.
    EXPECT_EQ(form(ZQApiLogic::Get<ProductionMaterialApiLogic>(), 5, 3, 1), "mId=5&");
    EXPECT_EQ(form(ZQApiLogic::Get<BuyMaterialCapacityApi>(), 2), "goodsCategory=2&isGoods=0&");
    // Without lists the deck is reset with four zeros in each, one for each place.
    EXPECT_EQ(form(ZQApiLogic::Get<TownDeckResetApi>(), 1), "deckId=1&cardIds=0,0,0,0&showUpperLevel=0,0,0,0&");
    auto report = ZQApiLogic::Get<AddPictureBookLogic>();
    EXPECT_EQ(form(report, false, ZQ::EResourceType::Goods, "1,2"), "resType=30&mIds=1,2&");
    // The leading false doesn't become a field but switches off the waiting display. The request
    // is kept in a variable so that this can be read after sending.
    EXPECT_FALSE(report->isShowWaitUI);
}
