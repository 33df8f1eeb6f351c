// Answers questions about the player's cards and decks, and sums up the skills of the deck in force. Nothing is kept:
// each call reads the player's state anew.
#pragma once
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "protocol/CardRecords.h"

namespace ZQ::IllustCard {

using Deck = std::shared_ptr<PlayerDeckInfo>;
using OwnedCard = std::shared_ptr<PlayerCardInfo>;

struct IllustCardUtility {
    // ---- cards ----
    // Those whose day has come, in the table's order.
    static std::vector<Row<MCard>> GetViewCardList();
    static int GetKindCount();
    static bool IsHave(const std::vector<int>& mCardIds);
    static bool IsHave(const Row<MCard>& card) { return card && IsHave(std::vector{card->id}); }
    static bool IsHaveAnyOne(const std::vector<int>& mCardIds);
    // The titles that the player's cards have brought, each once, in the order of their ids.
    static std::vector<int> GetPlayerTitleIds();
    // Of each card: the mission of its first level, and the next one that training has opened.
    static std::vector<int> TaskIds();

    // ---- decks; each is none before the server has named it ----
    static std::vector<Deck> TownDeckList();  // by id
    static Deck AppealDeck();
    static Deck EventDeck();
    static Deck EffectTownDeck();
    static std::vector<Deck> CoolDownTownDeck();
    // Each card once, without the empty slots.
    static std::vector<int> TownDeckUsedCardIdList();
    // As they are stored, empty slots included.
    static std::vector<int> AppealDeckUsedCardIdList();
    static std::vector<int> EventDeckUsedCardIdList();

    // ---- skills ----
    // Those of a deck's cards, slot by slot.
    static std::vector<MCardSkillInfo> SkillsOf(const PlayerDeckInfo& deck);
    // What the deck in force adds up to for goods of that event and cluster: every kind, or nothing without such a
    // deck.
    static std::map<ECardSkill, int> EffectTownDeckSkills(int eventGroupId, int cluster);
    // All its skills, of whatever event.
    static std::optional<std::vector<MCardSkillInfo>> EffectTownDeckSkillList(int eventGroupId);

    enum class EXEC_DECKEFFECT_RESULT { SUCCESS = 1, EXECUTION = 2, COOLDOWN = 3, NOTSET = 4 };
    // Puts the first town deck in force. Success says that the server was asked; the effect shows when it has agreed.
    static EXEC_DECKEFFECT_RESULT ExecDeckEffect();
};

}  // namespace ZQ::IllustCard
