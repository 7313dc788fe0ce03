/*
 * Shows one box of MailControl as a list and the chosen mail beside it. The view holds no list of
 * its own: mails() reads the current box anew each time, so a changed box must be followed by
 * update(), which also clears the choice. A tap on a row leads through openMail() to showMail(),
 * which sets the buttons to suit that mail. The buttons send requests, some after a question, and
 * mailResponds() later takes the replies: new mailboxes redraw the list, other known replies
 * become a short hint.
 */
#include "social/mail/MailView.h"

#include <algorithm>
#include <set>

#include "bag/PackManage.h"
#include "bag/buying/Wallet.h"
#include "bag/lock/BagLock.h"
#include "core/Colors.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "social/ShownName.h"
#include "social/friends/FriendControl.h"
#include "social/mail/MailPane.h"
#include "social/mail/SendMailAndPackView.h"
#include "ui/Layout.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/buttons/TextRow.h"
#include "ui/lists/ListView.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/HelpInfoPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr Size kMailRow{587, 90};
constexpr const char* kMailButtonFont = "ui_bmfont_24_nor.fnt";

constexpr std::pair<MailBox, const char*> kMailTabs[] = {
    {MailBox::received, "TXT_MAIL_LIST"}, {MailBox::unread, "TXT_MAIL_UNREAD"}, {MailBox::sent, "TXT_MAIL_YIFA"}};

// The first row that fits the reply and its result is shown.
constexpr struct {
    int command;
    // An empty result fits any reply to the command, so that row must stand after those that name
    // a result. A kDeleted reply without kSuccess passes the success row and ends at the failure
    // hint.
    std::optional<int> result;
    const char* hint;
} kMailHints[] = {{MailControl::kTaken, 6, "TXT_MAIL_HINT_NOTAKE"},
                  {MailControl::kTaken, PackManage::kPackFull, "TXT_PACKAGE_WARN_PACK_FULL"},
                  {MailControl::kTaken, kSuccess, "TXT_MAIL_HINT_SUCCESSTAKE"},
                  {MailControl::kTaken, {}, "TXT_MAIL_FUJIAN_TIQU"},
                  {MailControl::kDeleted, kSuccess, "TXT_CHAT_DEL_SUCCESS"},
                  {MailControl::kDeleted, {}, "TXT_CHAT_DELETE_FAILED"},
                  {MailControl::kReturned, kSuccess, "TXT_MAIL_WARN_MAIL_RETURN_SUCCESS"},
                  {MailControl::kReturned, {}, "TXT_MAIL_WARN_MAIL_RETURN_FAILED"}};

Ref<Sprite> statusIcon(const Mail& mail) {
    auto icon = make<Sprite>(mail.isFromSystem() ? (mail.isRead ? "mail_read_sys_bg.png" : "mail_unread_sys_bg.png")
                                                 : (mail.isRead ? "mail_read_bg.png" : "mail_unread_bg.png"));
    if (mail.hasAttachment()) {
        icon->add(make<Sprite>(mail.isPaid() ? "mail_tip_bg.png" : "mail_attachment_bg.png"),
                  {.at = {icon->size().width, 0}, .anchor = {1, 0.5f}});
    }
    return icon;
}

// These two functions give the key of a warning, or an empty text when the player would lose nothing.
std::string_view warningOfDeleting(const Mail& mail) {
    // The gravest loss is tested first, since one text is shown. An unread paid mail gets the
    // warning about payment, an unread one with items that about attachments, and an unread one
    // without either that about not having been read.
    if (mail.isPaid()) return "TXT_MAIL_PROMPT_PAYMAIL_DELETE";
    if (mail.hasAttachment() || mail.hasUnknownItems) return "TXT_MAIL_WARN_MAIL_HAVE_ANNEX";
    return mail.isRead ? "" : "TXT_MAIL_TIPS_MAIL_NOT_RED_DELETE";
}

std::string_view warningOfEmptying(MailBox box) {
    if (box == MailBox::sent) return "";
    const MailControl& control = MailControl::shared();
    // The server also deletes the mails that are not listed, and any of them may hold items.
    if (control.isIncomplete() || std::ranges::any_of(control.mails(box), &Mail::hasAttachment)) {
        return "TXT_MAIL_WARN_HAVE_ANNEX";
    }
    // The unread box gets this warning without a look at its mails. In the received box it depends
    // on whether a new mail is there.
    return box == MailBox::unread || control.getHasNewMail() ? "TXT_MAIL_ALERT_HAVE_NOT_READ" : "";
}

// The set is sorted, which std::ranges::includes in deleteBox() requires of both its ranges.
std::set<int> idsOf(const Mails& mails) {
    std::set<int> ids;
    for (const auto& mail : mails) ids.insert(mail->mailId);
    return ids;
}

}  // namespace

