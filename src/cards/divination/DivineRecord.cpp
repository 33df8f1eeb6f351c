/*
 * Each answer is worked out afresh from the server's record, the tables and the player's state.
 * Result finds the row of the outcome, and Message and Rewards go on from it to the rows of its
 * groups, so a record without such a row gives an empty text and no rewards.
 */
#include "cards/divination/DivineRecord.h"

#include <charconv>
#include <set>
#include <sstream>

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "master/Localized.h"
#include "master/RowsBy.h"

namespace ZQ::DivineRecord {

std::vector<std::shared_ptr<PlayerCardInfo>> Cards(const PlayerCardDivineInfo& self) {
    std::set<int> ids;
    std::istringstream list(self.CardIds);
    // Blanks before a piece are skipped, and a piece that does not begin with a number adds
    // nothing: "12, 7,x" gives 7 and 12.
    for (std::string piece; std::getline(list >> std::ws, piece, ',');) {
        int id = 0;
        if (std::from_chars(piece.data(), piece.data() + piece.size(), id).ec == std::errc()) ids.insert(id);
    }
    // Erasing from a copy leaves the player's own list whole.
    auto cards = *PlayerState().PlayerCard;
    std::erase_if(cards, [&](auto& card) { return !ids.contains(card->ID); });
    return cards;
}

Row<MDivine> Result(const PlayerCardDivineInfo& self) {
    return Lumeria::IMaster::IMasterDataManager::Get<MDivine>(self.MDivineId);
}

std::string Message(const PlayerCardDivineInfo& self) {
    const auto result = Result(self);
    const auto messages = result ? RowsBy<MDivineMessage>(result->m_divine_message_group_id) : Rows<MDivineMessage>();
    if (messages.empty()) {
        GDebug::Warning.Log("No messages found");
        return {};
    }
    const auto count = std::int64_t(messages.size());
    // The second % brings a negative remainder back into range: with 5 messages, -7 gives -2 and
    // then 3.
    return Localized(messages[std::size_t((self.CreateAt % count + count) % count)]->language_key);
}

std::vector<ZQResource> Rewards(const PlayerCardDivineInfo& self) {
    std::vector<ZQResource> rewards;
    if (const auto result = Result(self))
        for (auto& row : RowsBy<MDivineReward>(result->m_divine_reward_group_id))
            rewards.emplace_back(row->res_type, row->res_id, row->res_amount);
    return rewards;
}

bool CanDivineNext(const PlayerCardDivineInfo& self) { return GameEngine::GameTime::Timestamp() > self.EndTime; }

}  // namespace ZQ::DivineRecord
