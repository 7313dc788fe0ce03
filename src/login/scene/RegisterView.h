#pragma once

#include "engine/input/EditBox.h"
#include "login/Account.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// Asks for a new account. It stays open until its owner closes it, so that a refused one can be changed.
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
