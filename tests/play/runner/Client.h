// The whole client with no display, on a clock that the script steps. A new one is the game started anew, with the same
// files.
#pragma once
#include <string>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/core/Math.h"
#include "engine/core/Scope.h"

namespace standin {
class Server;
}

class Client {
  public:
    // `utc`: what the device's clock shows.
    Client(const std::string& files, standin::Server& server, double utc);
    ~Client();

    void Frames(int count);
    void Tap(engine::Vec2 pixel);
    // Moves a finger in so many frames. Held still at its end, nothing is thrown.
    void Drag(engine::Vec2 from, engine::Vec2 by, int frames, bool hold);

    // What went wrong since the last call; empty when nothing did.
    std::string TakeFault();
    // What was reported since the start, for a script that fails.
    std::string reports;
    int actions = 0;  // taps that something took

  private:
    void Note(engine::Severity severity, std::string_view text);

    standin::Server& server;
    int faults = 0;
    std::string lastFault;
    engine::App app;  // after all that its reports need
    engine::Scope scope;
};