MailView::MailView()
    : FramedPopup({.size = {1260, 690},
                   .title = "txt_my_mail_title.png",
                   .picture = "mail_bg_1.png",
                   .closeButton = "ic_back_big_nor.png",
                   .folders = {kMailFolders.begin(), kMailFolders.end()}}) {
    const ResPath pictures = images();
    content().add(make<Sprite>("flower.png"), {.at = {505, 661}});
    mPane = &content().add(make<MailPane>(), {.at = {628, 92}});
    addTabs();
    addList();
    addButtons();
    // This fills the list with the mails already held, so it is not blank until the reply comes.
    // It needs the list, the pane and the buttons, which are therefore built before. The observer
    // is set before the request goes out, so that the reply finds it.
    update();
    observe<&MailView::mailResponds>(MailControl::kQueue);
    MailControl::shared().sendGetMails();
}

void MailView::addTabs() {
    auto& tabs = content().add(make<MutexButtonGroup>(slot<&MailView::chooseBox>(this)), {.at = {30, 564}});
    for (const auto& [box, key] : kMailTabs) {
        // The number of the box serves as the button's tag and comes back as the argument of
        // chooseBox().
        tabs.appendButton(textButton("mall_btn_label_nor.png", key, kMailButtonFont),
                          textButton("mall_btn_label_sel.png", key, kMailButtonFont), static_cast<int>(box));
    }
}

void MailView::addList() {
    addPanel(content(), "mail_bg_2.png", {17, 92, 603, 472});
    mList = &content().add(make<ListView>(Size{kMailRow.width, 456}, kMailRow.height, slot<&MailView::fillRow>(this)),
                           {.at = {25, 100}});
    mList->setStripes("mail_nor_bg.png", "mail_nor_bg.png");
    mList->setMark("mail_sel_bg.png", {0, 0});
    mList->onChoose(slot<&MailView::openMail>(this));
}

void MailView::addButtons() {
    // The pointer that comes back is kept only for buttons that are enabled and disabled later.
    // Their sound comes from MailSound::before, so the functions bound here do not play it
    // themselves.
    const auto addAction = [this](const char* key, float x, Callback<MenuItem&> act) {
        const Looks looks{textButton("btn_bg_nor.png", key, kMailButtonFont),
                          {},
                          textButton("btn_bg_dis.png", key, "ui_bmfont_24_dis.fnt")};
        return &addButton(looks, {.at = {x, 51}}, std::move(act));
    };
    addAction("TXT_MAIL_COMPOSEMAIL", 118, MailSound::before<&MailView::write>(this));
    mDelete = addAction("TXT_MAIL_DELETE", 318, MailSound::before<&MailView::deleteBox>(this));
    addAction("TXT_MENU_BAZHU", 518, MailSound::before<&MailView::showHelp>(this));
    mReturn = addAction("TXT_MAIL_NDRCONVICTED", 735, MailSound::before<&MailView::returnMail>(this));
    mReply = addAction("TXT_MAIL_RESTORE", 935, MailSound::before<&MailView::reply>(this));
    mTake = addAction("TXT_MAIL_COLLECTACESSORY", 1135, MailSound::before<&MailView::takeAttachments>(this));
    mAddFriend = &addButton("btn_add_friend.png", {.at = {1207, 577}}, MailSound::before<&MailView::addFriend>(this));
}

// ---- the list

void MailView::fillRow(TableCell& cell) {
    // The row must lie within the current box, which holds as long as update() passes the new size
    // after each change. The delete button below captures this Ref, so it stays with this mail
    // even when the boxes are filled anew.
    const Ref<Mail> mail = mails()[static_cast<std::size_t>(cell.row())];
    cell.add(statusIcon(*mail), {.at = {11, 20}, .anchor = {0, 0}});
    cell.add(make<Label>(shownTitle(*mail), TextStyle{.box = {445, 26}, .align = Align::left}),
             {.at = {63, 57}, .anchor = {0, 0.5f}});
    const TextStyle name{.size = 18, .color = kPopupTextColor, .box = {350, 24}, .align = Align::left};
    cell.add(make<Label>(shownName(mail->counterpartName), name), {.at = {65, 28}, .anchor = {0, 0.5f}});
    const TextStyle time{.size = 18, .color = kPopupTextColor, .box = {160, 24}};
    cell.add(make<Label>(shownName(mail->surplusTime), time), {.at = {503, 21}, .anchor = {0.5f, 0.5f}});
    // This menu gets touches before the list, which would open the mail.
    cell.add(make<Menu>(kDropDownTouches))
        .addItem("btn_delete_small_nor.png", {.at = {kMailRow.width - 3, kMailRow.height - 3}, .anchor = {1, 1}},
                 slot(this, [this, mail] { deleteMail(*mail); }));
}

void MailView::chooseBox(int box) {
    MailSound::play();
    // std::exchange stores the new box and gives the old one for the comparison. A second tap on
    // the same tab still sorts and redraws, but the list keeps its place.
    const bool isAnother = std::exchange(mBox, static_cast<MailBox>(box)) != static_cast<MailBox>(box);
    MailControl::shared().refresh();
    // Read mails leave the unread box here and not on opening, so a mail does not vanish from
    // under the player. This must come before update(), which takes the number of rows.
    if (mBox == MailBox::unread) MailControl::shared().dropReadMails();
    mPane->setShowsSentMail(mBox == MailBox::sent);
    update();
    if (isAnother) mList->showRow(0);
}

