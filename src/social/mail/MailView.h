#pragma once

#include "social/mail/MailControl.h"
#include "social/mail/MailSound.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class ListView;
class MailPane;
class TableCell;

// The mailbox: a list of the mails in one box, and beside it the mail that is being read. It asks the server for the
// mails when it opens.
class MailView : public FramedPopup {
  public:
    MailView();

  private:
    void addTabs();
    void addList();
    void addButtons();

    const Mails& mails() const { return MailControl::shared().mails(mBox); }
    void fillRow(TableCell& cell);
    void chooseBox(int box);
    void update();
    void openMail(TableCell& cell);
    void showMail(Ref<Mail> mail);
    void mailResponds();

    void close() override;
    void write();
    void reply();
    void takeAttachments();
    void returnMail();
    void deleteMail(const Mail& mail);
    void deleteBox();
    void addFriend();
    void showHelp();

    MailSound mSound;
    MailBox mBox = MailBox::received;
    Ref<Mail> mShown;  // null when no mail is chosen
    ListView* mList = nullptr;
    MailPane* mPane = nullptr;
    MenuItem *mDelete = nullptr, *mReturn = nullptr, *mReply = nullptr, *mTake = nullptr, *mAddFriend = nullptr;
};

}  // namespace game
