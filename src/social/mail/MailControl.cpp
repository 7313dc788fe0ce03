/*
 * Keeps the player's mails in boxes, sends the requests about them and reads the answers. getMails
 * replaces all boxes with the server's list, and an unread mail is one object in two boxes, so
 * markRead takes effect in both. Requests to take attachments wait in mTaking in the order they
 * were sent, until readTakeResult answers the oldest. When new mail is announced, or such a
 * request gets no answer, the whole list is asked for again.
 */
#include "social/mail/MailControl.h"

#include <algorithm>

#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/system/Sound.h"
#include "session/Windows.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr int kMailModule = 7000;
constexpr const char* kNewMailSound = "sfx_mail.ogg";
// How long the server keeps a mail that has been read.
constexpr int kDaysOfReadMail = 3;

// Reads the fields that all mails have. Sent ones have no others.
Ref<Mail> readLetter(PackageUnit& in) {
    auto mail = make<Mail>();
    mail->mailId = in.readInt();
    mail->counterpartId = in.readInt();
    mail->counterpartName = in.readString();
    mail->title = in.readString();
    mail->content = in.readString();
    mail->surplusTime = in.readString();
    // Holds for sent mails; readReceivedMails replaces it with the server's flag.
    mail->isRead = true;
    return mail;
}

// False when the packet has an item of an unknown kind, so that nobody knows where the next field begins. The mail then
// gets no attachments at all, because their price is unknown, too.
bool readAttachments(PackageUnit& in, Mail& mail) {
    Slots items;
    // The items go into a local list first, so a list that was read only in part never reaches the
    // mail.
    if (!readSlots(in, in.readSignedShort(), PackType::items, items)) return false;
    // The price is in the packet only when there are items. Reading it without them would eat into
    // the next mail.
    if (!items.empty()) mail.price = in.readInt();
    mail.attachments = std::move(items);
    return true;
}

}  // namespace

MailControl::MailControl() : Keeper(kQueue, {.takesAll = true}) {
    Sound::shared().loadEffect(kNewMailSound);
    on<&MailControl::getMails>(kMailboxes);
    on<&MailControl::readSendResult>(7004);
    on<&MailControl::announceNewMail>(7005);
    on<&MailControl::readTakeResult>(kTaken);
    for (const int command : {kDeleted, kReturned}) on<&MailControl::readResult>(command);
}

MailControl::~MailControl() {
    Sound::shared().unloadEffect(kNewMailSound);
}

bool MailControl::getHasNewMail() const {
    // Read mails stay in the unread box until dropReadMails, so its size says nothing. An empty
    // box gives false.
    return !std::ranges::all_of(mails(MailBox::unread), [](const auto& mail) { return mail->isRead; });
}

void MailControl::refresh() {
    for (Mails& box : mBoxes) {
        // Unread mails come first, then those with more attachments: an unread mail with none
        // stands before a read one with five. Equal mails keep their order, because the sort is
        // stable.
        std::ranges::stable_sort(box, std::greater(), [](const Ref<Mail>& mail) {
            return std::pair(!mail->isRead, mail->attachments.size());
        });
    }
}

void MailControl::dropReadMails() {
    std::erase_if(boxOf(MailBox::unread), [](const auto& mail) { return mail->isRead; });
}

void MailControl::markRead(Mail& mail) {
    // Only the first call goes on, so the server is told once for each mail.
    if (std::exchange(mail.isRead, true)) return;
    mail.surplusTime = fill(text("TXT_UNION_OFFLINEDAYS"), {{"/d", kDaysOfReadMail}});
    SendablePack(kMailModule, 7006).writeInt(mail.mailId).send();
    post(kMenuMarksChanged);
}

// ---- requests

void MailControl::sendGetMails() {
    SendablePack(kMailModule, 7001).send();
}

