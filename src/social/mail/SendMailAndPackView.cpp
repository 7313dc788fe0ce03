/*
 * Lets the player write a mail and attach one item from the bag, with a price for it where the
 * server allows trade. The bag view reports drags, double clicks and reloads to this window, which
 * passes them to the attachment cell. The cell reports changes back through onChanged, and these
 * decide whether a price can be typed. send() checks the letter and the item, builds a Mail from
 * the fields, hands it to MailControl and closes the window.
 */
#include "social/mail/SendMailAndPackView.h"

#include <algorithm>
#include <limits>

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/lock/BagLock.h"
#include "bag/windows/IconMover.h"
#include "bag/windows/PackView.h"
#include "bag/windows/PropInfoView2.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/input/Menu.h"
#include "engine/scene/Stage.h"
#include "social/friends/FriendControl.h"
#include "social/friends/FriendDropList.h"
#include "social/mail/MailAttachmentCell.h"
#include "social/mail/MailControl.h"
#include "social/mail/MailPane.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/TextRules.h"

namespace game {

namespace {

// The fee is a percentage of the price, held between a minimum and a maximum, where -1 means no
// maximum. With a ratio of 5, a minimum of 20 and a maximum of 100, a price of 200 gives 10 and so
// 20, and 5000 gives 250 and so 100. A fee of 0 returns early, or the minimum would be charged for
// no price. The maximum is applied last and wins over a greater minimum.
int tradeFee(int price) {
    const auto figure = [](const char* key) { return toInt(ServerSwitches::getValueByKey(key)); };
    const float fee = static_cast<float>(price) * (static_cast<float>(figure("mailPoundageRatio")) / 100);
    if (fee == 0) return 0;
    const int limit = figure("mailPoundageMax");
    // A double holds the greatest int exactly; a float would round it up, beyond what the cast to
    // int can take.
    const double least = figure("mailPoundageMin"), most = limit == -1 ? std::numeric_limits<int>::max() : limit;
    return static_cast<int>(std::min(std::max<double>(fee, least), most));
}

// Only the letters A to Z are matched without regard to case, so "Anna" equals "aNNA". Other bytes
// must be identical.
bool isSendToSelf(std::string_view receiver) {
    const auto small = [](char letter) { return letter >= 'A' && letter <= 'Z' ? letter - 'A' + 'a' : letter; };
    return std::ranges::equal(receiver, ownPlayer().name, {}, small, small);
}

}  // namespace

SendMailAndPackView::SendMailAndPackView(std::string_view recipient) {
    constexpr float kPackX = 474, kPanelX = kPackX + PackView::kSize.width;
    constexpr const char* kGrounds[] = {"mail_send_bg02.png", "mail_send_bg03.png", "mail_send_bg.png"};
    const bool hasPrice = ServerSwitches::isNotOff("mailTradeSwitch");
    const bool hasFee = ServerSwitches::isNotOff("mailPoundageSwitch");
    const ResPath pictures(kMailFolders);
    centerConetentView({Stage::size().width, PackView::kSize.height});
    content().add(make<ColorLayer>(kBlack, 255, content().size()));
    // The two switches add up to the index: 0 with neither, 1 with either one, 2 with both.
    content().add(make<Sprite>(kGrounds[hasPrice + hasFee]), {.at = {2, 0}, .anchor = {0, 0}});

    mMover = &content().add(make<IconMover>(), {.order = 100});
    auto& panel = content().add(make<PropInfoView2>(), {.at = {kPanelX, 0}});
    // PackViewHost is a private base, so the conversion has to happen inside this class; make()
    // could not do it.
    PackViewHost& host = *this;
    mPack = &content().add(make<PackView>(host, PackViewMode::mail, *mMover, panel), {.at = {kPackX, 0}});
    mAttachment = &content().add(make<MailAttachmentCell>(*mPack, *mMover, panel), {.at = {62, 140}});
    // checkHaveAttachment() uses mPrice, which is null until addTrade() has run, so the attachment
    // must not change before then.
    mAttachment->onChanged = slot<&SendMailAndPackView::checkHaveAttachment>(this);

    addLetter();
    addTrade(hasPrice, hasFee);
    addButtons();
    mFriendList = &content().add(make<FriendDropList>(*mReceiver), {.at = {464, 520}, .anchor = {1, 1}});
    mReceiver->setText(recipient);
}

void SendMailAndPackView::addLetter() {
    constexpr int kLongestName = 18;
    mReceiver = &content().add(make<EditBox>("com_editbox_bg.png", Size{300, 46}), {.at = {250, 548}});
    mReceiver->setMaxLength(kLongestName);
    mTitle = &content().add(make<EditBox>("com_editbox_bg.png", Size{362, 46}), {.at = {281, 490}});
    mText = &content().add(make<TextField>(Size{446, 242}), {.at = {238, 326}});
    mText->setPlaceholder(" ");
}

// Both fields are made even when they are hidden, because send() reads the price and showFee()
// writes the fee without asking for the switches.
void SendMailAndPackView::addTrade(bool hasPrice, bool hasFee) {
    constexpr int kPriceDigits = 5;
    mPrice = &content().add(make<EditBox>("com_editbox_bg.png", Size{130, 44}), {.at = {345, 163}});
    mPrice->setPlaceholder("0");
    mPrice->setMaxLength(kPriceDigits);
    mPrice->setRule(onlyDigits);
    mPrice->onChange(slot<&SendMailAndPackView::showFee>(this));
    mPrice->setVisible(hasPrice);
    mFee = &content().add(make<Label>("0"), {.at = {290, 117}, .anchor = {0, 0.5f}});
    mFee->setVisible(hasFee);
    checkHaveAttachment();
}

void SendMailAndPackView::addButtons() {
    using Self = SendMailAndPackView;
    auto& menu = content().add(make<Menu>());
    menu.addItem("btn_friendslist_nor.png", {.at = {436, 548}}, MailSound::before<&Self::toggleFriendList>(this));
    menu.addItem("btn_send_nor.png", {.at = {238, 48}}, MailSound::before<&Self::send>(this));
    menu.addItem("btn_back_normal_nor.png", {.at = {947, 635}, .anchor = {1, 1}},
                 MailSound::before<&Self::dismiss>(this));
}

void SendMailAndPackView::toggleFriendList() {
    mFriendList->toggle();
}

// ---- the text. The return key makes a new line in it, so a touch beside the text ends the typing.

bool SendMailAndPackView::touchBegan(const Touch& touch) {
    mText->covers(touch.now) ? mText->openKeyboard() : mText->closeKeyboard();
    return true;
}

// ---- the item and its price

void SendMailAndPackView::onDragGoodsView(int index) {
    mAttachment->dragFromBag(index);
}
void SendMailAndPackView::onDClickGoodsView(int index) {
    mAttachment->flyFromBag(index);
}
void SendMailAndPackView::onPackDataUpdated() {
    // This is noted before followBag(), which may remove the icon. The flag is set afterwards, so
    // it also survives a reset by checkHaveAttachment() in between. Once lost, the item counts as
    // lost through further reloads until an icon is back, the attachment changes or the time in
    // isItemGone() runs out.
    const bool hadItem = mAttachment->icon();
    mAttachment->followBag();
    mHasLostItem = !mAttachment->icon() && (hadItem || mHasLostItem);
}

void SendMailAndPackView::checkHaveAttachment() {
    mPrice->setEnabled(mAttachment->icon());
    mHasLostItem = false;
}

// Whether the item that the player wants to send is missing. Then the mail is held back, and a hint says so. When the
// player has had a second to read the hint, the mail can be sent without the item.
bool SendMailAndPackView::isItemGone() {
    constexpr float kReadingTime = 1;
    const GoodsView* icon = mAttachment->icon();
    // A running timer is not started again, so repeated presses do not prolong the wait: after
    // presses at 0 and 0.5 seconds, one at 1.2 can send.
    if (mHasLostItem && !isScheduled<&SendMailAndPackView::forgetLostItem>())
        scheduleOnce<&SendMailAndPackView::forgetLostItem>(kReadingTime);
    // The second test covers an item whose icon is still shown although the bag no longer has it.
    // The timer does not lift this one.
    return mHasLostItem || (icon && !PackManage::shared().isStillThere(*icon->heldSlot()));
}

void SendMailAndPackView::forgetLostItem() {
    mHasLostItem = false;
}

void SendMailAndPackView::showFee() {
    mFee->setText(std::to_string(tradeFee(toInt(mPrice->text()))));
}

void SendMailAndPackView::send() {
    // The player may have begun to drag the item with another finger while this button was held down.
    mMover->interrupt();
    const std::string& receiver = mReceiver->text();
    if (receiver.empty() || mTitle->text().empty() || mText->text().empty()) {
        return PopHintBaseView::showMessage(text("TXT_MAIL_WARN_MAIL_FORMAT_ERROR"));
    }
    if (isSendToSelf(receiver)) return PopHintBaseView::showMessage(text("TXT_MAIL_WARN_SEND_EMAIL_TO_SELF"));
    // The item is checked after the text, so the second for reading the hint starts only when the
    // letter is otherwise ready to go.
    if (isItemGone()) return PopHintBaseView::showMessage(text("TXT_CHAT_PRONPT_POST_N"));

    const auto mail = make<Mail>();
    mail->counterpartId = FriendControl::shared().findFriendIdByName(receiver);
    mail->counterpartName = receiver;
    mail->title = mTitle->text();
    mail->content = mText->text();
    mail->price = toInt(mPrice->text());
    if (const GoodsView* icon = mAttachment->icon()) mail->attachments.push_back(icon->heldSlot());
    // The password matters only when an item leaves the bag. If it is asked for, the window stays
    // open with the letter in it, and this press sends nothing.
    if (mail->hasAttachment() && askForBagPassword()) return;
    MailControl::shared().sendMail(*mail);
    dismiss();
}

}  // namespace game
