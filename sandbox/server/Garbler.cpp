/*
 * Replaces chosen server replies with damaged copies, drawn from a seeded source, to which the
 * sound reply is usually added.
 */
#include "sandbox/server/Garbler.h"

#include <fmt/core.h>

#include <array>
#include <span>

namespace game {

Reply Garbler::harmed(Reply reply, Harm harm) {
    std::string body = reply.body();
    if (harm == Harm::cut) body.resize(mDamage.upTo(body.size()));
    // At least one byte is added, and all added bytes have the same value.
    if (harm == Harm::lengthened) body.append(1 + mDamage.upTo(30), static_cast<char>(mDamage.upTo(255)));
    if (harm == Harm::changed) body = mDamage.damaged(mDamage.damaged(std::move(body)));
    reply.setBody(body);
    return reply;
}

Replies Garbler::operator()(const Reply& reply) {
    const bool isFirst = mCommands.insert(reply.command()).second;
    if (!isFirst && !mDamage.oneIn(6)) return reply;
    std::array harms{Harm::cut, Harm::lengthened, Harm::changed};
    // A rotation by 1 gives lengthened, changed, cut. A first reply sends all three, a later one
    // only the front harm, so the rotation also picks that one.
    std::ranges::rotate(harms, harms.begin() + mDamage.upTo(harms.size() - 1));
    Replies sent;
    for (const Harm harm : std::span(harms).first(isFirst ? harms.size() : 1)) sent.push_back(harmed(reply, harm));
    if (!mDamage.oneIn(6)) sent.push_back(reply);
    return sent;
}

Replies asTheEnvironmentOrders(const Reply& reply) {
    static const int command = static_cast<int>(testSetting("DAMAGE_REPLY", 0));
    // Each thread has its own garbler, so neither its random state nor its set of seen commands
    // needs a lock.
    thread_local Garbler garbler(static_cast<unsigned>(testSetting("DAMAGE_SEED", 0)) + static_cast<unsigned>(command));
    if (command < 0) fmt::print("\nsends {}\n", reply.command());
    return reply.command() == command ? garbler(reply) : Replies(reply);
}

}  // namespace game
