#pragma once

#include "engine/input/EditBox.h"
#include "login/Account.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// Asks for the name and the password of a new account. Its owner closes it once the server has agreed, so that the
// player can change what was refused.
class RegisterView : public FramedPopup {
  public:
    explicit RegisterView(Callback<const Account&> onRegister, int longestPassword = Account::kLongestEntry,
                          PopupKind kind = {});

  private:
    EditBox* addField(float y, int longest, const char* hint);
    void registerVerify();
    void submit() { mOnRegister({mAccount->text(), mPassword->text(), mEmail->text()}); }

    Callback<const Account&> mOnRegister;
    EditBox *mAccount, *mPassword, *mPasswordAgain, *mEmail;
    Label* mHint;
};

}  // namespace game
