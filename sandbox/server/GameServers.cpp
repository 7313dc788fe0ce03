#include "sandbox/server/GameServers.h"

#include <fmt/core.h>

#include "core/network/NetWork.h"

namespace game {

namespace {

constexpr int kAccount = 1001, kServer = 1;
constexpr const char* kServerName = "Harbour";

}  // namespace

Reply& writeOwnPlayer(Reply& reply, const ServerPlayer& player) {
    reply.writeInt(player.uid).writeShort(player.level).writeString(player.name).writeByte(player.sex);
    reply.writeInt(player.guild).writeInt(player.gold).writeInt(player.diamonds).writeInt(player.coupons);
    reply.writeInt(player.medals).writeInt(player.experience).writeByte(player.vipLevel).writeShort(player.stamina);
    reply.writeShort(0).writeByte(0);                    // reserved, what is hidden
    reply.writeShort(48).writeShort(48).writeShort(20);  // cells of the bags
    reply.writeShort(0);                                 // game settings
    reply.writeInt(0).writeInt(0);                       // marriage: state, partner
    reply.writeShort(0).writeShort(0);                   // titles: worn, count
    reply.writeShort(0).writeShort(0);                   // frames: worn, count
    if (player.guild > 0) reply.writeString(player.guildName).writeByte(1);
    return reply;
}

GameServer::GameServer(int port, const ServerPlayer& player) : Server(port) {
    answer(3015, Reply(2832));
    Reply entry = Reply(16).writeByte(0);
    answer(21, writeOwnPlayer(entry, player));
}

CenterServer::CenterServer(int gameServerPort, int port) : Server(port) {
    const std::string address = fmt::format("tcp://127.0.0.1:{}", gameServerPort);
    answer(1033, Reply(221).writeByte(0));
    // One server: recommended, chosen by default, not busy.
    answer(1002, Reply(13)
                     .writeByte(1)
                     .writeByte(1)
                     .writeShort(kServer)
                     .writeString(kServerName)
                     .writeByte(0)
                     .writeByte(3)
                     .writeByte(0));
    answer(2, Reply(3)
                  .writeByte(1)
                  .writeInt(kAccount)
                  .writeByte(0)
                  .writeString(kServerName)
                  .writeString(address)
                  .writeShort(kServer));
    answer(4, Reply(5).writeByte(125));
    answer(6, Reply(7)
                  .writeByte(1)
                  .writeInt(kAccount)
                  .writeString("guest")
                  .writeString("guest")
                  .writeByte(0)
                  .writeString(kServerName)
                  .writeString(address)
                  .writeShort(kServer));
    answer(9009, Reply(9010).writeByte(1));
}

LocalServers::LocalServers() {
    NetWork::setCenterServer("127.0.0.1", center.port());
}

LocalServers::~LocalServers() {
    NetWork::setCenterServer({});
}

}  // namespace game