void MailControl::sendMail(const Mail& mail) {
    SendablePack request(kMailModule, 7003);
    request.writeInt(mail.counterpartId).writeString(mail.counterpartName);
    // This byte says whether pack, position and price follow. Only the first attachment is sent,
    // as a place in the bag, and a price without an attachment is left out.
    request.writeString(mail.title).writeString(mail.content).writeByte(mail.hasAttachment());
    if (mail.hasAttachment()) {
        const PackageProp& item = *mail.attachments.front();
        request.writeByte(static_cast<int>(item.pack)).writeShort(item.position).writeInt(mail.price);
    }
    request.send();
}

void MailControl::sendGetAllAttachments(int mailId) {
    if (isBeingTaken(mailId)) return;
    // Settled requests are cleared away here, before a new one is added, so the list does not grow
    // without end.
    std::erase_if(mTaking, [](const auto& taking) { return !taking.second->isPending(); });
    const auto request = make<PendingRequest>();
    request->onSilence(slot<&MailControl::sendGetMails>(this));
    // Only a request that was really sent is noted, as readTakeResult might otherwise give it the
    // answer to another.
    if (request->send(SendablePack(kMailModule, 7007).writeInt(mailId))) mTaking.emplace_back(mailId, request);
}
bool MailControl::isBeingTaken(int mailId) const {
    return std::ranges::any_of(
        mTaking, [mailId](const auto& taking) { return taking.first == mailId && taking.second->isPending(); });
}
void MailControl::sendDeleteMail(int mailId) {
    SendablePack(kMailModule, 7013).writeInt(mailId).send();
}
void MailControl::sendBatchDeleteMail(MailBox box) {
    SendablePack(kMailModule, 7015).writeByte(static_cast<int>(box)).send();
}
void MailControl::sendBounceMail(int mailId) {
    SendablePack(kMailModule, 7016).writeInt(mailId).send();
}

// ---- replies

void MailControl::getMails(PackageUnit& in) {
    mBoxes = {};
    mIsIncomplete = !readReceivedMails(in);
    // The sent mails follow the received ones in the packet, so they can be read only if those
    // were read to the end. Otherwise the sent box stays empty.
    if (!mIsIncomplete) boxOf(MailBox::sent) = readList(in, in.readSignedShort(), readLetter);
    refresh();
    post(kMenuMarksChanged);
}

// False when the rest of the packet cannot be read.
bool MailControl::readReceivedMails(PackageUnit& in) {
    for (int left = in.readSignedShort(); left > 0; --left) {
        const Ref<Mail> mail = readLetter(in);
        mail->isRead = in.readByte() == 1;
        mail->hasUnknownItems = !readAttachments(in, *mail);
        // A mail that was cut off is dropped, while one with unknown items is kept and ends the
        // reading. If the third of five mails has such an item, three are kept and the last two
        // are missing.
        if (in.isCut()) return false;
        boxOf(MailBox::received).push_back(mail);
        if (!mail->isRead) boxOf(MailBox::unread).push_back(mail);
        if (mail->hasUnknownItems) return false;
    }
    return true;
}

void MailControl::readSendResult(PackageUnit& in) {
    constexpr int kNoSuchPlayer = 1;
    // Comes first, because the message is chosen by the result it reads.
    readResult(in);
    PopHintBaseView::showMessage(text(mLastResult == kSuccess        ? "TXT_MAIL_HINT_SUCCESS"
                                      : mLastResult == kNoSuchPlayer ? "TXT_MAIL_WARN_NOT_EXIST_ROLE"
                                                                     : "TXT_CHAT_PRONPT_POST_N"));
}

void MailControl::readTakeResult(PackageUnit& in) {
    readResult(in);
    // Answers are matched by order, not by the mail's id. After requests for mails 12 and 15, the
    // first answer settles the one for 12.
    const auto oldest = std::ranges::find_if(mTaking, [](const auto& taking) { return taking.second->isAwaited(); });
    if (oldest != mTaking.end()) oldest->second->answer();
}

void MailControl::announceNewMail() {
    Sound::shared().playEffect(kNewMailSound);
    // The boxes lack the new mail until getMails reads the fresh list and sets this anew.
    mIsIncomplete = true;
    sendGetMails();
}

}  // namespace game
