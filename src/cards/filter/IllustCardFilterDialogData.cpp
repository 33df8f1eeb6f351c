/*
 * Works out which cards a place may list and which of them pass its toggles. The constructor draws
 * up the base list once, by the flags; Filter can then be called repeatedly, and each time takes a
 * new Sieve over that same list. A card must pass all four tests of the Sieve: favourite, series,
 * rarity and skills. A test with none of its toggles on lets the card through.
 */
#include "cards/filter/IllustCardFilterDialogData.h"

#include <unordered_set>

#include "cards/OwnedCards.h"
#include "cards/decks/ECardSkillExtension.h"
#include "cards/decks/IllustCardUtility.h"
#include "content/CardLookups.h"
#include "master/RowsBy.h"

namespace ZQ::IllustCard::Filter {

namespace {

// The tests of one filtering. They go by the tables' rows: gathering each card's whole view would take too long.
class Sieve {
  public:
    // The toggles are a reference to the store's own set, while the favourites are gathered here
    // once, so a Sieve serves one filtering and is not kept.
    explicit Sieve(ECacheKey key)
        : on(IllustCardFilterDataController::Toggles(key)), isAppeal(key == ECacheKey::AppealDeck) {
        for (auto& card : PlayerState().PlayerCard)
            if (card->IsFavourite) favourites.insert(card->MId);
    }

    bool Passes(const MCard& card) const {
        return (!On(Fav) || favourites.contains(card.id)) && PassesSeries(card) && PassesRarity(card) &&
               PassesSkills(card);
    }

  private:
    using enum EFilterToggle;
    bool On(EFilterToggle toggle) const { return on.contains(toggle); }
    // This needs the numbers of a group's toggles to lie together in the enum, with no stranger
    // between them. With only Sr (33) on, the range from R (31) to Ssr_Plus (36) holds it and the
    // two bounds differ; with only Fav (11) on, both are the end.
    bool AnyOn(EFilterToggle first, EFilterToggle last) const { return on.lower_bound(first) != on.upper_bound(last); }

    bool PassesSeries(const MCard& card) const {
        // Series widen each other: with Vessic and Clear on, a card of either passes. A series
        // that has no toggle passes too.
        if (!AnyOn(Vessic, Clear)) return true;
        switch (card.series) {
            case ESeries::Vessic:
                return On(Vessic);
            case ESeries::Nelia:
                return On(NELIA);
            case ESeries::Clear:
                return On(Clear);
            default:
                return true;
        }
    }

    bool PassesRarity(const MCard& card) const {
        if (!AnyOn(R, Ssr_Plus)) return true;
        const auto row = CsvClassExtensions::MCardRarity(card);
        // A card without a rarity row counts as Error and is let through by the default.
        switch (row ? row->rarity : ECardRarity::Error) {
            case ECardRarity::R:
                return On(R);
            case ECardRarity::SR:
                return PassesForm(card, Sr, Sr_Plus);
            case ECardRarity::SSR:
                return PassesForm(card, Ssr, Ssr_Plus);
            default:
                return true;
        }
    }

    // The profile lists each form of a card by itself, and chooses among them.
    bool PassesForm(const MCard& card, EFilterToggle plain, EFilterToggle trained) const {
        // With both toggles on, or neither, training has no say. With only Sr_Plus on, an
        // untrained SR card passes for AppealDeck, where either toggle is enough, and fails
        // elsewhere.
        if (isAppeal || On(plain) == On(trained)) return On(plain) || On(trained);
        return On(IsFullyTrained(card) ? trained : plain);
    }

