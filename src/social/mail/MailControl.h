#pragma once

#include <array>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "social/mail/Mail.h"

namespace game {

// The numbers stand for the boxes in the request that empties one.
enum class MailBox { sent = 0, unread = 1, received = 2 };

using Mails = std::vector<Ref<Mail>>;

// Keeps the player's mails and sends all requests about them. Views hear of each reply by kQueue. Taking, deleting and
// returning a mail changes nothing here: the server then sends all mails anew.
class MailControl : public Keeper<MailControl, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "mailRecvBuffer";
    // The replies that others look for in lastCommand(): the mailboxes, and the results of three requests.
    static constexpr int kMailboxes = 7002, kTaken = 7009, kDeleted = 7014, kReturned = 7017;

    MailControl();
    ~MailControl() override;

    // An unread mail also stands in the received box. When the player reads it, it stays in the unread box until
    // dropReadMails().
    const Mails& mails(MailBox box) const { return mBoxes[static_cast<std::size_t>(box)]; }
    // kMenuMarksChanged is posted when this may have changed.
    bool getHasNewMail() const;
    // True when the server may hold received mails that are missing here: a new one was announced, or the list was
    // unreadable.
    bool isIncomplete() const { return mIsIncomplete; }
    // The result of the latest reply that has one.
    int lastResult() const { return mLastResult; }

    // Sorts the boxes: unread mails first, then those with more attachments.
    void refresh();
    void dropReadMails();
    // Marks the mail as read, and tells the server. Does nothing when the mail has been read before.
    void markRead(Mail& mail);

    // ---- requests

    void sendGetMails();
    // Sends the mail, with its first attachment only.
    void sendMail(const Mail& mail);
    // Takes the attachments; those of a paid mail cost its price. Nothing is sent while the same request is pending.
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
    // The requests for attachments, each with its mail's id, in the order of sending. The server answers in this order,
    // and its replies name no mail.
    std::vector<std::pair<int, Ref<PendingRequest>>> mTaking;
    bool mIsIncomplete = false;
    int mLastResult = 0;
};

}  // namespace game
