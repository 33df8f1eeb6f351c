// What the card screens count on in the game's own tables.
#include "cards/decks/DeckEffectItemData.h"
#include "cards/magic/MagicCardUtility.h"
#include "master/MasterDataManage.h"
#include "protocol/cards/MCardInfo.h"
#include "support/TestApp.h"

using namespace ZQ;

// Each card is checked at level 1 only, since its info carries the rows of its whole level group.
TEST(CardTables, LevelsRunFromOneOnAndEachStepCostsAndGivesSomething) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    for (auto& card : MasterDataManage::GetList<MCard>()) {
        const MCardInfo info(card->id, 1, 1);
        int level = 0;
        for (auto& base : info.GroupBaseCards) {
            // The counter rises with each row, so the rows must stand in order and without a gap:
            // the third one has to be level 3.
            ASSERT_EQ(base->level, ++level) << card->id;
            // This stops the test before at() looks up a level that has no costs.
            ASSERT_TRUE(info.TrainingCosts.contains(level)) << card->id;
            for (auto& cost : info.TrainingCosts.at(level)) EXPECT_GT(cost->value, 0) << cost->id;
        }
        for (auto& rewards : info.CardRewardList)
            for (auto& [step, rows] : rewards.RewardList) EXPECT_FALSE(rows.empty()) << card->id;
    }
    EXPECT_EQ(app.reports, std::vector<std::string>());
}

TEST(CardTables, EachSeriesOfMagicCardsHasABackAndCounterpartsNameEachOther) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    for (auto& card : MasterDataManage::GetList<MMagicCard>()) {
        // The back is checked before Clear is skipped, so that series needs one as well.
        EXPECT_NE(MagicCards::MagicCardUtility::CardBackId(card->series), 0);
        if (card->series == ESeries::Clear) continue;
        const auto counterpart = MasterDataManage::Get<MMagicCard>(card->m_magic_card_id);
        ASSERT_TRUE(counterpart) << card->id;
        // The link must lead back: if card 5 names card 8, card 8 has to name card 5.
        EXPECT_EQ(counterpart->m_magic_card_id, card->id);
    }
}

TEST(CardTables, AWorkshopAndTheCardAgreeWhetherASkillAddsOrShortens) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    for (auto& skill : MasterDataManage::GetList<MCardSkill>()) {
        const MCardSkillInfo info(skill->id);
        // Only what stands first in each value is compared; the rest may differ.
        if (skill->skill_target != ECardSkill::Event)  // which acts on no workshop
            EXPECT_EQ(DeckEffectItemData({info}).ValueStr.front(), info.BuffValue().front()) << info.description();
    }
}
