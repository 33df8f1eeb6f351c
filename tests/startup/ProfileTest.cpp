/*
 * Opens profile and registration panels from their layouts and compares labels, sliders and list
 * lengths with what a made-up player should see. The fixture registers components and loads tables
 * before it hangs a canvas under the world's root. A test then feeds in player state as a server
 * answer, lets frames run and looks nodes up by name. Some state sits in singletons such as
 * UserService, so the rounds of a loop can build on each other.
 */
#include "content/Res.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/world/Parts.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "progression/Register.h"
#include "progression/missions/MissionDataController.h"
#include "progression/rank/RankUpPanel.h"
#include "protocol/GameModel.h"
#include "protocol/UserService.h"
#include "startup/Register.h"
#include "startup/profile/AppealDeckDataController.h"
#include "startup/profile/AvatarController.h"
#include "startup/profile/EditAppealCardPanel.h"
#include "startup/profile/UserProfileSkillDialog.h"
#include "startup/profile/UserRegistPanel.h"
#include "support/TestApp.h"
#include "ui/Register.h"
#include "ui/panels/PanelController.h"
#include "ui/texts/LocalizeText.h"

using namespace ZQ;
using namespace ZQ::UserProfile;
using engine::The;

namespace {

// The profile's screens from their layouts, with a player whom the test makes up.
struct ProfileTest : TestApp, testing::Test {
    ProfileTest() {
        auto& types = The<engine::ComponentTypes>();
        AddWidgets(types);
        types.Add<LocalizeText>();
        MasterDataManage::InitAllCSV(true);
        RegisterUi();
        RegisterStartup();
        Nuvo::Res::Install();
        API::ZQGameModel::Create();
        UserService::Instance().Init();
        canvas = The<engine::World>().Root().AddChild("Canvas");
        canvas->Add<engine::Canvas>();
    }
    // Takes the inside of the UpdateInfo object without its braces, so several models can be given
    // as one comma-separated string.
    void Answer(const std::string& state) {
        GameEngine::API::Model::ModelBase::Parse("{\"ApiInfo\":{},\"UpdateInfo\":{" + state + "}}");
    }
    template <class T>
    Ref<T> Open() {
        return Nuvo::Res::Instantiate<T>(canvas);
    }
    std::string TextOf(const Ref<Node>& node, const char* name) {
        return node->FindDeep(name)->Get<engine::Label>()->text;
    }
    Ref<Node> canvas;
};

}  // namespace

TEST_F(ProfileTest, TheHeadShowsAnyNumbersOfTheServer) {
    const auto read = The<engine::Templates>().Read("Head", R"({"AvatarController":{},"children":[
        {"name":"nameText","Label":{}},{"name":"RemainExpText","Label":{}},{"name":"gaugeSlider","Slider":{}}]})");
    const auto head = engine::Instantiate(*read, *canvas);
    // All three numbers are the largest 32-bit int, so a sum such as rank plus one would overflow
    // if it were done in int.
    Answer(R"("Player":{"Name":"Ann","ProfilePhoto":2147483647,"Rank":2147483647,"Exp":2147483647})");
    Frames(2);
    EXPECT_EQ(TextOf(head, "nameText"), "Ann");
}

TEST_F(ProfileTest, TheDayStaysInItsMonth) {
    auto panel = Open<UserRegist::UserRegistPanel>();
    panel->OnShow();
    const auto press = [&](const char* field) { panel->node->FindDeep(field)->Get<engine::Button>()->Press(); };
    const auto list = [&](const char* name) { return panel->node->FindDeep(name)->Get<TableView>(); };
    auto& user = UserService::Instance();
    struct {
        const char *month, *day, *shown, *first;
        int days;
    } cases[] = {{"1", "31", "31", "30", 31},
                 {"2", nullptr, "29", "28", 29},
                 {"4", "30", "30", "29", 30},
                 {"12", "1", "1", "1", 31}};
    for (auto& c : cases) {
        press("MonthField");
        press("DayField");  // one list at a time
        EXPECT_FALSE(list("bitDayScroll")->node->IsActive());
        user.SelectMonthSubject.Emit(c.month);
        // A null day means that none is picked for this month: the 31 left from January has to
        // shrink to 29 by itself, February being offered with 29 days.
        if (c.day) {
            press("DayField");
            user.SelectDaySubject.Emit(c.day);
        }
        EXPECT_EQ(TextOf(panel->node, "dayBirthDay"), c.shown) << "month " << c.month;
        press("DayField");
        Frames(2);
        EXPECT_EQ(list("bitDayScroll")->TotalItemCount(), c.days);
        // The list opens one row before the chosen day, so 31 has 30 on top; 1 has nothing before
        // it and stays on top itself.
        EXPECT_EQ(TextOf(list("bitDayScroll")->content->node->Find("0"), "Text"), c.first);
        user.SelectDaySubject.Emit(c.shown);
    }
    EXPECT_TRUE(reports.empty()) << reports.front();
}

