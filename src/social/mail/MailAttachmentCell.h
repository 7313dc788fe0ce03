#pragma once

#include "ui/tiles/BaseContainer.h"

namespace game {

class GoodsView;
class IconMover;
class PackView;
class PropInfoView2;

// The cell for the item that goes with a new mail. Only the item's icon moves into this cell: the item itself stays in
// the bag until the server has the mail. The cell is placed by its centre; bag, mover and item panel are those of the
// window.
class MailAttachmentCell : public BaseContainer {
  public:
    MailAttachmentCell(PackView& pack, IconMover& mover, PropInfoView2& panel);

    // Null when the cell is empty. The icon's heldSlot() is the item's place in the bag.
    GoodsView* icon() const;
    // Called when an item has been attached, or has gone.
    Callback<> onChanged;

    // These two take the icon at this index of the bag's open tab: the finger drags it here, or it flies here by
    // itself.
    void dragFromBag(int index);
    void flyFromBag(int index);
    // To be called when the bag has been reloaded. The item stays attached only if the same item still lies in its
    // place.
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
