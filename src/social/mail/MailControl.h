#pragma once

#include <array>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "social/mail/Mail.h"

namespace game {

// As the request to empty one numbers them.
enum class MailBox { sent = 0, unread = 1, received = 2 };

using Mails = std::vector<Ref<Mail>>;

// Keeps the player's mail and carries all requests about it. Views hear of each reply by kQueue. Taking, deleting and
// returning change nothing here: the server sends the mailbox anew.
class MailControl : public Keeper<MailControl, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "mailRecvBuffer";
    // The replies that others look for in lastCommand(): the mailboxes, and the results of three requests.
    static constexpr int kMailboxes = 7002, kTaken = 7009, kDeleted = 7014, kReturned = 7017;

    MailControl();
    ~MailControl() override;

    // An unread mail is also among the received ones. It stays in its box when it is read, until dropReadMails().
    const Mails& mails(MailBox box) const { return mBoxes[static_cast<std::size_t>(box)]; }
    // kMenuMarksChanged is posted when this may have changed.
    bool getHasNewMail() const;
    // The server may hold received mails that the boxes lack: one has been announced, or the list was unreadable.
    bool isIncomplete() const { return mIsIncomplete; }
    // Of the latest reply that has one.
    int lastResult() const { return mLastResult; }

    // Sorts the boxes: unread mails first, then those with more attachments.
    void refresh();
    void dropReadMails();
    // Tells the server, too. Does nothing to one that is read.
    void markRead(Mail& mail);

    // ---- requests

    void sendGetMails();
    // With its first attachment only.
    void sendMail(const Mail& mail);
    // Pays the price of a paid mail. Nothing is sent while it is under way for the same mail.
    void sendGetAllAttachments(int mailId);
    bool isBeingTaken(int mailId) const;
    void sendDeleteMail(int mailId);
    void sendBatchDeleteMail(MailBox box);
    // Returns a paid mail to its sender.
    void sendBounceMail(int mailId);

  private:
    Mails& boxOf(MailBox box) { return mBoxes[static_cast<std::size_t>(box)]; }

    void getMails(PackageUnit& in);
    bool readReceivedMails(PackageUnit& in);
    void readSendResult(PackageUnit& in);
    void readResult(PackageUnit& in) { mLastResult = in.readSignedByte(); }
    void readTakeResult(PackageUnit& in);
    void announceNewMail();

    std::array<Mails, 3> mBoxes;
    // With the mails' ids, in the order in which the server answers: its replies name no mail.
    std::vector<std::pair<int, Ref<PendingRequest>>> mTaking;
    bool mIsIncomplete = false;
    int mLastResult = 0;
};

}  // namespace game
