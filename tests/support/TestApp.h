// A whole app on a stepped clock, for one test. Reports are kept instead of printed.
#pragma once
#include <gtest/gtest.h>
#include <string>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Loop.h"

struct TestReports {
    std::vector<std::string> reports;
};

struct TestApp : TestReports, engine::App {  // what is reported at the very end still finds its place
    TestApp() {
        engine::The<engine::Clock>().Step(1'700'000'000);
        engine::The<engine::Reports>().sink = [this](engine::Severity severity, std::string_view text) {
            if (severity != engine::Severity::Info) reports.emplace_back(text);
        };
    }
    // Plays frames of a sixtieth of a second.
    void Frames(int count = 1) {
        for (int i = 0; i < count; ++i) engine::The<engine::Loop>().Frame(1.0 / 60);
    }
    void Seconds(double seconds) { Frames(int(seconds * 60 + 1.5)); }
};
