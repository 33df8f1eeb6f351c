// Gifts for the townsfolk, and the ladder of affection that they climb by them. A row's total_point is where its rank
// ends; a row that the player's rank locks, and the last one, hold the points there.
#include <algorithm>

#include "standin/Holdings.h"
#include "standin/debug/TestRequests.h"
#include "standin/progression/Progress.h"
#include "standin/server/Endpoints.h"

namespace standin {

namespace {

// One character's steps, with the rules for passing them. The rows are looked up once, when it is
// built, but the player's rank is read anew for each question. FirstId, Ceiling and PayLast take
// for granted that there are steps, which callers find out through the bool.
class Ladder {
  public:
    Ladder(Call& call, int characterId) : call(call) {
        const Row character = call.Rows("character").Find(characterId);
        loving = character ? call.Rows("loving_character").Find(character.Int("m_loving_character_id")) : Row();
        // Without a character or its loving row the steps stay empty, and the ladder tests false.
        if (loving)
            steps =
                call.Rows("loving_character_rank").Where("group_id", loving.Int("m_loving_character_rank_group_id"));
    }
    explicit operator bool() const { return !steps.empty(); }
    int FirstId() const { return steps.front().Id(); }

    // The most points that the player's rank allows.
    int Ceiling() const {
        // The last step holds whatever the player's rank, so with any steps at all the search
        // finds one. If steps end at 100, 300 and 600 points and the second is locked, the ceiling
        // is 300.
        return std::ranges::find_if(steps, [&](auto& step) { return Holds(step); })->Int("total_point");
    }

    // Moves the character up to the rank of their points, and pays for each that is passed.
    void Climb(Character& character, bool intoBox) {
        for (std::size_t i = 0; i < steps.size(); ++i) {
            if (steps[i].Id() < character.MLovingCharacterRankId) continue;
            // Points equal to a step's end pass it, unless it holds. The last step does hold,
            // which also keeps steps[i + 1] within the list. In the example at Ceiling, 300 points
            // pass the first step, pay for it and stop on the second.
            if (character.TotalPoint < steps[i].Int("total_point") || Holds(steps[i])) return;
            character.MLovingCharacterRankId = steps[i + 1].Id();
            Pay(steps[i], intoBox);
        }
    }
    // Climb stops at the last step without paying for it, so this reward is due when the points
    // reach the top, and the caller must see to it that this happens once.
    void PayLast() { Pay(steps.back(), true); }

  private:
    bool Holds(const Row& step) const {
        return step.Id() == steps.back().Id() || call.player.Player.Rank < step.Int("unlock_player_rank");
    }
    void Pay(const Row& step, bool intoBox) {
        const int group = step.Int("m_loving_character_reward_group_id");
        for (const Row& reward : call.Rows("loving_character_reward").Where("group_id", group)) {
            if (intoBox)
                SendPresent(call, ResourceOf(reward), loving.Text("present_text"));
            else
                Reward(call, ResourceOf(reward), loving.Text("present_text"));
        }
    }

    Call& call;
    Row loving;
    std::vector<Row> steps;
};

}  // namespace

// Rewards that no screen announces wait in the present box.
void LiftAffectionLocks(Call& call) {
    for (Character& character : call.player.PlayerCharacter) {
        const Row step = call.Rows("loving_character_rank").Find(character.MLovingCharacterRankId);
        if (step && character.TotalPoint >= step.Int("total_point"))
            Ladder(call, character.MCharacterId).Climb(character, true);
    }
}

bool IsAtTop(const Call& call, const Character& character) {
    const Table& ranks = call.Rows("loving_character_rank");
    const Row step = ranks.Find(character.MLovingCharacterRankId);
    // Goes by points alone, so it can be true before Climb has moved the rank.
    return step && character.TotalPoint >= ranks.Where("group_id", step.Int("group_id")).back().Int("total_point");
}

// The player's record of that character; a new one stands at the foot of the ladder.
static Character& Meet(Call& call, int characterId, const Ladder& ladder) {
    std::vector<Character>& known = call.player.PlayerCharacter;
    if (Character* character = Find(known, &Character::MCharacterId, characterId)) return *character;
    return known.emplace_back(Character{call.world.NewId(), characterId, ladder.FirstId(), 0, call.now});
}

void AddAffection(Call& call, int characterId, int points) {
    Ladder ladder(call, characterId);
    if (!ladder) throw Refused{ResourceIdError, "no such character"};
    Character& character = Meet(call, characterId, ladder);
    // Raises a rank below the ladder's foot, such as 0, to the first step before IsAtTop looks it
    // up.
    character.MLovingCharacterRankId = std::max(character.MLovingCharacterRankId, ladder.FirstId());
    const bool wasAtTop = IsAtTop(call, character);
    character.TotalPoint = std::min(character.TotalPoint + points, ladder.Ceiling());
    ladder.Climb(character, true);
    // Points added to a character already at the top would otherwise pay the last reward again.
    if (!wasAtTop && IsAtTop(call, character)) ladder.PayLast();
}

static void GiveGift(Call& call) {
    const Row row = call.Need("character", call.Int("mCharacterId"));
    const Row gift = call.Need("loving_character_give_item", call.Int("mLovingCharacterGiveItemId"));
    Ladder ladder(call, row.Id());
    if (!ladder || gift.Int("group_id") != row.Int("m_loving_character_give_item_group_id"))
        throw Refused{ResourceIdError, "no gift for this character"};
    if (call.player.Player.Rank < row.Int("open_player_rank")) throw Refused{NotUnlock, "they have not met yet"};
    Character& character = Meet(call, row.Id(), ladder);
    if (character.TotalPoint >= ladder.Ceiling()) throw Refused{NotUnlock, "their affection can rise no further now"};

    Take(call, ResourceOf(gift));
    AddExp(call, gift.Int("get_exp"));
    // The ceiling is asked anew, so that a player rank gained through the experience above already
    // counts.
    character.TotalPoint = std::min(character.TotalPoint + gift.Int("point"), ladder.Ceiling());
    const bool isAtTop = IsAtTop(call, character);
    // A gift that reaches the top sends the rewards of the steps to the box, like the last one;
    // otherwise they go through Reward.
    ladder.Climb(character, isAtTop);
    // Needs no look at the earlier state: a character at the top is also at the ceiling and was
    // refused above.
    if (isAtTop) ladder.PayLast();
}

Endpoints GiftEndpoints() {
    return {{"game/character/query", "", [](Call& call) { call.shown.insert("PlayerCharacter"); }},
            {"game/character/sendGift", "mCharacterId mLovingCharacterGiveItemId", GiveGift}};
}

}  // namespace standin
