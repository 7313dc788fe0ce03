#pragma once

#include "bag/Goods.h"
#include "engine/scene/Node.h"
#include "ui/lists/SimpleTouchActionEx.h"

namespace game {

class Label;
class Sprite;

// The tile of one offer in the mall, placed by its lower left corner; twice as wide for one of the limited sale.
class GoodsItemView : public Node {
  public:
    // The first three tell of a touch on the icon, the others are the tile's buttons.
    enum class Event { touched, tapped, tappedTwice, cart, present, buy };

    // The offer's item has to be known.
    GoodsItemView(Goods goods, Callback<GoodsItemView&, Event> onEvent);

    const Goods& goods() const { return mGoods; }
    Point getGoodsViewLocationInWorld() const { return toWindow(mIcon->position()); }
    void setSelected(bool selected);

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override { mGestures->touchMoved(touch); }
    void touchEnded(const Touch& touch) override { mGestures->touchEnded(touch); }
    void touchCancelled(const Touch& touch) override { mGestures->touchCancelled(touch); }
    void touchBecameScroll(const Touch& touch) override { mGestures->touchBecameScroll(touch); }

  private:
    void addOffer();
    void addButtons();
    void addSale();
    void hearGesture(int, Gesture gesture);
    void updateTime();

    Goods mGoods;
    Callback<GoodsItemView&, Event> mOnEvent;
    Ref<SimpleTouchActionEx> mGestures = make<SimpleTouchActionEx>();
    Sprite *mNormal, *mSelected;
    Node* mIcon = nullptr;
    Label* mCountdown = nullptr;
};

}  // namespace game
