#pragma once

#include <cstdint>

#include "guild/UnionTables.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class UnionGoodsItemView;

// Here the player buys all buffs that the guild's shop sells together, for some days and with the discount of the
// guild's level.
class BuffBuyAllView : public FramedPopup {
  public:
    BuffBuyAllView();

  private:
    void reloadBuffs();
    void setCurrentNum(int days);
    std::int64_t cost() const;
    void exchange();

    const int mLevel;  // the guild's level, which decides the buffs and the discount
    int mDays = 1;
    std::int64_t mPriceOfDay = 0;
    float mDiscount = 1;
    Label *mCost, *mDaysLabel;
};

// Here the player buys one item or buff of the guild's shop.
class BuffBuySingleView : public FramedPopup {
  public:
    explicit BuffBuySingleView(const UnionGoods& goods);

  private:
    void exchange();

    UnionGoodsItemView* mItem;
};

}  // namespace game
