/*
 * Feeds materials to one item for gold, which raises its quenching experience and, when that
 * suffices, its sid. The whole request is read and every material checked and totalled before
 * anything changes, so a refusal leaves the player as he was. The generator has a fixed seed and
 * is drawn from only after the checks, so the same accepted requests meet the same luck.
 */
#include <memory>
#include <random>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"
#include "sandbox/server/SampleTable.h"

namespace game {
namespace {

// The sample weapons are the stages of quenching: the next stage has the next sid.
void feedEquipment(ServerItem& item, int experience) {
    item.quenchExp += experience;
    // Exactly enough experience already lifts the item, and the rest counts towards the next
    // stage. At kStarStaff the sid stays and the experience just gathers.
    while (item.sid < sample::kStarStaff && item.quenchExp >= smithyNumber(item.sid, "quenchUpExp")) {
        item.quenchExp -= smithyNumber(item.sid++, "quenchUpExp");
    }
}

// On average every fourth quenching gives one and a half times the experience.
Replies quenchEquipment(ServerPlayer& player, std::minstd_rand& dice, Request& in) {
    struct Material {
        PackType pack;
        int position, count;
    };
    const Reply refusal{8561, i8(0)};
    const auto pack = static_cast<PackType>(in.readByte());
    const int position = in.readSignedShort();
    const auto materials = readList(in, in.readByte(), [](PackageUnit& from) {
        return Material{static_cast<PackType>(from.readShort()), from.readSignedShort(), from.readSignedShort()};
    });
    int experience = 0, cost = 0;
    for (const auto& material : materials) {
        const ServerItem* stack = player.find(material.pack, material.position);
        if (!stack || stack->count < material.count) return refusal;
        // A material passes on what it was fed itself: two pieces with a quenchAddExp of 10 and a
        // quenchExp of 5 give 30. The cost follows this gain, without the lucky half.
        const int gain = material.count * (smithyNumber(stack->sid, "quenchAddExp") + stack->quenchExp);
        experience += gain;
        cost += gain * smithyNumber(stack->sid, "quenchMoneyRatio");
    }
    ServerItem* item = player.find(pack, position);
    if (!item || player.gold < cost) return refusal;

    // Feed before taking, while the pointer to the item is sure to hold.
    feedEquipment(*item, dice() % 4 == 0 ? experience * 3 / 2 : experience);
    for (const auto& material : materials) player.take(material.pack, material.position, material.count);
    Replies lists{player.list(PackType::items), player.list(PackType::equipment)};
    if (pack == PackType::worn) lists.push_back(player.wears());
    return player.pay(BuyType::gold, cost) + lists + Reply{8561, i8(1), i8(static_cast<int>(pack)), i16(position)};
}

const GameAnswers quenchingAnswers([](GameServer& server) {
    server.answer(8560, [&server, dice = std::make_shared<std::minstd_rand>(8560)](Request& in) {
        return quenchEquipment(server.player, *dice, in);
    });
});

}  // namespace
}  // namespace game
