#pragma once

#include <string_view>

#include "engine/scene/Layer.h"
#include "login/Account.h"

namespace game {

// What the login scene shows: the game's picture with the copyright notice and the version, a button to the forum if
// the server switches offer one, and the buttons or the form to log in with.
class LoginView : public Layer {
  public:
    // Shows the name of the chosen server.
    virtual void setServer(std::string_view name) = 0;
    // Shows an account that was made for the player. Only a form has fields for it.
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
