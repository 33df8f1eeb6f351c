// The town's light through the day, and what drifts through its air.
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/world/ParticleSystem.h"
#include "engine/world/Parts.h"
#include "engine/world/Recipes.h"
#include "frame/time/GameTime.h"
#include "protocol/GameModel.h"
#include "support/TestApp.h"
#include "town/sky/TimeChangeService.h"
#include "town/sky/TownCardAndBirthdayEffectController.h"

using namespace ZQ;
using engine::The;

namespace {

struct Sky : testing::Test {
    Sky() {
        API::ZQGameModel::Create();
        engine::AddWorldParts(The<engine::ComponentTypes>());
        The<engine::ComponentTypes>().Add<Town::TownCardAndBirthdayEffectController>();
    }
    // Reads the text as UTC and gives its seconds as digits, ready to be put into the JSON of an
    // answer.
    static std::string At(std::string_view text) {
        return std::to_string(GameEngine::GameTime::Utc::ToDateTime(text).seconds);
    }
    // Sets the time and the player's state the way the game gets them, by parsing an answer.
    // `state` is the inside of the UpdateInfo object, without its braces.
    static void Answer(std::string_view now, const std::string& state = "") {
        GameEngine::API::Model::ModelBase::Parse(
            R"({"SystemInfo":{"CurrentTime":)" + At(now) +
            R"(,"SystemParameter":{"GameTimeStartAt":18,"GameTimeIntervals":6}},"UpdateInfo":{)" + state + "}}");
    }
    Ref<Town::TownCardAndBirthdayEffectController> MakeEffects() {
        const auto original =
            The<engine::Templates>().Read("Air", R"({ "world": true, "TownCardAndBirthdayEffectController":
            { "cardEff": "Prefabs/Town/CardEffect", "birthdayEff": "Prefabs/Town/BirthdayEffect" } })");
        return engine::Instantiate(*original, root)->Get<Town::TownCardAndBirthdayEffectController>();
    }
    // Two frames let the effects react before the children are read. The names are joined without
    // a gap, so an effect that is shown twice would give its name twice and fail the comparison.
    std::string Shown(const Component& effects) {
        app.Frames(2);
        std::string names;
        for (auto& child : effects.node->Children()) names += child->name;
        return names;
    }

    // The order of these members matters: the app must stand before the world is asked for its
    // root, and the root before the light is added to it. The constructor's body runs after all
    // three.
    TestApp app;
    Node& root = The<engine::World>().Root();
    Ref<engine::Light> light = root.AddChild("Directional Light").Add<engine::Light>();
};

TEST_F(Sky, TheLightBlendsFromOneTimeOfDayIntoTheNext) {
    SceneController::TimeChangeService service;
    service.OnAwake();
    service.OnUpdate();
    EXPECT_EQ(light->intensity, 1);  // the time is not known yet
    const auto lantern =
        The<engine::Recipes>().FindModel("Town/Production/zq_blddeco_0801_parklight_m")->materials.at(0);
    // At 04:30 the light is halfway between 03:00 and 06:00: the intensity is (0.8 + 0.85) / 2 =
    // 0.825, and green lies between ff and d6 at ea. The last two rows have the same light, yet
    // the lantern goes out at 18:00 sharp.
    const struct {
        const char *now, *color;
        float intensity;
        bool isLit;
    } cases[] = {{"2024-05-10 03:00:00", "#ffffff", 0.8f, false}, {"2024-05-10 04:30:00", "#ffeadb", 0.825f, false},
                 {"2024-05-10 06:00:00", "#ffd6b6", 0.85f, true}, {"2024-05-10 15:00:00", "#5f96f8", 0.7f, true},
                 {"2024-05-10 17:59:59", "#97bcf9", 0.8f, true},  {"2024-05-10 18:00:00", "#97bcf9", 0.8f, false}};
    engine::PicturePtr byDay;
    for (auto& c : cases) {
        SCOPED_TRACE(c.now);
        Answer(c.now);
        service.OnUpdate();
        const auto wanted = engine::Color::Hex(c.color), got = light->color;
        // The wanted colours are rounded to steps of 1/255, about 0.004, so a small distance has
        // to be allowed.
        EXPECT_LT((engine::Vec3{got.r - wanted.r, got.g - wanted.g, got.b - wanted.b}).Length(), 0.006);
        EXPECT_NEAR(light->intensity, c.intensity, 1e-3);
        // The first case is an unlit one, and its picture is what the later cases are compared
        // with.
        if (!byDay) byDay = lantern->picture;
        EXPECT_EQ(lantern->picture != byDay, c.isLit);
    }
}

TEST_F(Sky, ABirthdayLastsThreeDaysAlsoIntoTheNextYear) {
    // For 5-10 the three days run from 18:00 UTC on the 9th to 18:00 on the 12th, the end
    // excluded. The rows for 12-31 ask in January, when the birthday belongs to the year before.
    // Without a birthday there is nothing to celebrate.
    const struct {
        const char *birthday, *now;
        bool is;
    } cases[] = {{"5-10", "2024-05-09 17:59:59", false}, {"5-10", "2024-05-09 18:00:00", true},
                 {"5-10", "2024-05-12 17:59:59", true},  {"5-10", "2024-05-12 18:00:00", false},
                 {"12-31", "2025-01-02 12:00:00", true}, {"12-31", "2025-01-03 12:00:00", false},
                 {"", "2024-05-10 12:00:00", false}};
    for (auto& c : cases) {
        Answer(c.now, R"("Player":{"Birthday":")" + std::string(c.birthday) + R"("})");
        EXPECT_EQ(MakeEffects()->isBirthday(), c.is) << c.birthday << " at " << c.now;
    }
}

TEST_F(Sky, ADeckInEffectGoesBeforeTheBirthday) {
    Answer("2024-05-12 17:00:00", R"("Player":{"Birthday":"5-10","TutorialStep":1000})");
    const auto effects = MakeEffects();
    effects->ShowEffect();
    EXPECT_EQ(Shown(*effects), "BirthdayEffect");

    // This answer leaves out the player, whose birthday must stay known from the answer before: it
    // is still needed once the deck has run out.
    Answer("2024-05-12 17:00:00",
           R"("PlayerCardDeck":[{"ID":1,"DeckType":1,"EffectEndAt":)" + At("2024-05-12 17:30:00") + "}]");
    light->color = {1, 0.5f, 0};
    // Called twice to show that an effect already there is not added again.
    effects->ShowEffect(), effects->ShowEffect();
    EXPECT_EQ(Shown(*effects), "CardEffect");
    EXPECT_EQ(effects->node->GetInChildren<engine::ParticleSystem>()->tint, light->color);
    // From here on ShowEffect is not called: the effects must follow the clock by themselves, back
    // to the birthday after 17:30 and to nothing after 18:00.
    Answer("2024-05-12 17:31:00");
    EXPECT_EQ(Shown(*effects), "BirthdayEffect");
    Answer("2024-05-12 18:01:00");
    EXPECT_EQ(Shown(*effects), "");
}

}  // namespace