void MailView::update() {
    mList->choose(ListView::kNoRow);
    mList->reload(mails().size());
    mDelete->setEnabled(!mails().empty());
    // Without a mail the pane is emptied and the buttons that need one are switched off, so none
    // of them can act on a mail from the former list.
    showMail(nullptr);
}

void MailView::openMail(TableCell& cell) {
    MailSound::play();
    showMail(mails()[static_cast<std::size_t>(cell.row())]);
    // showMail() has just stored the Ref, so the mail stays alive during this call. Marking comes
    // before the reload because the row's icon depends on isRead. The number of rows is unchanged,
    // as a read mail remains in the unread box for now.
    MailControl::shared().markRead(*mShown);
    mList->reload();
}

void MailView::showMail(Ref<Mail> mail) {
    mShown = std::move(mail);
    mPane->showMail(mShown.get());
    // In the sent box the counterpart is the receiver, so the test for system mails applies only
    // to the other two boxes.
    const bool hasPlayer = mShown && (mBox == MailBox::sent || !mShown->isFromSystem());
    mReply->setEnabled(hasPlayer);
    mAddFriend->setVisible(hasPlayer);
    mTake->setEnabled(mShown && mShown->hasAttachment());
    mReturn->setEnabled(mShown && mShown->isPaid());
}

void MailView::mailResponds() {
    const MailControl& control = MailControl::shared();
    if (control.lastCommand() == MailControl::kMailboxes) return update();
    // Replies with a command that is not in the table run through the loop and show nothing. The
    // rows of the list are left alone here, since they change with the next kMailboxes reply.
    for (const auto& [command, result, hint] : kMailHints) {
        if (command != control.lastCommand() || (result && result != control.lastResult())) continue;
        return PopHintBaseView::showMessage(text(hint));
    }
}

// ---- the buttons. While a button was held down, a new list of mails may have cleared the choice.

void MailView::close() {
    MailSound::play();
    dismiss();
}

void MailView::write() {
    make<SendMailAndPackView>()->show();
}

void MailView::reply() {
    if (mShown) make<SendMailAndPackView>(mShown->counterpartName)->show();
}

void MailView::takeAttachments() {
    if (!mShown || MailControl::shared().isBeingTaken(mShown->mailId)) return;
    // Funds are checked first, so a player who cannot pay is not asked for the password. When the
    // password is asked for, this call ends without a request.
    if (!Wallet::checkFunds(BuyType::point, mShown->price) || askForBagPassword()) return;
    MailControl::shared().sendGetAllAttachments(mShown->mailId);
}

void MailView::returnMail() {
    if (!mShown) return;
    // The id is copied, because the choice may be cleared or changed while the question is open.
    AlertView::ask({.message = text("TXT_MAIL_PROMPT_PAYMAIL_RETURN")},
                   slot(this, [id = mShown->mailId] { MailControl::shared().sendBounceMail(id); }));
}

void MailView::deleteMail(const Mail& mail) {
    MailSound::play();
    gameLog.debug("del mail.........");
    // One callback serves both ways: it runs at once when nothing would be lost, or after the
    // player agrees. It holds the id and not the mail, which may be gone by then.
    const Callback<> send = slot(this, [id = mail.mailId] { MailControl::shared().sendDeleteMail(id); });
    const std::string_view warning = warningOfDeleting(mail);
    if (warning.empty()) return send();
    AlertView::ask({.message = text(warning)}, send);
}

void MailView::deleteBox() {
    const std::string_view warning = warningOfEmptying(mBox);
    if (warning.empty()) return MailControl::shared().sendBatchDeleteMail(mBox);
    // The warning can be captured as a view because the keys are string literals.
    AlertView::ask({.message = text(warning)}, slot(this, [this, warning, asked = idsOf(mails())] {
                       // A mail that has come since the question would be deleted, too, so the player is asked again.
                       const bool isSame =
                           warning == warningOfEmptying(mBox) && std::ranges::includes(asked, idsOf(mails()));
                       // If the question was about mails 4, 7 and 9, then 4 and 9 may go without
                       // another, but 4, 9 and 12 may not. A changed warning also leads back to
                       // deleteBox(), which asks with the new text, or sends at once if there is
                       // no longer anything to warn of.
                       isSame ? MailControl::shared().sendBatchDeleteMail(mBox) : deleteBox();
                   }));
}

void MailView::addFriend() {
    if (!mShown || mShown->counterpartName.empty()) return;
    FriendControl::shared().requestAddFriends(0, mShown->counterpartName, EPlayerRelationType::friends);
}

void MailView::showHelp() {
    make<HelpInfoPopView>("help_mail.png")->show();
}

}  // namespace game
