#pragma once

#include <string_view>

#include "engine/scene/Layer.h"
#include "login/Account.h"

namespace game {

// What the login scene shows: the game's picture, its notice and version, the way to the forum where the server
// switches offer one, and on it the buttons or the form of the kind of login.
class LoginView : public Layer {
  public:
    // The chosen server.
    virtual void setServer(std::string_view name) = 0;
    // An account that was made for the player; only a form shows it.
    virtual void setUserInfo(const Account&) {}

    // The buttons or the form, without what lies behind them.
    Node& controls() const { return *mControls; }
    void removeForumButton();

  protected:
    LoginView();

  private:
    Node *mControls, *mForum = nullptr;
};

}  // namespace game
