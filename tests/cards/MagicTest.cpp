/*
 * Checks the player's magic cards and costumes, and the ring on which the magic cards are turned
 * by dragging. The first two tests put records into the state and ask static helpers that match
 * them with the tables. The last one builds the real list on a canvas and sends it finger input
 * frame by frame.
 */
#include "CardsTest.h"
#include "cards/Register.h"
#include "cards/magic/CostumeUtility.h"
#include "cards/magic/MagicCardUtility.h"
#include "cards/magic/dictionary/MagicCardsVisDicManager.h"
#include "content/Res.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/World.h"

using namespace ZQ;
using engine::The;

TEST_F(CardsTest, MagicCardsCountByKindAndABackIsAlwaysThere) {
    using MagicCards::MagicCardUtility;
    // Two copies of one card make one kind.
    Answer(R"("PlayerMagicCard":[{"ID":1,"MMagicCardId":1},{"ID":2,"MMagicCardId":1}])");
    EXPECT_EQ(MagicCardUtility::GetKindCount(), 1);
    EXPECT_FALSE(MagicCardUtility::IsHave(Ids{1, 2}));
    // Card 3 is a back and needs no owning, whereas card 4 is not in the table at all.
    for (int id : {1, 2, 3, 4})
        EXPECT_EQ(MagicCardUtility::IsAvailable(MasterDataManage::Get<MMagicCard>(id)), id == 1 || id == 3) << id;
    EXPECT_EQ(MagicCardUtility::CardBackId(ESeries::Clear), 0);
}

TEST_F(CardsTest, OnlyCostumesCountAsCostumes) {
    using IllustCard::CostumeUtility;
    // Good 2 is of another category and good 9 is not in the table, so only good 1 remains.
    Answer(R"("PlayerGoodsBox":[{"ID":1,"MId":1,"Count":2},{"ID":2,"MId":2,"Count":1},{"ID":3,"MId":9,"Count":1}],)"
           R"("PlayerCharacterClothes":[{"MCharacterId":4,"MGoodsId":1}])");
    EXPECT_EQ(Each(CostumeUtility::haveGoods(), &MGoods::id), Ids{1});
    EXPECT_TRUE(CostumeUtility::IsPut(4, 1));
    // Character 5 has no record of clothes, which counts as wearing costume 0.
    EXPECT_TRUE(CostumeUtility::IsPut(5, 0));
}

TEST(MagicCardsVisDic, ADragTurnsTheRingByOneSlotAndAFastOneByFour) {
    TestApp app;
    AddWidgets(The<engine::ComponentTypes>());
    Nuvo::Res::Install();
    // The types have to be known before the list below is built out of them.
    RegisterCards();
    auto& canvas = The<engine::World>().Root().AddChild("Canvas");
    canvas.Add<engine::Canvas>();
    const auto list =
        Nuvo::Res::Instantiate<MagicCardsVisDicManager>(&canvas)->node->GetInChildren<MagicCardsVisDicItemList>();
    app.Frames(2);

    // The slots carry over from one drag to the next, so the last drag starts from slot 1 and not
    // from 0.
    const std::pair<float, int> drags[] = {{10, 0}, {50, 1}, {-52, 6}};  // pixels in a frame, and the first card's slot
    for (auto [pixels, slot] : drags) {
        auto& input = The<engine::Input>();
        input.Press({900, 500});
        app.Frames();
        input.Move({900 + pixels, 500});
        app.Frames();
        input.Release({900 + pixels, 500});
        // Gives the ring time to come to rest before its slots are read.
        app.Seconds(1);
        EXPECT_EQ(list->Items().at(0)->currentIndex, slot) << pixels;
        // The card in slot 0 is invisible.
        EXPECT_EQ(list->Items().at(0)->node->Get<engine::CanvasGroup>()->alpha, slot == 0 ? 0 : 1);
    }
}
