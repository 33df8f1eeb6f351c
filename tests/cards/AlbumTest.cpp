/*
 * Checks how the card album sorts, filters and pages its cards, and how training reads a card's
 * level, costs and rewards. The tests put records into the player's state and then ask the shared
 * controllers. The album builds its list anew when SetFilterSortList is called, so order,
 * ownership and filter are set before that. The training model is given a card once and then
 * answers from whatever record of it is in the state.
 */
#include "CardsTest.h"
#include "cards/album/IllustCardAlbumSortDataController.h"
#include "cards/filter/IllustCardFilterDataController.h"
#include "cards/training/IllustCardEnhanceDataController.h"

using namespace ZQ;
using namespace ZQ::IllustCardAlbum;

TEST_F(CardsTest, TheAlbumHasFiveOrders) {
    auto& album = IllustCardAlbumSortDataController::Instance();
    Own({{.MId = 2, .CreatedAt = 100}, {.MId = 5, .CreatedAt = 300}, {.MId = 3, .CreatedAt = 200}});
    // By number, cards 2, 3 and 4 tie at 3 and stay in the order of their ids. By date, the cards
    // that are not owned come last both ways, as in 5, 3, 2, 1, 4 and 2, 3, 5, 1, 4. Card 6 is
    // missing because it is not shown before 2099.
    const struct {
        EAlbumSort sort;
        bool isOwnedOnly;
        Ids listed;
    } cases[] = {
        {EAlbumSort::CardNubmerOrder, false, {5, 2, 3, 4, 1}},  {EAlbumSort::Order, false, {5, 3, 2, 1, 4}},
        {EAlbumSort::DecendOrder, false, {2, 3, 5, 1, 4}},      {EAlbumSort::PointOrder, false, {5, 4, 2, 3, 1}},
        {EAlbumSort::PointDecendOrder, false, {1, 3, 2, 4, 5}}, {EAlbumSort::Order, true, {5, 3, 2}},
    };
    for (auto& c : cases) {
        album.SetAlbumSort(c.sort);
        album.IsPlayerCardOnly = c.isOwnedOnly;
        album.SetFilterSortList();
        EXPECT_EQ(Each(album.mCardList, &MCard::id), c.listed) << &c - cases;
    }

    using namespace IllustCard::Filter;
    IllustCardFilterDataController::Set(ECacheKey::IllsutCard, EFilterToggle::NELIA, true);
    // The chosen filter has to be read in before the list is built. Sort and ownership are still
    // those of the last case, so the newer card 5 stands before card 2.
    album.ReadFilterIds();
    album.SetFilterSortList();
    EXPECT_EQ(Each(album.mCardList, &MCard::id), (Ids{5, 2}));
}

TEST_F(CardsTest, TheAlbumHasTwelveToAPageAndNeverNoPage) {
    auto& album = IllustCardAlbumSortDataController::Instance();
    // 25 cards make two full pages and one of a single card, while no cards make one empty page.
    const std::pair<std::size_t, Ids> cases[] = {{0, {0}}, {24, {12, 12}}, {25, {12, 12, 1}}};
    for (auto& [count, sizes] : cases) {
        album.GetDictionaryViewCardData(std::vector(count, MasterDataManage::Get<MCard>(1)));
        EXPECT_EQ(Each(album.IllustCardDictionary, [](auto& page) { return int(page.size()); }), sizes);
    }
}

TEST_F(CardsTest, TheTrainingFollowsTheNewestRecord) {
    auto& model = IllustCardEnhanceDataController::Instance();
    Own({{1}});
    model.SetIllustCardDetail(PlayerState().PlayerCard[0]);
    EXPECT_EQ(model.GetEnhanceStepAndEnhanceCost(), 10);
    EXPECT_EQ(model.GetrCardRewardList(1, 1).size(), 1u);

    // The card is not set again. Its two steps cost 10 and 20, so 30 points fill level 2, but the
    // card has a third level and is finished only when that is full.
    Own({{1, 2, 30}});
    EXPECT_TRUE(model.GetIsMaxEnhance());
    EXPECT_FALSE(model.GetIsEnhanceFinish());
    Own({{1, 3, 30}});
    EXPECT_TRUE(model.GetIsEnhanceFinish());

    // With the record gone the model falls back to 1, 0 and an empty list.
    Own({});
    EXPECT_EQ(model.GetMaxUpperLevel(), 1);
    EXPECT_EQ(model.GetCurrentEnhanceLevel(), 0);
    EXPECT_TRUE(model.GetrCardRewardList(1, 1).empty());
}

TEST_F(CardsTest, ALevelBringsSkillsPicturesAndStories) {
    auto& model = IllustCardEnhanceDataController::Instance();
    Own({{1}});
    model.SetIllustCardDetail(PlayerState().PlayerCard[0]);
    // From level 1 to 2 skill 3 gives way to skill 4, which has another target and so counts as
    // opened, and the picture changes from a to b. At level 3 skill 2 replaces skill 1 with the
    // same target, which is a rise.
    const struct {
        int level;
        Ids opened, raisedTo;
        bool hasPicture;
    } cases[] = {{1, {}, {}, false}, {2, {4}, {}, true}, {3, {}, {2}, false}};
    for (auto& c : cases) {
        std::vector<MCardSkillInfo> opened;
        std::vector<SkillRise> raised;
        model.checkSkillOpenOrLevelup(c.level, opened, raised);
        EXPECT_EQ(Each(opened, &MCardSkillInfo::MCardSkillId), c.opened);
        EXPECT_EQ(Each(raised, [](auto& rise) { return rise.second.MCardSkillId; }), c.raisedTo);
        EXPECT_EQ(model.IsChangeImage(c.level), c.hasPicture);
    }

    EXPECT_FALSE(model.GetOpenStory(1));
    EXPECT_FALSE(model.GetOpenStory(2));
    // Story 7 belongs to the first level, and reading it is what opens the story of the second.
    Answer(R"("PlayerStoryMemory":{"ReadCardMStoryIds":"7"})");
    EXPECT_TRUE(model.GetOpenStory(2));
}