// The pictures of card 1 are the same up to level 4, and another one at level 5.
TEST_F(ProfileTest, EveryPictureOfACardIsOfferedOnce) {
    // A chosenLevel of 0 stands for no choice. Level 5 brings a second picture with step 1 but not
    // with step 0. A choice at 1 or 5 leaves the count at 2, one at 3 raises it to 3.
    struct {
        int level, step, chosenLevel, pictures;
    } cases[] = {{1, 0, 0, 1}, {4, 1, 0, 1}, {5, 0, 0, 1}, {5, 1, 0, 2}, {5, 1, 1, 2}, {5, 1, 3, 3}, {5, 1, 5, 2}};
    auto panel = Open<EditAppealCardPanel>();
    panel->OnInit();
    auto& deck = AppealDeckDataController::Instance();
    deck.Reset(nullptr);
    for (auto& c : cases) {
        Answer(R"("PlayerCard":[{"ID":57,"MId":1,"UpperLevel":1,"TrainingLevel":)" + std::to_string(c.level) +
               ",\"TrainingStep\":" + std::to_string(c.step) + "}]");
        // The choice goes by the card's MId 1, not by the player's own ID 57. Both fields are set
        // in each round because the deck is shared.
        deck.SelectCardId = c.chosenLevel ? 1 : 0;
        deck.SelectLevel = c.chosenLevel;
        panel->OnShow();
        EXPECT_EQ(panel->node->FindDeep("cardTableView")->Get<TableView>()->TotalItemCount(), c.pictures)
            << "level " << c.level << ", step " << c.step << ", chosen " << c.chosenLevel;
    }
}

TEST_F(ProfileTest, SkillsRiseWithTheirPoints) {
    auto dialog = Open<UserProfileSkillDialog>();
    auto row = dialog->node->FindDeep("Grid")->Get<UserProfileSkillGrid>();
    // Each level above the first takes off 3 percent: 200 points reach level 3, and 2 times 3 is
    // 6. At 2001 points, one more than the last that count, level and value fall to 0.
    struct {
        int points;
        const char *level, *value;
    } cases[] = {{0, "1", "0%"}, {199, "2", "-3%"}, {200, "3", "-6%"}, {2000, "5", "-12%"}, {2001, "0", "0%"}};
    for (auto& c : cases) {
        row->Set(6, c.points);
        EXPECT_EQ(TextOf(row->node, "skillLevelTxt"), c.level) << c.points;
        EXPECT_EQ(TextOf(row->node, "skillValueTxt"), c.value) << c.points;
    }
}

TEST_F(ProfileTest, ANewRankIsCelebratedOnceTheRewardIsThere) {
    AddWorldParts(The<engine::ComponentTypes>());
    RegisterProgression();
    PanelController::Init();
    const auto isShown = [] { return bool(PanelController::Get<ZQ::RankUpEffect>()); };
    // While this handle is held, a reward counts as still on its way; reset() below lets it go,
    // and the panel may appear.
    auto receiving = ZQ::Mission::MissionDataController::Instance().HoldGetReward();
    Answer(R"("Player":{"Name":"Mia","Rank":2,"Exp":15})");
    const Ref<Node> plate = Nuvo::Res::Instantiate("Prefabs/MainMenu/NamePlate.prefab");
    Frames(3);
    ASSERT_TRUE(plate);
    auto& slider = *plate->FindDeep("gaugeSlider")->Get<engine::Slider>();
    Seconds(1.4);
    // 15 of 60 points fill a quarter of the gauge, and 60 - 15 leaves the 45 of the text below.
    EXPECT_FLOAT_EQ(slider.Value(), 15.0f / 60);
    EXPECT_EQ(TextOf(plate, "RemainExpText"), Localized("NextRankRequiredExp", 45));
    Answer(R"("Player":{"Rank":3,"Exp":0})");
    Seconds(1);
    EXPECT_FALSE(isShown());
    receiving.reset();
    Seconds(1);
    EXPECT_TRUE(isShown());
    Answer(R"("Player":{"Rank":50,"Exp":0})");
    EXPECT_FLOAT_EQ(slider.Value(), 1) << "the highest rank is full at once";
}
