// The room as a script sees it: beside what the server holds, and under a finger that edits at random.
#pragma once
#include <string>

#include "Client.h"
#include "engine/core/Random.h"

struct SeenRoom {
    // Nothing is being edited, asked or sent.
    static bool IsSettled();
    // Piece by piece, tile by tile and cell by cell; empty when they agree.
    static std::string Difference(standin::Server& server);
    // Pieces of these goods; with `on`, those that stand on a piece of that kind.
    static int Count(int goods, int on = -1);
    static int CountTurned(int goods, int quarters);
    static int CountTiles(int goods);

    // One thing that a player might do in edit mode or on the way there. False when there is nothing to do.
    static bool EditAtRandom(Client& client, engine::Random& random);
};
