#pragma once

#include "social/mail/MailControl.h"
#include "social/mail/MailSound.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class ListView;
class MailPane;
class TableCell;

// The mailbox: the mails of one box beside the one that is being read. It asks the server for them by itself.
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
    Ref<Mail> mShown;  // null: none is chosen
    ListView* mList = nullptr;
    MailPane* mPane = nullptr;
    MenuItem *mDelete = nullptr, *mReturn = nullptr, *mReply = nullptr, *mTake = nullptr, *mAddFriend = nullptr;
};

}  // namespace game
