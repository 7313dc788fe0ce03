/*
 * Builds the one shared Owners on the first call.
 */
#include "session/Owners.h"

namespace game {

Owners& owners() {
    static Owners all;
    return all;
}

}  // namespace game
