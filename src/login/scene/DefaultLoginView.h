#pragma once

#include <string>

#include "engine/input/EditBox.h"
#include "engine/input/MenuItem.h"
#include "login/scene/LoginView.h"

namespace game {

// What differs between the forms of the editions.
struct LoginForm {
    const char* fieldGround = "";  // empty when the frame's picture already has the fields
    int longestPassword = Account::kLongestEntry;
    bool offersTrial = true;
};

// The login screen on which the game itself asks for the account.
class DefaultLoginView : public LoginView {
  public:
    struct Handlers {
        Callback<const Account&> enter;
        Callback<const std::string&> findPassword;  // gets the account's name
        Callback<> tryPlay;
        Callback<MenuItem&> openRegistration, chooseServer;
    };

    explicit DefaultLoginView(Handlers handlers, const LoginForm& form = {});

    void setServer(std::string_view name) override { mServer->setText(name); }
    void setUserInfo(const Account& account) override;

  private:
    void findPassword();
    void tryPlay();
    void enter() { mHandlers.enter({.name = mAccount->text(), .password = mPassword->text()}); }

    Handlers mHandlers;
    EditBox *mAccount, *mPassword, *mServer;
};

}  // namespace game
