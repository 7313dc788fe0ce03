#pragma once

#include <set>

#include "sandbox/checks/Damage.h"
#include "sandbox/server/Reply.h"

namespace game {

// Damages a server's replies: the first of each command comes cut, lengthened and changed, in any order, and later ones
// now and then. Mostly the sound reply follows, so that the player gets on to where other replies come.
//   server.behave({.garble = Garbler(seed)});
class Garbler {
  public:
    explicit Garbler(unsigned seed) : mDamage(seed) {}

    Replies operator()(const Reply& reply);

  private:
    enum class Harm { cut, lengthened, changed };

    Reply harmed(Reply reply, Harm harm);

    Damage mDamage;
    std::set<int> mCommands;
};

// What every stand-in sends in place of a reply. It is the reply itself, unless DAMAGE_REPLY in the environment names
// its command; with -1 each command is printed (tools/damage-replies).
Replies asTheEnvironmentOrders(const Reply& reply);

}  // namespace game
