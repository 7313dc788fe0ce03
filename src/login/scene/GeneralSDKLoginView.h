#pragma once

#include <string>
#include <vector>

#include "engine/input/MenuItem.h"
#include "login/scene/LoginView.h"

namespace game {

// The login screen for editions in which the publisher's own screen asks for the account. It has a button to enter and
// one to choose the server.
class GeneralSDKLoginView : public LoginView {
  public:
    GeneralSDKLoginView(Callback<MenuItem&> onEnter, Callback<MenuItem&> onChooseServer);

    void setServer(std::string_view name) override;

  protected:
    static inline const std::vector<std::string> kFolders{"UI/Login", "UI/Pelodin"};

    MenuItem *mEnterButton, *mServerButton;
};

}  // namespace game
