// A switch of scenes that is awaited.
#pragma once
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ::Story {

// Ends when the new scene stands, still behind the loading screen; with false when the switch was given up.
template <class TLoading = Loading::SceneLoading>
Task<bool> Arrives(Nuvo::SceneManagement::SceneSwitcherInfo move) {
    // A switch that is given up drops its actions, and that fails the wait.
    auto arrival = engine::FromCallback([&move](engine::Callback<> end) {
        Nuvo::SceneManagement::SceneSwitcherInfo(move).OnComplete([end] { end(); }).template Play<TLoading>();
    });
    try {
        co_await arrival;
        co_return true;
    } catch (const engine::CutOffError&) {
    }
    co_await engine::Frames{1};  // a restart has cut it off as well: whoever waits is next
    co_return false;
}

}  // namespace ZQ::Story
