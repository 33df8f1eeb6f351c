/*
 * Gives tests a throwaway folder, a small set of linked CSV tables and a client that keeps a
 * running picture of its account. A request line goes through Filled, which puts in ids from the
 * state; Ask then posts it and has Merge take the new state and the token for the next request
 * from the answer. SignUp has to come first, because it obtains the uuid that later requests
 * carry. One player's requests must follow one another, since they share the token, the state and
 * the connection.
 */
#include "standin/TestServer.h"

#include <chrono>
#include <cstdlib>

#include "engine/core/Files.h"

TestFolder::TestFolder() {
    // mkdtemp writes the final name over the X's, so this has to be a writable array; path keeps
    // its own copy once the array is gone.
    char name[] = "/tmp/standin-XXXXXX";
    path = mkdtemp(name);
}
TestFolder::~TestFolder() { engine::DeleteFolder(path); }

void WriteTestTables(const std::string& folder) {
    // Rows point at one another by id, so an id has to change everywhere at once: goods_recipe 1
    // takes recipe 51 and ingredient group 1, which is two of material 61, and makes goods 11.
    // Some rows are there to be out of reach: goods_recipe 3 unlocks at rank 9 while player_rank
    // ends at 3, and goods_recipe 4 ended in 2020. In player_rank, total_exp is the sum of the exp
    // above it: 0, then 10, then 10 + 100 = 110.
    const std::pair<const char*, const char*> tables[] = {
        {"goods",
         "id,name,category,type,m_character_id,limit,can_sell,sell_coin_price,repeat_get_m_clothes_ticket_id\n"
         "11,Soup,Cooking,101,0,2,true,10,0\n"
         "21,Chair,Furniture,201,0,9,false,0,0\n"
         "31,Coat,Costume,301,1,1,false,0,7\n"},
        {"recipe",
         "id,category,limit,can_sell,sell_coin_price\n51,1,99,true,1\n52,2,99,true,1\n53,3,99,true,1\n54,3,99,true,"
         "1\n"},
        {"shop",
         "id,cost_res_type,cost_res_id,cost_res_price,m_shop_items_group_id,limit_count,preb_m_shop_id,start_at,end_"
         "at\n"
         "1,Coin,1,10,1,0,0,,\n2,Coin,1,10,2,0,0,,\n"},
        {"shop_items", "id,group_id,res_type,res_id,res_amount\n1,1,Recipe,54,1\n2,2,Goods,31,1\n"},
        {"goods_recipe",
         "id,m_recipe_id,recipe_amount,m_goods_id,goods_cluster,m_goods_recipe_ingredient_group_id,"
         "production_time_minutes,unlock_at_rank,get_exp,m_event_group_id,start_at,end_at\n"
         "1,51,1,11,0,1,10,1,6,0,,\n"
         "2,52,1,21,0,0,10,1,6,0,,\n"
         "3,51,1,11,0,0,10,9,6,0,,\n"
         "4,51,1,11,0,0,10,1,6,0,,2020-01-01 00:00:00\n"},
        {"goods_recipe_ingredient", "id,group_id,res_type,res_id,res_amount\n1,1,Material,61,2\n"},
        {"costume_recipe",
         "id,m_recipe_id,recipe_amount,goods_cluster,m_costume_recipe_ingredient_group_id,unlock_at_rank,get_exp,"
         "production_time_minutes,costume_1,costume_weight_1,m_event_group_id,start_at,end_at\n"
         "1,53,1,0,0,1,5,1,31,0,0,,\n"
         "2,54,1,0,0,2,5,1,31,0,0,,\n"},
        {"material",
         "id,material_cluster,category,limit,can_produce,unlock_at_rank,production_time,production_amount,"
         "production_limit_type,production_limit,get_exp,can_sell,sell_coin_price,m_event_group_id\n"
         "61,0,Cooking,198,true,1,1,95,Daily,3,0,true,3,0\n"
         "62,0,Furniture,99,false,1,1,5,None,0,0,true,3,0\n"},
        {"clothing_ticket", "id,name,limit\n7,Ticket,99\n"},
        {"effect", "id,effect_type,effect_value_type,effect_value,limit\n1,DeckCoolTime,Percent,10000,99\n"},
        {"player_rank",
         "id,rank,exp,total_exp,m_player_rank_reward_group_id,present_text,max_friend_num\n"
         "1,1,10,0,0,Rank,12\n2,2,100,10,1,Rank,12\n3,3,100,110,1,Rank,12\n"},
        {"player_rank_reward", "id,group_id,res_type,res_id,res_amount\n1,1,Coin,1,100\n"},
        {"player_title", "id,name\n5,Cook\n6,King\n"},
        {"card",
         "id,m_card_base_group_id,m_card_upper_limit_reward_group_id,upper_limit_reward_present_text,"
         "training_reward_present_text,m_player_title_id,m_card_rarity_id\n"
         "71,1,1,Card,Card,5,1\n"
         "72,2,1,Card,Card,0,1\n"},
        {"card_base",
         "id,group_id,level,m_card_skill_id_1,m_card_skill_id_2,m_card_training_step_cost_group_id,"
         "collection_m_story_id\n"
         "1,1,1,1,0,1,0\n"
         "2,1,2,1,0,2,0\n"
         "3,2,1,0,0,1,0\n"},
        {"card_skill",
         "id,skill_target,effect_value_type,effect_value,m_event_group_id,cluster\n1,CookingCraftTime,2,5000,0,0\n"},
        {"card_training_step_cost",
         "id,group_id,step,value,m_card_training_step_reward_group_id\n1,1,1,10,1\n2,1,2,20,0\n3,2,1,10,0\n"},
        {"card_training_step_reward", "id,group_id,res_type,res_id,res_amount\n1,1,CostumeTicket,7,1\n"},
        {"card_upper_limit_reward", "id,group_id,res_type,res_id,res_amount\n1,1,CostumeTicket,7,2\n"},
        {"login_bonus", "id,type,comeback_trigger_days,start_at,end_at,is_pin_point\n1,1,0,,,false\n2,2,0,,,false\n"},
        {"login_bonus_daily",
         "id,m_login_bonus_id,days,m_login_bonus_rewards_group_id,present_text\n1,1,1,1,Day\n2,1,2,1,Day\n3,2,1,1,"
         "Day\n"},
        {"login_bonus_rewards", "id,group_id,res_type,res_id,res_amount\n1,1,Goods,11,1\n"},
    };
    for (const auto& [name, csv] : tables) engine::WriteFile(folder + "/m_zq_" + name + ".csv", csv);
}

