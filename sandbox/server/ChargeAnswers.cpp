#include "sandbox/device/Device.h"
#include "sandbox/server/GameServers.h"

namespace game {
namespace {

// Whatever the player has paid on the device, it was the package of 600 diamonds.
class Cashier : public Object {
  public:
    explicit Cashier(GameServer& server) : mServer(server) { observe<&Cashier::credit>(Device::kPaid); }

  private:
    void credit() {
        mServer.tell([&player = mServer.player] {
            constexpr int kProduct = 4, kDiamonds = 600;
            player.diamondsRecharged += kDiamonds;
            return player.earn(BuyType::point, kDiamonds) + Reply{5003, i8(125), kProduct, kDiamonds};
        });
    }

    GameServer& mServer;
};

const GameAnswers charge([](GameServer& server) { server.agents.push_back(make<Cashier>(server)); });

}  // namespace
}  // namespace game