    bool IsFullyTrained(const MCard& card) const {
        const auto mine = owned.Find(card.id);
        const auto highest = mine ? CsvClassExtensions::MaxUpperLevelCard(card) : nullptr;
        // A card that the player does not own has no highest level here, and so never counts as
        // trained.
        if (!highest || mine->TrainingLevel != highest->level) return false;
        // The highest level must be reached and its own steps filled as well: steps of 100, 200
        // and 300 ask for a TrainingExp of at least 600.
        int points = 0;
        for (auto& step : RowsBy<MCardTrainingStepCost>(highest->m_card_training_step_cost_group_id))
            points += step->value;
        return mine->TrainingExp >= points;
    }

    bool PassesSkills(const MCard& card) const {
        if (!AnyOn(Product, Coin)) return true;
        const auto mine = owned.Find(card.id);
        // A card that the player does not own is judged by its skills at upper level 1.
        const auto base = CsvClassExtensions::MCardBase(card, mine ? mine->UpperLevel : 1);
        if (!base) return false;
        const ECardSkill first = KindOf(base->m_card_skill_id_1), second = KindOf(base->m_card_skill_id_2);
        // Skill toggles narrow each other, unlike those of series and rarity: with Product and Exp
        // on, the card needs a skill that IsProduction accepts and one that IsExp accepts. Either
        // of its two skills may serve.
        const auto passes = [&](EFilterToggle toggle, bool (*isOfClass)(ECardSkill)) {
            return !On(toggle) || isOfClass(first) || isOfClass(second);
        };
        using namespace ECardSkillExtension;
        return passes(Product, IsProduction) && passes(Craft, IsCraft) && passes(Exp, IsExp) && passes(Coin, IsCoin);
    }

    static ECardSkill KindOf(int mCardSkillId) {
        const auto skill = Lumeria::IMaster::IMasterDataManager::Get<MCardSkill>(mCardSkillId);
        // An id without a skill row, such as that of an empty second slot, is taken as None.
        return skill ? skill->skill_target : ECardSkill::None;
    }

    const std::set<EFilterToggle>& on;
    const bool isAppeal;
    const OwnedCards owned;
    std::unordered_set<int> favourites;
};

}  // namespace

IllustCardFilterDialogData::IllustCardFilterDialogData(ECacheKey key, int flags,
                                                       IllustCardFilterDataController::Callback callback)
    : mCacheKey(key), Flgs(flags), Callback(std::move(callback)) {
    OverrideSize = {1480, 940};
    std::unordered_set<int> placed;
    // A deck's used cards are fetched only when its flag is set: flags of 10 hold 8 and 2, so only
    // the town deck is asked, and the card must be owned.
    const auto leaveOut = [&](EFilterFlg flag, std::vector<int> (*cardsOfDeck)()) {
        if (Flgs & flag)
            for (int id : cardsOfDeck()) placed.insert(id);
    };
    leaveOut(IsNotInAppealDeck, IllustCardUtility::AppealDeckUsedCardIdList);
    leaveOut(IsNotInTwonDeck, IllustCardUtility::TownDeckUsedCardIdList);
    leaveOut(IsNotInEventDeck, IllustCardUtility::EventDeckUsedCardIdList);

    const OwnedCards owned;
    for (auto& card : IllustCardUtility::GetViewCardList()) {
        if (placed.contains(card->id) || ((Flgs & IsHave) && !owned.Has(card->id))) continue;
        // The id is read before the row is moved away. Until Filter first runs, this list holds
        // all the base cards, whatever the toggles say.
        mFilterIllustCardIdList.push_back(card->id);
        mBaseIllustCardList.push_back(std::move(card));
    }
}

// The result keeps the order of the base list. It is a reference to a member that the next call
// clears and fills again, so a caller who needs the ids for longer must copy them.
const std::vector<int>& IllustCardFilterDialogData::Filter() {
    const Sieve sieve(mCacheKey);
    mFilterIllustCardIdList.clear();
    for (auto& card : mBaseIllustCardList)
        if (sieve.Passes(*card)) mFilterIllustCardIdList.push_back(card->id);
    return mFilterIllustCardIdList;
}

}  // namespace ZQ::IllustCard::Filter
