// A test that loads a few rows of its own, and sees what the look-ups complain about after that.
#pragma once
#include "support/TestApp.h"
#include "support/TestTables.h"

struct LoadedTables : testing::Test {
    void Load(std::initializer_list<std::pair<std::string, std::string>> rows) {
        tables.emplace(rows);
        for (auto& line : app.reports) EXPECT_TRUE(line.find("Not Find Csv.") != line.npos) << line;
        app.reports.clear();
    }

    TestApp app;
    std::optional<TestTables> tables;
};
