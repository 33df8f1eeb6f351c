// A few rows of the test's own, and a player of whom the server has said what the test likes.
#pragma once
#include "content/LoadedTables.h"
#include "frame/time/Date.h"
#include "protocol/GameModel.h"

struct Player : LoadedTables {
    static std::int64_t At(const char* date) { return ParseDate(date)->seconds; }

    // An answer at that time, with these members of the player's state and of its results. The game day begins at 19.
    static void Answer(const char* date, const std::string& state = "", const std::string& results = "") {
        ZQ::API::ZQGameModel::Create();
        ZQ::API::ZQGameModel::Parse(R"({"ApiInfo":{)" + results + R"(},"UpdateInfo":{)" + state +
                                    R"(},"SystemInfo":{"SystemParameter":{"GameTimeStartAt":19},"CurrentTime":)" +
                                    std::to_string(At(date)) + "}}");
    }
};
