#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/network/PackageUnit.h"

namespace game {

// A game server that the player can choose.
struct ServerBase {
    int id = 0;
    std::string name;
    int status = 0;  // 0: normal, 1: idle, 2: busy, others: under maintenance
    bool isRecommended = false, isDefault = false;
};

// The game server to which the center server sends the player.
struct ReceivedServer {
    int account = 0;  // the number by which the game server knows the player
    ServerBase server;
    std::string address;
};

// Reads the fields that follow the account number in the replies that name a game server.
void readReceivedServer(PackageUnit& in, ReceivedServer& received);

// The game servers and the player's choice among them, which is remembered for the next run.
class ServersManager {
  public:
    // The server on which the player has played last; 0 when there was none.
    static int lastServerId();

    // Reads the list of servers. A choice that was made before stays. Otherwise the player's last server is chosen, or
    // the one that the list proposes.
    void parseListDataFromUnit(PackageUnit& in);
    const std::vector<ServerBase>& servers() const { return mServers; }

    void setSelectServer(ServerBase server) { mSelected = std::move(server); }
    // Null when no server is chosen.
    const ServerBase* selectedServer() const { return mSelected ? &*mSelected : nullptr; }
    int selectedServerId(int none = 0) const { return mSelected ? mSelected->id : none; }
    void saveServerDataToNative() const;

  private:
    std::vector<ServerBase> mServers;
    std::optional<ServerBase> mSelected;
};

}  // namespace game
