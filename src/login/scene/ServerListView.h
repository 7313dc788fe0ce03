#pragma once

#include <string>
#include <vector>

#include "engine/input/ScrollView.h"
#include "login/ServersManager.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// With the server's name, and an icon for its status.
MenuItem& addServerButton(Menu& menu, const ServerBase& server, const std::string& picture, const Place& place,
                          Callback<MenuItem&> onTap);

// Lets the player choose a game server: his last one, one of the recommended ones, or any.
class ServerListView : public FramedPopup {
  public:
    explicit ServerListView(Callback<const ServerBase&> onChoose, PopupKind kind = {});

    // An empty list changes nothing.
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
