/*
 * Holds at most one icon from the bag and moves it between bag and mail by drag or flight. The
 * ways in end in attach and the ways out in giveBack, except that followBag removes the icon when
 * its item has gone. The icon's heldSlot names the pack and position it came from, which is how
 * giveBack finds its place again.
 */
#include "social/mail/MailAttachmentCell.h"

#include "bag/PackManage.h"
#include "bag/windows/IconMover.h"
#include "bag/windows/PackView.h"
#include "bag/windows/PropInfoView2.h"
#include "core/Texts.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// Whether the item can go with a mail. If not, the player is told why.
bool checkPropCanMail(const Prop& item) {
    // For an item that is both expired and bound, the expiry is given as the reason.
    const char* refusal = item.isExpired() ? "TXT_MAIL_WARN_SEND_GIFTS_EXPIRED"
                          : item.bound     ? "TXT_MAIL_WARN_SEND_GIFTS_FIXED"
                                           : nullptr;
    if (refusal) PopHintBaseView::showMessage(text(refusal));
    return !refusal;
}

}  // namespace

MailAttachmentCell::MailAttachmentCell(PackView& pack, IconMover& mover, PropInfoView2& panel)
    : BaseContainer({65, 65}, 1, [](int) { return Point{}; }), mPack(pack), mMover(mover), mPanel(panel) {
    onGesture(slot<&MailAttachmentCell::cellOnTouchAction>(this));
}

GoodsView* MailAttachmentCell::icon() const {
    return static_cast<GoodsView*>(getCell(0, 0));
}

void MailAttachmentCell::dragFromBag(int index) {
    mMover.drag(*mPack.grid().cells().icon(index), slot(this, [this](GoodsView& dropped, const Touch& touch) {
        // The place is tested first, so an icon dropped elsewhere brings up no refusal.
        if (getIndexByTouch(touch) == 0 && checkPropCanMail(*dropped.getProp())) attach(dropped);
    }));
}

void MailAttachmentCell::flyFromBag(int index) {
    GoodsView& chosen = *mPack.grid().cells().icon(index);
    if (!checkPropCanMail(*chosen.getProp())) return;
    mMover.fly(chosen, toWindow(Point{}), slot<&MailAttachmentCell::attach>(this));
}

void MailAttachmentCell::cellOnTouchAction(int, Gesture gesture) {
    GoodsView* attached = icon();
    if (!attached || mMover.isBusy()) return;
    mPack.clearSelection();
    if (gesture == Gesture::tap) return mPanel.updateWithProp(*attached->getProp(), PropInfoType::takeOff);
    // Any gesture other than a tap or double tap starts a drag.
    if (gesture != Gesture::doubleTap) return mMover.drag(*attached, slot<&MailAttachmentCell::dropFromMail>(this));
    const PackageProp& held = *attached->heldSlot();
    // The item's own tab is opened first, because the target of the flight is taken from the grid
    // of the open tab.
    mPack.setCurrentPackageWithType(held.pack);
    mMover.fly(*attached, mPack.grid().cells().centreOf(held.position), slot<&MailAttachmentCell::giveBack>(this));
}

void MailAttachmentCell::dropFromMail(GoodsView& dropped, const Touch& touch) {
    const bool isInBag = PackView::getPackageArea().contains(mPack.fromWindow(touch.now));
    // With another tab open, the drop does not count as giving the item back.
    if (isInBag && mPack.getCurPackType() == dropped.heldSlot()->pack) giveBack(dropped);
}

void MailAttachmentCell::attach(GoodsView& next) {
    // The old icon must leave before the new one takes the only cell. In such an exchange
    // onChanged is called twice, first by giveBack while the cell is empty.
    if (GoodsView* attached = icon()) giveBack(*attached);
    next.setGoodsSize(GoodsSize::small);
    addCell(&next, 0, 0);
    onChanged();
}

void MailAttachmentCell::giveBack(GoodsView& attached) {
    const Ref<PackageProp> held = attached.heldSlot();
    mPack.setCurrentPackageWithType(held->pack);
    mPack.grid().cells().put(attached, held->position);
    onChanged();
}

void MailAttachmentCell::followBag() {
    mMover.interrupt();
    GoodsView* attached = icon();
    if (!attached) return;
    const PackageProp& held = *attached->heldSlot();
    if (!PackManage::shared().isStillThere(held)) {
        attached->remove();
        onChanged();
    } else if (GoodsView* second = mPack.grid(held.pack).cells().icon(held.position)) {
        // The reloaded bag shows an icon of its own for the item. It is removed, so that the item
        // is seen only in the mail.
        second->remove();
    }
}

}  // namespace game
