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
    int account = 0;  // by which the game server knows him
    ServerBase server;
    std::string address;
};

// What follows the account in the replies that name one.
void readReceivedServer(PackageUnit& in, ReceivedServer& received);

// The game servers and the player's choice among them, which is remembered for the next run.
class ServersManager {
  public:
    // The server on which the player was last; 0 when there was none.
    static int lastServerId();

    // Takes the list. A choice that was made before stays; else it is the player's last server, or the one that the
    // list proposes.
    void parseListDataFromUnit(PackageUnit& in);
    const std::vector<ServerBase>& servers() const { return mServers; }

    void setSelectServer(ServerBase server) { mSelected = std::move(server); }
    // Null when there is none.
    const ServerBase* selectedServer() const { return mSelected ? &*mSelected : nullptr; }
    int selectedServerId(int none = 0) const { return mSelected ? mSelected->id : none; }
    void saveServerDataToNative() const;

  private:
    std::vector<ServerBase> mServers;
    std::optional<ServerBase> mSelected;
};

}  // namespace game
