#pragma once

#include "ui/tiles/BaseContainer.h"

namespace game {

class GoodsView;
class IconMover;
class PackView;
class PropInfoView2;

// The cell for the item of a mail that is being written. Only the icon leaves the bag: the item stays in its place
// there until the server has the mail. Placed by its centre; bag, mover and item panel are the window's.
class MailAttachmentCell : public BaseContainer {
  public:
    MailAttachmentCell(PackView& pack, IconMover& mover, PropInfoView2& panel);

    // Null when it is empty. Its heldSlot() is the item's place in the bag.
    GoodsView* icon() const;
    // An item has been attached, or has gone.
    Callback<> onChanged;

    // The icon in this cell of the bag's shown tab.
    void dragFromBag(int index);
    void flyFromBag(int index);
    // After the bag has been reloaded: the item stays attached only if it is still what and where it was.
    void followBag();

  private:
    void cellOnTouchAction(int index, Gesture gesture);
    void dropFromMail(GoodsView& dropped, const Touch& touch);
    void attach(GoodsView& next);
    void giveBack(GoodsView& attached);

    PackView& mPack;
    IconMover& mMover;
    PropInfoView2& mPanel;
};

}  // namespace game
