/*
 * Starts the game and drives it frame by frame: taps and drags go into the input, and time passes
 * only as frames are run. The end of each frame advances the server by the same delta, so both
 * sides stay in step. What the game reports goes through one sink into a running log and a last
 * fault, which is handed out once and then forgotten. The sink is set before the game starts, so
 * that reports from the start are caught too.
 */
#include "Client.h"

#include "app/Game.h"
#include "engine/canvas/Pointer.h"
#include "engine/core/Files.h"
#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "engine/device/Device.h"
#include "frame/Application.h"
#include "frame/notification/MobileNotificationManager.h"
#include "standin/server/Server.h"

using namespace engine;
using namespace Nuvo::LocalMobileNotification;

Client::Client(const std::string& files, standin::Server& s, double utc) : server(s) {
    The<Application>().server = server.Address();
    The<Clock>().Step(utc);
    The<Random>().Seed(1);
    The<Folders>().data = files + "/data";
    The<Folders>().cache = files + "/cache";
    The<Reports>().sink = [this](Severity severity, std::string_view text) { Note(severity, text); };
    MobileNotificationManager::Instance().iMobileNotification = std::make_unique<SilentNotification>();
    The<Loop>().end.Connect(scope, [this] { server.Advance(The<Clock>().UnscaledDelta()); });
    The<Game>().Start();
    The<Pointers>().clicked.Connect(scope, [this](const PointerEvent&) { ++actions; });
}

Client::~Client() { The<Device>().Quit(); }

void Client::Note(Severity severity, std::string_view text) {
    if (severity == Severity::Info) return;
    reports += "  " + std::string(text) + "\n";
    // Cuts at the first line end from byte 1000 on, so the log still begins with a whole line.
    if (reports.size() > 4000) reports.erase(0, reports.find('\n', 1000) + 1);
    if (The<Reports>().faults != faults) lastFault = text;  // others are errors that the game deals with
}

std::string Client::TakeFault() {
    faults = The<Reports>().faults;
    return std::exchange(lastFault, {});
}

void Client::Frames(int count) {
    for (int i = 0; i < count; ++i) The<Loop>().Frame(1.0 / 60);
}

void Client::Tap(Vec2 pixel) {
    The<Input>().Press(pixel);
    Frames(1);
    The<Input>().Release(pixel);
    Frames(2);
}

void Client::Drag(Vec2 from, Vec2 by, int frames, bool hold) {
    auto& input = The<Input>();
    input.Press(from);
    Frames(1);
    for (int i = 1; i <= frames; ++i) {
        // With 4 frames the finger stands at a quarter, a half, three quarters and then exactly at
        // the end.
        input.Move(from + by * (float(i) / float(frames)));
        Frames(1);
    }
    if (hold) Frames(12);
    input.Release(from + by);
    Frames(2);
}
