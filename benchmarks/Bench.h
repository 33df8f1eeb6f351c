// What several benchmarks need: a measure, the game's tables and screens without the rest of the game, and its frames.
#pragma once
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>

#include "content/Res.h"
#include "engine/canvas/Renderer.h"
#include "engine/canvas/Widgets.h"
#include "engine/core/Files.h"
#include "engine/scene/World.h"
#include "engine/world/Parts.h"
#include "master/MasterDataManage.h"
#include "ui/Register.h"
#include "ui/panels/PanelController.h"
#include "ui/texts/LocalizeText.h"

// Milliseconds that this thread has worked, so that a busy machine changes little.
inline double Worked() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

// Loads the game's tables as they are after `change` has written into a copy of them, in the folder that it gets.
inline void LoadTables(const std::function<void(const std::string& folder)>& change) {
    auto& resources = engine::The<engine::Folders>().resources;
    char name[] = "/tmp/bench-XXXXXX";
    const std::string real = resources, copy = mkdtemp(name);
    for (const std::string part : {"/MasterCsvs", "/Texts"}) std::filesystem::copy(real + part, copy + part);
    change(copy + "/MasterCsvs/");
    resources = copy;
    MasterDataManage::InitAllCSV(true);
    resources = real;
    engine::DeleteFolder(copy);
}

// What every screen stands on, and then the folders whose screens are opened.
inline void RegisterScreens(std::initializer_list<void (*)()> folders = {}) {
    auto& types = engine::The<engine::ComponentTypes>();
    AddWidgets(types);
    AddWorldParts(types);
    types.Add<LocalizeText>();
    Nuvo::Res::Install();
    RegisterUi();
    for (const auto add : folders) add();
}

// Plays frames and draws them without a display.
class FramePlayer {
  public:
    // Its milliseconds, drawing included.
    double Drawn() {
        const double start = Worked();
        engine::The<engine::Loop>().Frame(1.0 / 60);
        painter.Start(engine::Screen::Design);
        engine::The<engine::Screen>().Draw(painter);
        renderer.Draw(painter);
        return Worked() - start;
    }
    // Without the drawing alone, which a phone leaves to its graphics chip.
    double Undrawn() {
        const double all = Drawn(), start = Worked();
        renderer.Draw(painter);
        return all - (Worked() - start);
    }

  private:
    engine::Painter painter{engine::Screen::Design};
    engine::Renderer renderer{1920, 1080};
};
