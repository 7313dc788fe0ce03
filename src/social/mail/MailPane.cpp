/*
 * Draws one mail: the name with its caption, the title, the scrolled text, and the attachments
 * with their price. The constructor builds the fixed parts once and keeps pointers to those that
 * change. showMail() refills these for the next mail: the texts are overwritten, while attachments
 * and price are children of one node that is emptied first, so nothing of the former mail remains.
 */
#include "social/mail/MailPane.h"

#include "bag/details/PropDetailView.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "items/views/GoodsView.h"
#include "social/ShownName.h"
#include "social/mail/Mail.h"
#include "ui/Layout.h"

namespace game {

namespace {

constexpr Size kLetterArea{585, 235};

}  // namespace

// The result is a view into the mail's title, so the mail must outlive its use.
std::string_view shownTitle(const Mail& mail) {
    return firstLine(mail.title, LongestShown::line);
}

MailPane::MailPane() {
    const ResPath pictures(kMailFolders);
    setSize(kSize);
    addPanel(*this, "mail_bg_3.png", {{}, kSize});
    mCaption = &add(make<Sprite>(), {.at = {65, 485}});
    setShowsSentMail(false);
    mName = &addField(485);
    add(make<Sprite>("txt_subject.png"), {.at = {65, 433}});
    mTitle = &addField(433);

    addPanel(*this, "mail_bg_4.png", {7, 150, 601, 251});
    mScroll = &add(make<ScrollView>(kLetterArea), {.at = {15, 158}});
    // The box has a width but no height, so the length of the text decides how tall the label is.
    // showMail() reads that size afterwards.
    mText = &mScroll->content().add(make<Label>("", TextStyle{.box = {kLetterArea.width, 0}, .align = Align::left}),
                                    {.at = {0, 0}, .anchor = {0, 0}});
    add(make<Sprite>("txt_ttachment.png"), {.at = {65, 128}});
    mAttachments = &add(make<Node>());
}

// y is the middle line of both parts. The plate spans 125 to 545 and the text 135 to 535, which
// leaves 10 on either side.
Label& MailPane::addField(float y) {
    add(make<NineSlice>("txt_bg.png", Size{420, 42}), {.at = {125, y}, .anchor = {0, 0.5f}});
    return add(make<Label>("", TextStyle{.box = {400, 26}, .align = Align::left}),
               {.at = {135, y}, .anchor = {0, 0.5f}});
}

void MailPane::setShowsSentMail(bool isSent) {
    const ResPath pictures(kMailFolders);
    mCaption->show(isSent ? "mail_receiver_text.png" : "mail_sender_text.png");
}

void MailPane::showMail(const Mail* mail) {
    const ResPath pictures(kMailFolders);
    mName->setText(mail ? shownName(mail->counterpartName) : "");
    mTitle->setText(mail ? shownTitle(*mail) : "");
    mText->setText(mail ? firstCharacters(mail->content, LongestShown::mail) : "");
    // The text must be set before this line, because its size becomes the range of scrolling. A
    // scroll still running is stopped before the offset returns to the start, or it could carry
    // the new text away.
    mScroll->content().setSize(mText->size());
    mScroll->stopScrolling();
    mScroll->setOffset(mScroll->start());
    mAttachments->removeChildren();
    if (mail) showAttachments(*mail);
    if (mail && mail->isPaid()) showPrice(mail->price);
}

void MailPane::showAttachments(const Mail& mail) {
    // Each item is centred in its step: the first at 60, the second at 180, the third at 300, and
    // three items make the menu 360 wide.
    constexpr float kStep = 120;
    const auto menu = make<Menu>();
    float width = 0;
    for (const auto& held : mail.attachments) {
        const auto icon = make<GoodsView>(held->prop.get(), GoodsSize::lifted);
        icon->setShowBackground(true);
        const auto look = make<Node>();
        look->setSize(GoodsView::kSize);
        look->add(icon, {.at = Rect({}, GoodsView::kSize).centre()});
        menu->addItem(look, {.at = {width + kStep / 2, 52}},
                      slot(this, [item = held->prop] { PropDetailView::open(item.get()); }));
        width += kStep;
    }
    menu->setSize({width, 104});
    // Five attachments are seen at once, the others by scrolling.
    mAttachments->add(make<ScrollView>(Size{5 * kStep, 104}, Direction::horizontal, menu), {.at = {7, 6}})
        .setBounces(false);
}

void MailPane::showPrice(int price) {
    constexpr float kY = 128;
    mAttachments->add(make<Label>(text("TXT_MAIL_PROMPT_NEED_MON"), TextStyle{.color = kPopupTextColor}),
                      {.at = {440, kY}, .anchor = {1, 0.5f}});
    mAttachments->add(make<Sprite>("pack_point.png"), {.at = {465, kY}}).setScale(0.6f);
    mAttachments->add(make<Label>(std::to_string(price)), {.at = {490, kY}, .anchor = {0, 0.5f}});
}

}  // namespace game
