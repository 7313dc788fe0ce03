#include "sandbox/server/GameServers.h"

namespace game {

namespace {

const GameAnswers guide([](GameServer& server) { server.ignore(3001); });  // the step that is shown

}  // namespace

}  // namespace game
