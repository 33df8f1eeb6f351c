// A few rows of the tables, and a player whom the test makes up.
#pragma once
#include <gtest/gtest.h>

#include "protocol/GameModel.h"
#include "support/TestApp.h"
#include "support/TestTables.h"

// Load must run before Answer, since it creates the model that Answer parses into.
struct PlayerTest : testing::Test {
    // The same moment as the CurrentTime that Answer writes; change both together.
    static constexpr std::int64_t Now = 1'700'000'000;

    void Load(std::initializer_list<std::pair<std::string, std::string>> rows) {
        tables.emplace(rows);
        ZQ::API::ZQGameModel::Create();
    }
    // Both arguments are bare JSON members without outer braces.
    static void Answer(const std::string& state, const std::string& results = {}) {
        GameEngine::API::Model::ModelBase::Parse(R"({"SystemInfo":{"CurrentTime":1700000000},"ApiInfo":{)" + results +
                                                 R"(},"UpdateInfo":{)" + state + "}}");
    }

    TestApp app;
    std::optional<TestTables> tables;
};
