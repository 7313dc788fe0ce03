/*
 * Turns a payment reported by the device into diamonds for the player, with an extra gift for the
 * first one. A separate request tells the client whether anything has been paid yet.
 */
#include "sandbox/device/Device.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleAwards.h"

namespace game {
namespace {

// After each payment on the device the player gets 600 diamonds, whatever he has bought.
class Cashier : public Object {
  public:
    explicit Cashier(GameServer& server) : mServer(server) { observe<&Cashier::credit>(Device::kPaid); }

  private:
    void credit() {
        mServer.tell([&player = mServer.player] {
            constexpr int kProduct = 4, kDiamonds = 600;
            // Has to be read before the sum grows, or no payment would ever count as the first.
            const bool isFirst = player.diamondsRecharged == 0;
            player.diamondsRecharged += kDiamonds;
            const Replies credited =
                player.earn(BuyType::point, kDiamonds) + Reply{5003, i8(kSuccess), kProduct, kDiamonds};
            return isFirst ? credited + giveGift(player, "FirstCharge.bin", 1) : credited;
        });
    }

    GameServer& mServer;
};

const GameAnswers charge([](GameServer& server) {
    // The server holds the cashier, because nothing else here keeps it alive to hear of payments.
    server.agents.push_back(make<Cashier>(server));
    server.answer(5090, [&](Request&) { return Reply{5091, i8(server.player.diamondsRecharged > 0)}; });
});

}  // namespace
}  // namespace game
