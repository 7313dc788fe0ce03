#pragma once

#include <string>
#include <vector>

#include "engine/input/MenuItem.h"
#include "login/scene/LoginView.h"

namespace game {

// The login screen where the publisher's own screen asks for the account: a button to enter and one for the server.
class GeneralSDKLoginView : public LoginView {
  public:
    GeneralSDKLoginView(Callback<MenuItem&> onEnter, Callback<MenuItem&> onChooseServer);

    void setServer(std::string_view name) override;

  protected:
    static inline const std::vector<std::string> kFolders{"UI/Login", "UI/Pelodin"};

    MenuItem *mEnterButton, *mServerButton;
};

}  // namespace game
