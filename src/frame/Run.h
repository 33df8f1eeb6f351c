// The run is all that lives between two restarts: the player's model, the request queue, the screens' data. What must
// outlive a restart hangs on the app instead, with engine::The<T>().
#pragma once
#include <memory>

#include "engine/core/App.h"
#include "engine/core/Scope.h"

struct Run {
    Run() = default;
    ~Run();

    // Waiting work that belongs to no service: a restart cuts it off.
    Scope scope;
    engine::Services services;

    static Run& Current();
    // Ends the run and begins a new one: first all that waits, then the services, the youngest first. Nothing of the
    // run may be at work then, so call it through Loop::Post. What must go before the others is ended first, with End.
    static void Restart();
    // Ends one service now. The next use makes a new one.
    template <class T>
    static void End() {
        Current().services.Take<T>();
    }
};

// The one T of this run, made on first use.
template <class T>
T& OfRun() {
    return Run::Current().services.Get<T>();
}
