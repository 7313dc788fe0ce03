#include "login/ServersManager.h"

#include "core/GameData.h"
#include "core/Strings.h"

namespace game {

namespace {

constexpr int kRecommended = 1, kDefault = 2;

ServerBase readServer(PackageUnit& in) {
    ServerBase server;
    server.id = in.readSignedShort();
    server.name = in.readString();
    server.status = in.readByte();
    const int flags = in.readByte();
    server.isRecommended = flags & kRecommended;
    server.isDefault = flags & kDefault;
    in.readByte();  // reserved
    return server;
}

}  // namespace

void readReceivedServer(PackageUnit& in, ReceivedServer& received) {
    in.readByte();  // reserved
    received.server.name = in.readString();
    received.address = in.readString();
    received.server.id = in.readSignedShort();
}

int ServersManager::lastServerId() {
    return toInt(Utils::getGameData("serverId"));
}

void ServersManager::parseListDataFromUnit(PackageUnit& in) {
    mServers.clear();
    if (in.readByte() == 1) mServers = readList(in, in.readByte(), readServer);
    const int chosen = mSelected ? mSelected->id : lastServerId();
    for (const auto& server : mServers) {
        if (server.isDefault) setSelectServer(server);
    }
    for (const auto& server : mServers) {
        if (server.id == chosen) return setSelectServer(server);
    }
}

void ServersManager::saveServerDataToNative() const {
    if (!mSelected) return;
    Utils::savaGameData("serverId", std::to_string(mSelected->id));
    Utils::savaGameData("serverName", mSelected->name);
}

}  // namespace game
