#pragma once

#include <string>
#include <vector>

#include "engine/input/ScrollView.h"
#include "login/ServersManager.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// Adds a button with the server's name and an icon for its status.
MenuItem& addServerButton(Menu& menu, const ServerBase& server, const std::string& picture, const Place& place,
                          Callback<MenuItem&> onTap);

// Lets the player choose a game server: the last one, a recommended one, or any other.
class ServerListView : public FramedPopup {
  public:
    explicit ServerListView(Callback<const ServerBase&> onChoose, PopupKind kind = {});

    // Shows the servers; an empty list changes nothing.
    void serverListResult(const std::vector<ServerBase>& servers, int lastServer);

  private:
    struct Grid;

    void fillGrid(const Grid& grid, const std::vector<ServerBase>& servers);
    void addServer(Menu& menu, const ServerBase& server, const std::string& picture, const Place& place);

    Callback<const ServerBase&> mOnChoose;
    ScrollView *mAll, *mRecommended;
    Menu* mLast;
};

}  // namespace game
