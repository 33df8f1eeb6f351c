/*
 * Checks when a new fortune may be drawn, what a past one shows, and how the cards on the table
 * push each other. The fortune tests use the player's state and the game clock. The bodies need
 * neither: they are plain values that PlanarBody::Step moves on together, a small step at a time.
 */
#include "CardsTest.h"
#include "cards/divination/CardService.h"
#include "cards/divination/DivineRecord.h"
#include "cards/divination/PlanarBody.h"

using namespace ZQ;

TEST_F(CardsTest, ANewFortuneIsAllowedASecondAfterTheLatestHasEnded) {
    EXPECT_TRUE(CardService::CanDivine());
    // Records 2 and 3 both end now, and the earlier in the list wins the tie. The end second
    // itself is still closed.
    Answer(R"("PlayerCardDivine":[{"ID":1,"EndTime":5},{"ID":2,"EndTime":1700000000},{"ID":3,"EndTime":1700000000}])");
    EXPECT_EQ(CardService::MostRecentDivineInfo()->ID, 2);
    EXPECT_FALSE(CardService::CanDivine());
    GameEngine::GameTime::Init(Now + 1);
    EXPECT_TRUE(CardService::CanDivine());
}

TEST_F(CardsTest, AFortuneShowsTheCardsThatThePlayerStillOwnsAndAlwaysTheSameWords) {
    Own({{1}, {2}, {3}});
    // The cards come out in the order of the player's list, not of the string, and pieces that
    // name no owned card are skipped. The time picks among four messages: 1,000,003 leaves 3, the
    // fourth one.
    PlayerCardDivineInfo record{.CardIds = "103, 101,x,,999", .CreateAt = 1'000'003, .MDivineId = 1};
    EXPECT_EQ(Each(DivineRecord::Cards(record), &PlayerCardInfo::ID), (Ids{101, 103}));
    EXPECT_EQ(DivineRecord::Message(record), "d");
    record.CreateAt = -2;
    EXPECT_EQ(DivineRecord::Message(record), "c");
    record.MDivineId = 99;
    EXPECT_EQ(DivineRecord::Message(record), "");
    EXPECT_TRUE(DivineRecord::Rewards(record).empty());
}

// 200 steps of 0.02 make four seconds, enough for the pushes to die down.
static void Settle(std::vector<PlanarBody*> bodies) {
    for (int step = 0; step < 200; ++step) PlanarBody::Step(bodies, 0.02f);
}

TEST(PlanarBody, AFlickedCardPushesAnotherAwayAndBothComeToRest) {
    PlanarBody flicked{.velocity = {20, 0}, .halfSize = {1.5f, 1}}, lying{.position = {4, 1.2f}, .halfSize = {1.5f, 1}};
    Settle({&flicked, &lying});
    EXPECT_GT(lying.position.x, 5);
    EXPECT_GT(lying.angle, 0.05f);  // it was hit below its middle
    // Each card is 1 from its middle to its long edge, so middles closer than 2 would mean that
    // the cards overlap.
    EXPECT_GE((lying.position - flicked.position).Length(), 2);
    EXPECT_LT(flicked.velocity.Length() + lying.velocity.Length() + std::abs(lying.angularVelocity), 0.01f);
}

TEST(PlanarBody, AHeldCardGivesNoWay) {
    // Both start on the same spot, where their positions give no direction to part in. The free
    // one has to make the whole way of 2 alone.
    PlanarBody held{.isKinematic = true}, below;
    Settle({&below, &held});
    EXPECT_EQ(held.position, engine::Vec2{});
    EXPECT_NEAR(below.position.Length(), 2, 0.01f);
}
