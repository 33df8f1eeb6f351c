// What the running application says of itself.
#pragma once
#include <string>

struct Application {
    std::string version = "1.0.0";
    std::string identifier = "saltmeadow.town";
    std::string productName = "Saltmeadow";
    std::string icon = "Images/MainMenu/town.png";  // in the content that is made
    std::string server;                             // address of the game server, without a slash at its end
};
