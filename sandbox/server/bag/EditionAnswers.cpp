#include "sandbox/server/GameServers.h"

namespace game {
namespace {

// The payments of the other publishers' editions. The server makes the same order, whatever the player has chosen.
const GameAnswers editions([](GameServer& server) {
    const Reply order{5041, i8(1), "order-7", 1990, "extra"};
    // Some editions use the product's own number as the request: 1 to 6.
    for (const int request : {1, 2, 3, 4, 5, 6, 3612, 3701, 3705, 3724, 3900, 3910, 3913})
        server.answer(request, order);
    server.answer(3650, {3651, i8(1), "diamonds_60", "payload-7"});
    server.answer(3911, {3912, "lan@example.com"});
    server.answer(3914, {3915, i8(1), "https%3A%2F%2Fpay.example.com"});
    server.answer(3916, {3917, "https%3A%2F%2Fpay.example.com"});
    server.answer(3026, {3027, 250});
    server.answer(3725, [](Request& in) {
        const bool isPaid = in.readByte() == 1;
        in.readByte();  // the kind of account
        const auto texts = readList(in, 6, &PackageUnit::readString);
        return isPaid && !texts.empty() ? Replies{{3727, texts.back()}} : Replies();
    });
    // Receipts, stored orders and the rating get no answer here. The diamonds come when the device has paid.
    for (const int request : {3601, 3613, 3652, 3726, 8064}) server.ignore(request);
});

}  // namespace
}  // namespace game
