// The screens of production from their layouts and the real tables, with a player whom the test makes up.
#pragma once
#include <gtest/gtest.h>

#include "cards/Register.h"
#include "content/PlayerState.h"
#include "content/Res.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/World.h"
#include "engine/world/Parts.h"
#include "frame/time/GameTime.h"
#include "master/MasterDataManage.h"
#include "production/ProductionService.h"
#include "production/Register.h"
#include "protocol/UserService.h"
#include "support/TestApp.h"
#include "ui/Register.h"
#include "ui/texts/LocalizeText.h"

struct ProductionApp : TestApp, testing::Test {
    static constexpr int Flour = 1001, Milk = 1002;  // 5 and 4 at a time

    // The component types are registered before the canvas node is made and given its component.
    // The member inRun is initialised before this body starts, so the whole setup already runs
    // inside the scope of the run.
    ProductionApp() {
        auto& types = engine::The<engine::ComponentTypes>();
        AddWidgets(types);
        AddWorldParts(types);
        types.Add<LocalizeText>();
        MasterDataManage::InitAllCSV(true);
        RegisterUi();
        RegisterCards();
        RegisterProduction();
        Nuvo::Res::Install();
        ZQ::API::ZQGameModel::Create();
        ZQ::UserService::Instance().Init();
        canvas = engine::The<engine::World>().Root().AddChild("Canvas");
        canvas->Add<engine::Canvas>();
    }

    // Both arguments are the inside of a JSON object, without its outer braces, so an empty string
    // yields {}. The text goes straight to the parser of the models and no server takes part.
    void Answer(const std::string& state, const std::string& results = {}) {
        GameEngine::API::Model::ModelBase::Parse("{\"ApiInfo\":{" + results + "},\"UpdateInfo\":{" + state + "}}");
    }
    // Makes the server's list of productions these orders of a material, with ids from 41 on.
    struct Order {
        // An order that names no time ended ten seconds ago and so counts as finished.
        int material, count, secondsLeft = -10;
    };
    ZQ::Productions Orders(const std::vector<Order>& orders) {
        std::string list;
        int id = 41;
        // The outer braces of an entry are added outside Format, whose own placeholders are
        // written with braces.
        for (auto& order : orders)
            list += std::string(list.empty() ? "{" : ",{") +
                    engine::Format("\"ID\":{0},\"Category\":1,\"MMaterialId\":{1},\"Count\":{2},\"EndAt\":{3}", id++,
                                   order.material, order.count, GameEngine::GameTime::Timestamp() + order.secondsLeft) +
                    "}";
        // Ids start at 41 on every call, so the list is emptied first to keep the orders of an
        // earlier call from mixing with the new ones.
        Answer("\"PlayerProductionInfo\":[]");
        Answer("\"PlayerProductionInfo\":[" + list + "]");
        return *ZQ::PlayerState().PlayerProductionInfo;
    }

    const engine::InScope inRun{Run::Current().scope};
    Ref<Node> canvas;
};
