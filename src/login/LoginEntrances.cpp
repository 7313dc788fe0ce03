#include "login/LoginEntrances.h"

namespace game {

std::map<LoginEntrance, OpenLoginEntrance>& loginEntrances() {
    static std::map<LoginEntrance, OpenLoginEntrance> all;
    return all;
}

}  // namespace game
