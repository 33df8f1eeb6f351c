// The game server on a loopback port: the game's requests below "/api/", the content store below "/content/", and
// "/control", where tests post lines. That one is there only with a secret, to be sent as "Authorization: Bearer ...":
//
//     next game/production/getGoods status 500    a fault for the next request to that path
//     next error 102 | late 12 | broken | drop | silent           for the next one at all; "undone" after it: lost
//                                                 before it was carried out
//     random 0.2 7                                any request fails with that probability, by seed 7; "calm" ends it
//     clock +3600 | 1700000000 | hold | run
//     parameter BuyCardDeckCost 300,500
//     give 30 101 5                               type, id and amount, to the player who was served last
//     present 30 101 5 A title
//     set Coin 5000
//     part PlayerTask [{"MTaskId":1}]             a whole part of the state
//     befriend 100000001                          a friend, by the id that players know
//     news {"Title": "A title"}                   a notice to everyone
//     show PlayerCard
//     book                                        the requests since the last "book", each with its error code
//     player 123456789 give 30 101 5              to another one, by the id that players know
#pragma once
#include <memory>
#include <string>

#include "standin/Game.h"

namespace standin {

class Server {
  public:
    // Listens when it returns; throws when it cannot.
    explicit Server(const Settings& settings);
    ~Server();

    int Port() const;
    std::string Address() const;  // "http://127.0.0.1:PORT"
    // One control line, as the control address takes it. Throws what is wrong with it.
    std::string Command(const std::string& line);
    // From the first call on the game's clock moves only by this: for clients on a stepped clock, frame by frame.
    void Advance(double seconds);

  private:
    struct Parts;
    std::unique_ptr<Parts> parts;
};

}  // namespace standin
