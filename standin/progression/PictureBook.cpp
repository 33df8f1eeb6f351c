// The picture book: what a player has seen and what he ever owned.
#include "standin/Holdings.h"
#include "standin/server/Endpoints.h"

namespace standin {

static const char* BookTable(int type) {
    // Null for a type without pages, which AddSeen turns into a refusal before it looks up any
    // row.
    return type == GoodsType ? "goods" : type == Material ? "material" : type == Recipe ? "recipe" : nullptr;
}

static void AddSeen(Call& call) {
    const int type = call.Int("resType");
    const char* table = BookTable(type);
    if (!table) throw Refused{ResourceTypeError, "the book has no such pages"};
    for (const int id : call.Ints("mIds")) {
        call.Need(table, id);
        call.player.secrets.Seen[type].insert(id);
    }
}

static void ShowBook(Call& call) {
    // The same three types that BookTable knows, so a new one belongs in both places. Each gives
    // two lists, such as OwnedGoods and SeenGoods.
    for (const auto& [type, name] : {std::pair(GoodsType, "Goods"), {Material, "Materials"}, {Recipe, "Recipes"}}) {
        call.results[std::string("Owned") + name] = call.player.secrets.Owned[type];
        call.results[std::string("Seen") + name] = call.player.secrets.Seen[type];
    }
}

Endpoints PictureBookEndpoints() {
    return {{"game/pictureBook/addBook", "resType mIds:list", AddSeen}, {"game/pictureBook/getAllBook", "", ShowBook}};
}

}  // namespace standin
