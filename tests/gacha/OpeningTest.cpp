// The scene of a draw, with the game's own clips, and the ring of views.
#include "canvas/CanvasApp.h"
#include "content/Res.h"
#include "engine/scene/Scenes.h"
#include "engine/world/Parts.h"
#include "gacha/Register.h"
#include "gacha/draw/GachaButton.h"
#include "gacha/draw/GachaDataController.h"
#include "gacha/draw/GachaListScreen.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "production/Register.h"
#include "ui/Register.h"
#include "ui/panels/PanelController.h"
#include "ui/texts/LocalizeText.h"

using namespace ZQ;
using engine::The;

namespace {

struct Opening : testing::Test {
    // The members below are built before this body runs, so the app is already there to register
    // with. Component types, resources and tables come first, before any scene or prefab is made
    // from them.
    Opening() {
        engine::AddWorldParts(The<engine::ComponentTypes>());
        The<engine::ComponentTypes>().Add<LocalizeText>();
        Nuvo::Res::Install();
        MasterDataManage::InitAllCSV(true);
        RegisterUi();
        RegisterGacha();
        PanelController::Init();
    }
    // The seconds that pass until it is so.
    double Until(const std::function<bool()>& holds) {
        // Gives up after 1200 frames without failing, so a wait that matters needs its duration
        // checked by the caller.
        const double start = The<engine::Clock>().Unscaled();
        for (int frame = 0; frame < 1200 && !holds(); ++frame) app.Frames();
        return The<engine::Clock>().Unscaled() - start;
    }
    double UntilShown(const char* name, bool isShown = true) {
        // The node is looked up once, before the wait, so it must already exist, even if hidden.
        const auto node = The<engine::World>().Root().FindDeep(name);
        return Until([&] { return node->IsActive() == isShown; });
    }

    CanvasApp app;
    Scope scope;
    // Declared last, so it is gone before the scope that it refers to, and that before the app.
    engine::InScope in{scope};
};

}  // namespace

TEST_F(Opening, ATapHurriesOnlyTheCardsThatThePlayerHasAlready) {
    auto& draw = GachaDataController::Instance();
    // Card 3 is new and card 16 gets the great entrance; 1, 2 and 4 are plain cards already owned.
    // They have to be in place before the scene that shows them is loaded.
    for (const int id : {1, 2, 3, 16, 4}) draw.GetCardInfoList.emplace_back(id, id == 16).isNew = id == 3;
    const auto loading = The<engine::Scenes>().Load("GachaAnimation", engine::SceneMode::Single);
    Until([&] { return loading.Done(); });

    app.Tap({900, 500});  // too early
    EXPECT_NEAR(UntilShown("tapHint"), 5.5, 0.2);
    app.Tap({900, 500});
    UntilShown("LightSSR");
    UntilShown("SkipBtn");
    app.Tap({900, 500});  // during the hint it hurries nothing
    // The full 5 seconds pass and part 2 is not marked as skipped, so the tap during the hint had
    // no effect.
    EXPECT_NEAR(Until([&] { return draw.State == EGachaAnimeState::OPEN; }), 5, 0.1);
    EXPECT_FALSE(draw.IsSkipPart2);

    app.Tap({900, 500});
    // A hurried card takes 0.375 seconds, so cards 1 and 2 take 0.75 together. Card 3 then stops
    // the hurry and plays at full length.
    EXPECT_NEAR(Until([&] { return draw.CurrentMultiIndex == 2; }), 0.75, 0.1) << "two cards, neither presented";
    EXPECT_NEAR(UntilShown("PresentR"), 1.5, 0.1) << "a new one in full";
    UntilShown("Guide");
    EXPECT_NEAR(UntilShown("PresentSSR"), 7.5, 0.1) << "and the great entrance";
    UntilShown("PresentSSR", false);
    // Card 4 is owned, so the hurry resumes after the great entrance and it again takes 0.375.
    EXPECT_NEAR(UntilShown("SkipBtn", false), 0.375, 0.1);
}

TEST_F(Opening, AButtonShowsThePriceThatIsChargedAndCannotBePressedOnceItIsUsedUp) {
    RegisterProduction();
    const auto button = Nuvo::Res::Instantiate("Prefabs/Gacha/Parts/GachaButton", app.root)->Get<GachaButton>();
    const auto cost = MasterDataManage::GetList<MGachaCost>(
        [](const MGachaCost& row) { return row.discount_reset_type == EGachaDiscountResetType::OneTimeOnly; })[0];
    // The limit is 30 and a press draws 10: after 20 there is room for exactly one more, after 30
    // for none.
    for (const int drawn : {0, 20, 30}) {
        button->Setup(cost, 10, drawn, 30, true, nullptr);
        EXPECT_EQ(button->node->FindDeep("limited")->Get<engine::Button>()->IsInteractable(), drawn < 30) << drawn;
    }
    // The price shown is the discounted one, since this cost is sold only at its discount.
    EXPECT_EQ(button->node->Find("limited")->FindDeep("priceText")->Get<engine::Label>()->text,
              Localized("GachaButtonCost", cost->discount_after_price));
}

TEST_F(Opening, TheRingOfViewsWrapsAndSlidesOneAtATime) {
    const auto screen = Nuvo::Res::Instantiate<GachaListScreen>(app.root);
    std::vector<int> viewed;
    screen->ViewingSlide.Connect(scope, [&](int index) { viewed.push_back(index); });
    app.Frames(2);
    screen->GoToPrevSlide();
    // This comes while the first slide is still moving and is dropped; otherwise the ring would go
    // on to view 4.
    screen->GoToPrevSlide();
    // The slide has to finish first, or the step forward below would be dropped as well.
    app.Frames(30);
    EXPECT_TRUE(screen->node->FindDeep("blueGachaScreen")->Get<engine::Image>()->sprite.ends_with("detail_03"));
    screen->GoToNextSlide();
    app.Frames(30);
    // Going back from view 0 wraps to 5, and forward from 5 to 0.
    EXPECT_EQ(viewed, (std::vector{0, 5, 0}));
}
