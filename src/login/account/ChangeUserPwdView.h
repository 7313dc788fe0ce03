#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/network/PendingRequest.h"
#include "login/Account.h"
#include "session/CommonManage.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Here the player changes the account's name or password. What the server has accepted is stored for the next login.
class ChangeUserPwdView : public FramedPopup {
  public:
    enum class Mode {
        account,  // a new name, a password and an e-mail address for a trial account
        password
    };

    explicit ChangeUserPwdView(Mode mode);

  private:
    void addCaption(float y, std::string_view key);
    EditBox* addRow(float y, std::string_view key);
    EditBox* addPasswordRow(float y, std::string_view key);

    Account entered() const;
    // The message about the first mistake in the boxes; none when all is well.
    std::optional<std::string> findMistake() const;
    void sendModify();
    void checkAndSend();
    void parseNotification();

    Mode mMode;
    // Null where the mode has no such row.
    EditBox *mAccount = nullptr, *mOldPassword = nullptr, *mMail = nullptr;
    EditBox *mPassword = nullptr, *mPasswordAgain = nullptr;
    const Ref<PendingRequest> mRequest =
        make<PendingRequest>(CommonManage::kAccountChanged, CommonManage::kPasswordChanged);
    std::optional<Account> mSent;
};

}  // namespace game
