#pragma once

#include <string_view>

#include "engine/base/Callback.h"
#include "engine/input/MenuItem.h"
#include "engine/scene/Layer.h"

namespace game {

// The login screen where the publisher's own screen asks for the account: a button to enter and one for the server.
class GeneralSDKLoginView : public Layer {
  public:
    struct Handlers {
        Callback<> enter, chooseServer, openForum;
    };

    explicit GeneralSDKLoginView(Handlers handlers);

    // Shows the chosen server.
    void setServer(std::string_view name);

  private:
    Handlers mHandlers;
    MenuItem* mServerButton;
};

}  // namespace game
