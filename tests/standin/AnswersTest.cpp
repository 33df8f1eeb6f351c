// What the server says, the client understands: every member of every answer arrives in the client's model under its
// name and with its value.
#include "frame/json/Json.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "standin/TestServer.h"
#include "support/TestApp.h"

// Where `model` lacks something of `answer`, by its path.
static void Compare(const Json& answer, const Json& model, const std::string& place, std::set<std::string>& lost) {
    if (answer.is_object() && model.is_object()) {
        // Goes by the answer's members, so what the model has beyond them is not reported.
        for (const auto& [name, value] : answer.items())
            if (model.contains(name))
                Compare(value, model[name], place + "/" + name, lost);
            else
                lost.insert(place + "/" + name);
    } else if (answer.is_array() && model.is_array() && answer.size() == model.size()) {
        // The path gets "[]" without the index, so a member missing from several elements is one
        // entry in the set. Arrays of unequal length do not come here and are reported whole
        // below.
        for (std::size_t i = 0; i < answer.size(); ++i) Compare(answer[i], model[i], place + "[]", lost);
    } else if (answer != model && !(answer == "" && model.is_null())) {
        lost.insert(place + ": " + answer.dump() + " became " + model.dump());
    }
}

TEST(AnswersTest, ArriveInTheClientsModel) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    auto& model = ZQ::API::ZQGameModel::Create();
    standin::Server server({"resources/MasterCsvs"});
    TestPlayer player(server);
    player.SignUp();
    server.Command("give 11 1 1");
    server.Command("give 34 1 1");
    std::set<std::string> lost;
    // The order matters: cooking and material begin the work that the later requests name by
    // $production.
    for (const std::string request : {
             "player/signIn",
             "game/production/cooking mGoodsRecipeId=101",
             "game/production/material mId=1001",
             "game/loginBonus/crossDay",
             "game/present/multi",
             "game/present/queryLog",
             "game/production/fastFinishProduct productionInfoDBId=$production",
             "game/production/getGoods productionInfoDBId=$production",
             "game/card/training cardId=$card addExp=10",
             "game/pictureBook/getAllBook",
             "game/room/queryRoom",
             "game/character/query",
             "game/payment/limit",
             "game/together/querySkillInfo",
             "game/friend/queryAll",
             "game/task/queryMission",
             "game/event/query",
         }) {
        // A refused request ends the test at once, as there would be no proper answer to compare.
        ASSERT_EQ(player.Ask(request), 0) << request << player.text;
        // Parse takes the raw text and fills the model, which is then written out as JSON again
        // and held against the parsed answer. Compare has to follow directly, before another
        // answer changes the model.
        GameEngine::API::Model::ModelBase::Parse(player.text);
        Compare(player.answer, Json::parse(GameEngine::GameJson::Json::ToJson(model)), request, lost);
    }
    // Reported after the last request, so one run names what was lost in the whole list.
    for (const std::string& place : lost) ADD_FAILURE() << place;
}
