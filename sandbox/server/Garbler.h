#pragma once

#include <set>

#include "sandbox/checks/Damage.h"
#include "sandbox/server/Reply.h"

namespace game {

// Damages a server's replies. The first reply of each command comes cut, lengthened and changed, in any order; later
// ones are damaged now and then. Mostly the sound reply follows, so that the game goes on and other replies come.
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

// What every stand-in sends in place of a reply: the reply itself, or damaged ones when DAMAGE_REPLY in the environment
// names its command. With -1 the command of each reply is printed. For tools/damage-replies.
Replies asTheEnvironmentOrders(const Reply& reply);

}  // namespace game
