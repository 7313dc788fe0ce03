#pragma once

#include <array>
#include <string>

namespace game {

class PackageUnit;

// A corps of two players, as the server describes it for the card of the cup's scene.
struct Corps {
    struct Fellow {
        int id = 0;
        std::string name;
        int first = 0, second = 0;  // the numbers behind his name on the card
    };

    std::string name;
    std::array<Fellow, 2> fellows;  // the leader, then the member

    static Corps read(PackageUnit& in);
};

}  // namespace game
