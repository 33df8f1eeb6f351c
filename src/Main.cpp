// The game as a program. With --headless it plays without a display, on a clock that runs as fast as it can.
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <string>

#include "app/Game.h"
#include "engine/canvas/Renderer.h"
#include "engine/core/Files.h"
#include "engine/core/Loop.h"
#include "engine/device/Loudspeaker.h"
#include "engine/device/Window.h"
#include "frame/Application.h"

using namespace engine;

namespace {

struct Options {
    bool headless = false;
    std::string shot;     // where the last picture goes
    double seconds = 30;  // how long it plays before: the title is there
    std::string scene = "Start";
};

// An option that takes a value is matched only if another word follows it. A trailing "--shot"
// therefore falls through to the last branch and the reading fails.
bool Read(int count, char** words, Options& options) {
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        if (word == "--headless")
            options.headless = true;
        else if (word == "--shot" && i + 1 < count)
            options.shot = words[++i];
        else if (word == "--scene" && i + 1 < count)
            options.scene = words[++i];
        else if (word == "--seconds" && i + 1 < count)
            options.seconds = std::atof(words[++i]);
        else
            return false;
    }
    // A picture is written by headless play alone, so --shot without --headless is refused. This
    // is checked after the loop, so the two may come in either order.
    return options.shot.empty() || options.headless;
}

int PlayHeadless(const Options& options) {
    // Comes before Start, so the scene begins on a clock that has already moved on by the present
    // time in seconds.
    The<Clock>().Step(double(std::time(nullptr)));
    The<Game>().Start(options.scene);
    // The default of 30 seconds makes 1800 frames of 1/60 each. Zero, a negative number or a word
    // that atof can't read plays none.
    for (int i = 0; i < options.seconds * 60; ++i) The<Loop>().Frame(1.0 / 60);
    if (options.shot.empty() || WriteFile(options.shot, TakePicture()->EncodePng())) return 0;
    std::fprintf(stderr, "can't write %s\n", options.shot.c_str());
    return 1;
}

int PlayInWindow(const Options& options) {
    Window window(The<Application>().productName, {1280, 720});
    if (const auto icon = Picture::Decode(ReadResource(The<Application>().icon).text)) window.SetIcon(*icon);
    // Stands before the game starts and, as a local, lasts until Run has returned.
    Loudspeaker loudspeaker;
    The<Game>().Start(options.scene);
    window.Run();
    return 0;
}

}  // namespace

int main(int count, char** words) {
    Options options;
    if (!Read(count, words, options)) {
        std::fputs("play [--scene NAME] [--headless [--shot FILE.png] [--seconds N]]\n", stderr);
        return 2;
    }
    // A std::exception from App or from either way of playing ends as its message and exit code 1;
    // code 2 is for words that can't be read.
    try {
        App app;
        if (const char* server = std::getenv("SALTMEADOW_SERVER")) The<Application>().server = server;
        return options.headless ? PlayHeadless(options) : PlayInWindow(options);
    } catch (const std::exception& fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        return 1;
    }
}
