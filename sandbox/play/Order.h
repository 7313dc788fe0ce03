#pragma once

#include <optional>
#include <string>

#include "core/network/NetWork.h"

namespace game {

// What the words after ./play ask for.
struct Order {
    std::string page, picture;
    float seconds = 4;  // before the picture is taken: by then the logos are over
    int delay = 0;
    bool isNewAccount = false;
    // Empty for the sample package and the stand-in servers.
    std::string package, host;
    int port = NetWork::kCenterPort;
};

// None when the words make no sense, or name a page, package or server that is not there; the terminal says which.
std::optional<Order> readOrder(int count, char** words);

}  // namespace game
