/*
 * Builds the notice board from two sources: notices stored in the world, and fixed ones that are
 * added to each reply but never stored. Both start from the same blank notice, and the Index sets
 * their order, with added ones above the fixed.
 */
#include "standin/news/News.h"

namespace standin {

namespace {

enum NoticeType { General = 1, Festival = 2, Repair = 3 };

// An empty picture stays empty in the reply; any other gets the asset address in front.
struct Standing {
    NoticeType type;
    const char *title, *content, *picture, *link;
};

// From the top of the board down. Titles are keys of the language table.
constexpr Standing standing[] = {
    {General, "News_Welcome",
     "ようこそ、しおかぜ町へ！\n\nまずは町へ出て、市場で食材をたのんでみましょう。\nできあがった料理や家具は、"
     "町のみんなのおねがいに役立ちます。\n\nこまったときは、せっていの「あそびかた」をどうぞ。",
     "welcome.png", ""},
    {General, "News_Bottles",
     "浜に、絵はがきの入った手紙びんが流れついています。\n\nとどいた絵はがきをボードにかざって「お手つだい」をおすと、"
     "町のしごとがはかどります。",
     "banner_002.png", ""},
    {General, "News_Sheep",
     "牧場のひつじが一ぴき、町をおさんぽしています。\n見かけても、つかまえなくてだいじょうぶ。夕方には帰ります。", "",
     ""},
    {Festival, "News_Festival",
     "お祭りがはじまりました！\n\nお祭りのおねがいをかなえるとおみやげがもらえ、いろいろな品とこうかんできます。",
     "banner_001.png", ""},
    {Repair, "News_Lighthouse", "灯台のランプをみがきました。\n前より少しだけ、遠くまで光がとどきます。", "", ""},
};

// The standing notices were put up when the first player came.
Time Opening(const World& world) {
    // 0 stands for none found yet, and is also the result when there are no players.
    Time first = 0;
    for (const auto& [uuid, account] : world.players)
        if (first == 0 || account.Player.SignUpAt < first) first = account.Player.SignUpAt;
    return first;
}

// Has every member with a plain value, so callers need to overwrite only what differs.
Json Notice(int id, int index, Time at) {
    return {{"ID", id},      {"Index", index},  {"NotificationType", General},
            {"StartAt", at}, {"CreatedAt", at}, {"EndTime", 0},
            {"Title", ""},   {"Content", ""},   {"Image", ""},
            {"LinkUrl", ""}};
}

void Query(Call& call) {
    const std::string pictures = call.world.parameters.String("AssetBundleUrl") + "/news/";
    const Time opening = Opening(call.world);
    // A copy, so the standing notices appended below do not get into the world's own list.
    Json board = call.world.notices;
    for (int i = 0; i < std::ssize(standing); ++i) {
        const Standing& text = standing[i];
        // The five get the IDs 1 to 5 and the Indexes 0 down to -4.
        Json& notice = board.emplace_back(Notice(i + 1, -i, opening));
        notice.update({{"NotificationType", text.type},
                       {"Title", text.title},
                       {"Content", text.content},
                       {"Image", *text.picture ? pictures + text.picture : ""},
                       {"LinkUrl", text.link}});
    }
    call.player.Others["SysNotification"] = std::move(board);
    call.shown.insert("SysNotification");
}

}  // namespace

// Relies on AddNotice appending, which keeps the latest at the back.
Time LastNoticeAt(const World& world) {
    return world.notices.empty() ? Opening(world) : world.notices.back().at("CreatedAt").get<Time>();
}

void AddNotice(World& world, Json notice, Time now) {
    // The first added notice gets ID 6 and Index 1, the next 7 and 2. Members given in the notice
    // replace these.
    const int count = int(world.notices.size()) + 1;
    Json whole = Notice(int(std::size(standing)) + count, count, now);
    whole.update(notice);
    world.notices.push_back(std::move(whole));
}

Endpoints NewsEndpoints() { return {{"game/sysNotification/query", "", Query}}; }

}  // namespace standin
