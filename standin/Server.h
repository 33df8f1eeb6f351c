// The game server on a loopback port: the requests below "/api/", the content store below "/content/", and "/control",
// where tests post lines such as "next game/production/getGoods status 500" or "clock +3600".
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

  private:
    struct Parts;
    std::unique_ptr<Parts> parts;
};

}  // namespace standin
