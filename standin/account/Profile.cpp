// The account and the player's profile: sign-up, sign-in, transfer, names, titles, the tutorial's step, costumes.
#include <algorithm>
#include <chrono>
#include <cstdio>

#include "engine/core/Utf8.h"
#include "standin/Holdings.h"
#include "standin/account/NewAccount.h"
#include "standin/gacha/Gacha.h"
#include "standin/production/Production.h"
#include "standin/server/Endpoints.h"
#include "standin/server/Secret.h"
#include "standin/story/Stories.h"

namespace standin {

// As the dialog that sets it leaves what is typed there.
static std::string PasswordOf(const Call& call) { return call.Plain("migrationPw").substr(0, 16); }

// PasswordOf has already cut what is longer than 16, so only short ones are refused here.
// TransferAccount cuts in the same way, or a long password would never match its hash. Each new
// password gets a new salt, and the password itself is not stored.
static void SetPassword(Call& call) {
    const std::string password = PasswordOf(call);
    if (password.size() < 8) throw Refused{RequestParamError, "8 to 16 letters and digits"};
    call.player.secrets.PasswordSalt = NewSecret();
    call.player.secrets.PasswordHash = HashPassword(password, call.player.secrets.PasswordSalt);
    call.player.Player.IsSetMigrationPw = true;
}

// 1 to 10 characters of UTF-16 that fit into one line: others will read it.
static bool IsName(std::string_view text) {
    // TakeUtf8 takes each character off the front of the text, which ends the loop. Characters
    // above 0xFFFF count as two, as in UTF-16: five of them fill a name, a sixth makes 12 and is
    // refused. An empty text never enters the loop and fails at the end.
    int length = 0;
    while (!text.empty()) {
        const unsigned character = engine::TakeUtf8(text);
        const bool isControl = character < 0x20 || (character >= 0x7F && character < 0xA0);
        const bool isLineEnd = character == 0x2028 || character == 0x2029;
        length += character > 0xFFFF ? 2 : 1;
        if (isControl || isLineEnd || character == engine::NoCharacter || length > 10) return false;
    }
    return length > 0;
}

static bool IsBirthday(const std::string& text) {
    int month = 0, day = 0, length = 0;
    // %n notes how far the text was read and does not count towards the 2. So "02-03x" is refused:
    // 5 characters were read, but it has 6. A month_day knows no year, so 02-29 is a day and 02-30
    // is not.
    const int read = std::sscanf(text.c_str(), "%2d-%2d%n", &month, &day, &length);
    const std::chrono::month_day date{std::chrono::month(unsigned(month)), std::chrono::day(unsigned(day))};
    return read == 2 && std::size_t(length) == text.size() && date.ok();
}

// All checks come before the first assignment, so a refused request leaves the profile as it was.
// The birthday may be empty, the name may not.
static void UpdateProfile(Call& call) {
    PlayerInfo& player = call.player.Player;
    const int comment = call.Int("comment"), photo = call.Int("profilePhoto");
    const std::string &name = call.Text("name"), &birthday = call.Text("birthday");
    if (!IsName(name)) throw Refused{RequestParamError, "a name has 1 to 10 characters, in one line"};
    if (!birthday.empty() && !IsBirthday(birthday)) throw Refused{RequestParamError, "no such day"};
    if (comment < 0 || comment > 2 || photo < 0 || photo > 14) throw Refused{RequestParamError, "no such choice"};
    player.Name = name;
    player.Birthday = birthday;
    player.Comment = comment;
    player.ProfilePhoto = photo;
}

// The day is kept as one number: 2001-02-03 becomes 20010203. As years begin with 1900, a set day
// is never 0, and 0 can stand for "not set yet".
static void SetBirthdayForPay(Call& call) {
    int year = 0, month = 0, day = 0;
    if (call.player.Player.BirthdayForPay) throw Refused{BirthdayForPayAlreadyExist, "it is set once"};
    if (std::sscanf(call.Text("birthdayForPay").c_str(), "%4d-%2d-%2d", &year, &month, &day) != 3 || year < 1900 ||
        !std::chrono::year_month_day{std::chrono::year(year), std::chrono::month(unsigned(month)),
                                     std::chrono::day(unsigned(day))}
             .ok())
        throw Refused{RequestParamError, "no such day"};
    call.player.Player.BirthdayForPay = year * 10'000 + month * 100 + day;
}

// Titles come with cards.
static void SetTitle(Call& call) {
    // A title counts as earned if the card table names it for at least one card that the player
    // holds. Nothing else is noted about it, so the cards are looked through each time.
    const int title = call.Int("mPlayerTitleId");
    call.Need("player_title", title);
    const std::vector<Card>& cards = call.player.PlayerCard;
    if (std::none_of(cards.begin(), cards.end(), [&](const Card& card) {
            const Row row = call.Rows("card").Find(card.MId);
            return row && row.Int("m_player_title_id") == title;
        }))
        throw Refused{NotUnlock, "the title is not earned"};
    call.player.Player.MPlayerTitleId = title;
}

// The low ten bits hold the step; above them the client marks the tips that were read.
static void UpdateTutorial(Call& call) {
    static constexpr int over = 53, steps = 1023;
    PlayerInfo& player = call.player.Player;
    // With 52 stored, a step of 1077 is 1024 + 53: the low bits give 53, so the tutorial is over
    // and its end is noted. The comparison needs the old step, so it must come before the new one
    // is stored, tips included.
    const int step = call.Int("step");
    if (step < 0) throw Refused{RequestParamError, "no such step"};
    if ((step & steps) >= over && player.TutorialStep < over) player.TutorialEndTime = call.now;
    player.TutorialStep = step;
    RecordLessons(call);
}

// A neighbour who gives a costume back wears their own clothes.
static void TakeBackClothes(Call& call, int character) {
    if (character == 1) throw Refused{ResourceIdError, "the main character always wears a costume"};
    // No entry means their own clothes, so giving back twice changes nothing.
    std::erase_if(call.player.PlayerCharacterClothes, [&](auto& costume) { return costume.MCharacterId == character; });
}

// Goods id 0 means giving the costume back. A costume whose own character id is 0 suits everybody.
// Wearing uses nothing up: the player must hold the costume, and it stays among the goods. Each
// character has one entry, which is changed if it is there, so that no second one arises.
static void ChangeClothes(Call& call) {
    const int goods = call.Int("mGoodsId"), character = call.Int("mCharacterId");
    call.shown.insert("PlayerCharacterClothes");
    if (!goods) return TakeBackClothes(call, character);
    const Row row = call.Need("goods", goods);
    if (row.Int("category") != Dressing || (row.Int("m_character_id") && row.Int("m_character_id") != character))
        throw Refused{ResourceIdError, "no costume of this character"};
    if (!Held(call.player, GoodsType, goods)) throw Refused{GoodsLack, "the player has no such costume"};
    if (Costume* costume = Find(call.player.PlayerCharacterClothes, &Costume::MCharacterId, character))
        costume->MGoodsId = goods;
    else
        call.player.PlayerCharacterClothes.push_back({character, goods});
}

static void SetFavouriteClothes(Call& call) {
    Need(call.player.PlayerGoodsBox, &Goods::MId, call.Int("mGoodsId"), GoodsLack).IsFavourite =
        call.Flag("isFavourite");
}

// The whole account of the call is replaced, so whatever was written to it earlier in the call
// would be lost.
static void SignUp(Call& call) { call.player = NewAccount(call.world, call.now); }

// Answers with the other account, which the client then makes its own.
static void TransferAccount(Call& call) {
    // An account for which no password was set has an empty hash, and is refused with the same
    // error as a wrong password. On success the call takes a copy of the whole account, and the
    // Player part in the answer carries the Uuid that the client goes on with.
    const std::string id = call.PublicId("friendId"), password = PasswordOf(call);
    for (const auto& [uuid, account] : call.world.players) {
        if (account.Player.FriendId != id) continue;
        const Secrets& secrets = account.secrets;
        if (secrets.PasswordHash.empty() || HashPassword(password, secrets.PasswordSalt) != secrets.PasswordHash)
            throw Refused{UserOrPasswordError, "wrong password"};
        call.player = account;
        call.shown.insert("Player");
        return;
    }
    throw Refused{UserNotExist, "no such player"};
}

static constexpr int SnsIdErrorOrNotBind = 108;

// An id of a social network belongs to one account at most. A new one takes the place of the old.
static void BindSns(Call& call) {
    // An account that is bound to nothing has an empty id, so an empty one must be refused before
    // the comparison, or it would match. When binding, the player's own account is left out of the
    // search, so the same id can be bound again without an error.
    PlayerInfo& player = call.player.Player;
    const std::string& id = call.Text("snsId");
    if (call.Flag("isUnBind")) {
        if (id.empty() || id != player.SnsId) throw Refused{SnsIdErrorOrNotBind, "the account is not bound to it"};
        player.SnsId.clear();
    } else {
        if (id.empty() || id.size() > 128) throw Refused{RequestParamError, "an id has 1 to 128 bytes"};
        for (const auto& [uuid, account] : call.world.players)
            if (account.Player.SnsId == id && uuid != player.Uuid)
                throw Refused{SnsIdErrorOrNotBind, "another account is bound to it"};
        player.SnsId = id;
    }
    call.shown.insert("Player");
}

// The answer would hold the account's key, and anybody can name an id. No network vouches for the sender here.
static void FindBySns(Call&) { throw Refused{SnsIdErrorOrNotBind, "an id alone opens no account"}; }

static void TellClothes(Call& call) {
    // An empty Uuid means that the call belongs to no known player. The character is only checked:
    // the answer shows the whole part with the clothes, not one character's entry.
    if (call.player.Player.Uuid.empty()) throw Refused{Unauth, "unknown player"};
    call.Need("character", call.Int("mCharacterId"));
    call.shown.insert("PlayerCharacterClothes");
}

// Sign-in marks every part of the account to be shown. Parts with a type of their own are named by
// EachPart, those kept as JSON by their key in Others. A part added to either is therefore told
// without a change here.
static void SignIn(Call& call) {
    PlayerInfo& player = call.player.Player;
    player.LastLoginAt = call.now;
    ++player.TotalLoginCount;
    EachPart([&](const char* name, const auto&) { call.shown.insert(name); }, call.player);
    for (const auto& [name, part] : call.player.Others) call.shown.insert(name);
    TellLimits(call);
    TellGachas(call);
}

// Each entry holds a path, the parameters and the handler. A parameter without a suffix is read
// with Int, one with :text with Text or a reader built on it, and one with :flag with Flag. The
// names must match those the handlers ask for.
Endpoints ProfileEndpoints() {
    return {{"system_info", "", [](Call&) {}},
            {"player/signUp", "platform birthday:text", SignUp},
            {"player/signIn", "", SignIn},
            {"player/queryInfoByPass", "migrationPw:text friendId:text", TransferAccount},
            {"player/queryInfoBySns", "snsId:text", FindBySns},
            {"player/getRoleClothing", "mCharacterId", TellClothes},
            {"game/player/bindSns", "isUnBind:flag snsId:text snsIconUrl:text", BindSns},
            {"game/player/queryTitle", "", [](Call& call) { call.shown.insert("Player"); }},
            {"game/player/setPassword", "migrationPw:text", SetPassword},
            {"game/player/playerUpdateBaseInfo", "name:text birthday:text comment profilePhoto", UpdateProfile},
            {"game/player/playerUpdateBirthdayForPay", "birthdayForPay:text", SetBirthdayForPay},
            {"game/player/setTitle", "mPlayerTitleId", SetTitle},
            {"game/player/updateTutorialStep", "step", UpdateTutorial},
            {"game/player/changeClothing", "mGoodsId mCharacterId", ChangeClothes},
            {"game/player/setFavouriteClothing", "mGoodsId isFavourite:flag", SetFavouriteClothes}};
}

}  // namespace standin