TestPlayer::TestPlayer(const standin::Server& server) : http("127.0.0.1", server.Port()) {
    // Requests reuse one connection and small packets are not held back, which would distort the
    // measured milliseconds. A silent server makes Ask give -1 after two seconds instead of
    // hanging the test.
    http.set_keep_alive(true);
    http.set_tcp_nodelay(true);
    http.set_read_timeout(2);
}

std::string TestPlayer::Filled(std::string request) {
    static const std::pair<const char*, const char*> names[] = {{"$production", "/PlayerProductionInfo/0/ID"},
                                                                {"$second", "/PlayerProductionInfo/1/ID"},
                                                                {"$present", "/PlayerPresent/0/Uuid"},
                                                                {"$card", "/PlayerCard/0/ID"},
                                                                {"$other", "/PlayerCard/1/ID"},
                                                                {"$deck", "/PlayerCardDeck/0/ID"}};
    for (const auto& [name, place] : names)
        for (std::size_t at; (at = request.find(name)) != request.npos;) {
            // An id is remembered when a request uses it, so a test can ask again for a record
            // that is gone: a second $production still gives the old id once the list is empty. A
            // name that was never found becomes empty text. Strings go in without their JSON
            // quotes.
            const Json value = state.value(Json::json_pointer(place), Json());
            if (!value.is_null()) known[name] = value.is_string() ? value.get<std::string>() : value.dump();
            request.replace(at, std::string(name).size(), known[name]);
        }
    return request;
}

int TestPlayer::Ask(const std::string& request) {
    // Words are split at white space, so no value may contain a space. A field is cut at its first
    // equals sign; one without any is sent with its name as its value, because npos + 1 is 0.
    std::istringstream words(Filled(request));
    std::string path, field;
    words >> path;
    httplib::Params fields;
    while (words >> field) fields.emplace(field.substr(0, field.find('=')), field.substr(field.find('=') + 1));
    httplib::Headers headers{{"DevicePlatform", "2"}};
    if (!uuid.empty()) headers.emplace("Uuid", uuid);
    if (!token.empty()) headers.emplace("OneTimeToken", token);
    const auto start = std::chrono::steady_clock::now();
    const auto result = http.Post("/api/" + path, headers, fields);
    milliseconds = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    // Here text and answer are still those of the exchange before; after a status other than 200
    // only text is new.
    if (!result) return -1;
    text = result->body;
    if (result->status != 200) return result->status;
    answer = Json::parse(text, nullptr, false);
    if (answer.is_discarded()) return -1;
    // An answer with an error code is merged like a success, so the token it brings is not lost.
    Merge();
    return answer["ApiInfo"]["ErrorCode"];
}

void TestPlayer::Merge() {
    token = answer["SystemInfo"]["OneTimeToken"];
    // Player is updated field by field, so fields left out keep their value. Another part replaces
    // the old one whole, which is how a removed record leaves its list, and parts not named stay
    // as they were.
    for (const auto& [part, value] : answer["UpdateInfo"].items())
        if (part == "Player")
            state[part].update(value);
        else
            state[part] = value;
}

void TestPlayer::SignUp() {
    ASSERT_EQ(Ask("system_info"), 0);
    ASSERT_EQ(Ask("player/signUp platform=3 birthday=1-1"), 0);
    // This stands between the two requests because signIn must already carry the Uuid header. A
    // failed assertion leaves only SignUp, and the caller goes on.
    uuid = state["Player"]["Uuid"];
    ASSERT_EQ(Ask("player/signIn"), 0);
}
