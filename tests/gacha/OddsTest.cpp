// The game's own gachas: what the server draws, beside what the screen tells.
#include <cmath>

#include "content/GachaLookups.h"
#include "content/Hooks.h"
#include "engine/core/Files.h"
#include "master/MasterDataManage.h"
#include "standin/gacha/GachaOdds.h"
#include "support/TestApp.h"

using namespace ZQ;

// Five standard deviations, for each card and for each tier.
static void ExpectWithinOdds(std::map<int, int> counts, const std::vector<GachaContent>& told) {
    // The counts are taken by value because the cards are struck off below.
    double draws = 0, sum = 0;
    for (auto [row, count] : counts) draws += count;
    const auto expect = [&](double count, double share, const std::string& what) {
        // For 100,000 draws and a share of 0.01 this allows 1000 ± 158. The 1 keeps a share of 0
        // or 1 from demanding an exact count, and the maximum keeps a share that rounding lifted
        // above 1 out of the root.
        EXPECT_NEAR(count, draws * share, 5 * std::sqrt(draws * share * std::max(0.0, 1 - share)) + 1) << what;
    };
    std::map<int, std::pair<double, double>> tiers;
    for (auto& content : told) {
        // A card that never came is entered here with 0, so a promised card that is not drawn
        // fails too.
        const int count = counts[content.Card->id];
        expect(count, content.Probability, "card " + std::to_string(content.Card->res_id));
        EXPECT_TRUE(CsvClassExtensions::MCard(*content.Card)) << content.Card->res_id;
        tiers[content.Card->wrap].first += count;
        tiers[content.Card->wrap].second += content.Probability;
        sum += content.Probability;
        // What is left at the end was drawn without being told.
        counts.erase(content.Card->id);
    }
    for (auto [wrap, tier] : tiers) expect(tier.first, tier.second, "tier " + std::to_string(wrap));
    EXPECT_NEAR(sum, 1, 1e-4);
    EXPECT_TRUE(counts.empty()) << "cards that the screen does not name";
}

TEST(Odds, AHundredThousandDrawsOfEachGachaLieWithinWhatTheScreenTells) {
    constexpr int draws = 100'000;
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    const standin::Tables tables(engine::The<engine::Folders>().resources + "/MasterCsvs");
    engine::Random random;
    // A fixed seed makes each run draw the same cards, so the result does not vary by chance.
    random.Seed(21);

    ASSERT_FALSE(MasterDataManage::GetList<MGachaSettings>().empty());
    for (auto& settings : MasterDataManage::GetList<MGachaSettings>()) {
        SCOPED_TRACE("settings " + std::to_string(settings->id));
        // Makes these settings the current step, so that the lists of a step-up gacha are those of
        // the step being drawn, not of its first.
        engine::The<ContentHooks>().GetCurrentStepupGachaSetting = [&](auto&) { return settings; };
        const auto gacha = CsvClassExtensions::MGacha(*settings);
        const standin::GachaOdds odds(tables, tables["gacha_settings"].Find(settings->id));
        const bool isMulti = settings->multi_count > 0;

        std::map<int, int> regular, guaranteed;
        // Counts cards, not pulls, so the last pull may run a little past the number.
        for (int drawn = 0; drawn < draws;) {
            const auto cards = odds.Draw(random, isMulti);
            ASSERT_EQ(int(cards.size()), std::max(1, settings->multi_count));
            // The guaranteed cards are the last of a pull. With 10 cards and one guaranteed, left
            // runs from 10 to 1: nine are above 1 and regular, the tenth is not.
            for (int left = int(cards.size()); auto& card : cards)
                ++(left-- > settings->definite_count ? regular : guaranteed)[card.Id()];
            drawn += int(cards.size());
        }
        ExpectWithinOdds(regular, *CsvClassExtensions::RegularContentList(*gacha));
        if (settings->definite_count > 0) ExpectWithinOdds(guaranteed, *CsvClassExtensions::FixedContentList(*gacha));
    }
}
