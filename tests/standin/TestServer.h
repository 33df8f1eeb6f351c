// A server with a few small tables, and a player who talks to it over a real connection.
#pragma once
#include <gtest/gtest.h>
#include <httplib.h>
#include <map>
#include <string>

#include "standin/server/Server.h"

using Json = nlohmann::json;

// A folder that is gone with the test.
struct TestFolder {
    TestFolder();
    ~TestFolder();
    std::string path;
};

void WriteTestTables(const std::string& folder);

class TestPlayer {
  public:
    explicit TestPlayer(const standin::Server& server);
    // "game/production/cooking mGoodsRecipeId=1"; gives the error code, or the HTTP status when it is not 200, or -1
    // when there is no answer. $production, $present ... stand for the id of the first such record of the state.
    int Ask(const std::string& request);
    void SignUp();

    Json answer, state = Json::object();
    std::string uuid, token, text;
    double milliseconds = 0;  // that the last exchange took

  private:
    std::string Filled(std::string request);
    void Merge();
    std::map<std::string, std::string> known;  // ids that records had which are gone
    httplib::Client http;
};
