/*
 * Reads and converts the fields of a request, and finds the rows and players that rules work on.
 * Input that does not fit ends in a thrown Refused. Other opens a nested Call on a copy of another
 * account; CommitOthers later writes these copies back, so a refusal before that point leaves
 * their stored accounts without the rule's changes.
 */
#include "standin/Call.h"

#include <cctype>
#include <charconv>
#include <stdexcept>

#include "engine/core/Utf8.h"
#include "standin/account/ClockAhead.h"

namespace standin {

int World::Config(std::string_view key) const {
    // The first match ends the search, so game_config wins over game_client_config for a key that
    // is in both.
    for (const char* table : {"game_config", "game_client_config"})
        for (const Row& row : tables[table].All())
            if (row.Text("key") == key) return std::atoi(row.Text("value").c_str());
    return 0;
}

const Account* World::FindByFriendId(const std::string& friendId) const {
    for (const auto& [uuid, account] : players)
        if (account.Player.FriendId == friendId) return &account;
    return nullptr;
}

static int Number(std::string_view text) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars stops at the first character that it cannot use, so the end is compared too;
    // otherwise "12a" would pass as 12. An empty text is refused as well.
    if (error != std::errc() || end != text.data() + text.size())
        throw Refused{RequestParamError, "'" + std::string(text) + "' is no whole number"};
    return number;
}

int Call::Int(const std::string& field) const { return Number(Text(field)); }

bool Call::Flag(const std::string& field) const {
    const std::string& text = Text(field);
    if (text == "1" || text == "True") return true;
    if (text == "0" || text == "False") return false;
    throw Refused{RequestParamError, field + " is neither 0 nor 1"};
}

const std::string& Call::Text(const std::string& field) const {
    const auto found = fields.find(field);
    if (found == fields.end()) throw Refused{RequestParamError, "the field " + field + " is missing"};
    return found->second;
}

std::string Call::Plain(const std::string& field) const {
    constexpr unsigned toHalfWidth = 0xFEE0;
    std::string plain;
    for (std::string_view text = Text(field); !text.empty();) {
        unsigned letter = engine::TakeUtf8(text);
        // The full-width forms lie 0xFEE0 above ASCII: the wide A, 0xFF21, becomes 0x41 and then a
        // small a.
        if (letter > toHalfWidth + ' ' && letter <= toHalfWidth + '~') letter -= toHalfWidth;
        if (letter < 0x80 && std::isalnum(int(letter))) plain += char(std::tolower(int(letter)));
    }
    return plain;
}

std::string Call::PublicId(const std::string& field) const {
    std::string id = Plain(field);
    // Plain has left only letters and digits: "ID : 123" became "id123", and now it becomes "123".
    std::erase_if(id, [](char letter) { return std::isalpha(letter); });
    return id;
}

std::vector<int> Call::Ints(const std::string& field) const { return Numbers(Text(field)); }

bool Call::IsWithin(const Row& row, std::string_view start, std::string_view end) const {
    // A missing start falls back to now and a missing end to now + 1, so that side of the test
    // holds.
    return now >= row.Date(start).value_or(now) && now < row.Date(end).value_or(now + 1);
}

Row Call::Need(std::string_view table, int id, Code code) const {
    if (const Row row = Rows(table).Find(id)) return row;
    throw Refused{code, "no row " + std::to_string(id) + " in " + std::string(table)};
}

Call& Call::Other(const std::string& friendId) {
    if (friendId == player.Player.FriendId) throw Refused{RequestParamError, "that is the player's own id"};
    // A player asked for twice gets the same copy, so that changes add up and do not overwrite
    // each other in CommitOthers.
    for (Call& other : others)
        if (other.player.Player.FriendId == friendId) return other;
    const Account* account = world.FindByFriendId(friendId);
    if (!account) throw Refused{UserNotExist, "no player " + friendId};
    // A std::list does not move its entries as it grows, so references handed out earlier stay
    // good until CommitOthers clears it.
    Call& other = others.emplace_back(world, *account, now);
    BringBack(other);
    return other;
}

void Call::CommitOthers() {
    for (Call& other : others) {
        Account& kept = world.players.at(other.player.Player.Uuid);
        // Has to be worked out before the move below, while kept still holds the old state to
        // compare with.
        const Json changes = Changes(kept, other.player);
        for (const auto& [part, value] : changes.items()) other.player.untold.insert(part);
        kept = std::move(other.player);
    }
    others.clear();
}

std::vector<int> Numbers(std::string_view text) {
    std::vector<int> numbers;
    while (!text.empty()) {
        // The last piece has no comma, and std::min turns npos into its length. "1,2," gives 1 and
        // 2, while "1,,2" has an empty piece, which Number refuses.
        const std::size_t comma = std::min(text.find(','), text.size());
        numbers.push_back(Number(text.substr(0, comma)));
        text.remove_prefix(std::min(comma + 1, text.size()));
    }
    return numbers;
}

std::string Joined(const std::vector<int>& numbers) {
    std::string text;
    for (const int number : numbers) text += (text.empty() ? "" : ",") + std::to_string(number);
    return text;
}

}  // namespace standin
