#pragma once

#include <string_view>

#include "engine/scene/Sprite.h"
#include "items/awards/AwardTable.h"

namespace game {

class BaseContainer;
class GoodsView;

// An award's icon on a ground picture, placed by its centre: a day of the calendar, a prize of a lottery. The cell has
// no icon when the award or its item is unknown.
class PrizeCell : public Sprite {
  public:
    PrizeCell(std::string_view picture, int awardId);

    // Null when the award or its item is unknown.
    const Prop* item() const { return mAward.getProp(); }
    const AwardProp& award() const { return mAward; }
    // Fades the icon and puts a mark on the cell: at the upper left corner for {0, 1}, in the middle for {0.5f, 0.5f}.
    void markTaken(std::string_view mark, Point side);

  protected:
    GoodsView& icon() const { return *mIcon; }
    Sprite& addMark(std::string_view picture, Point side, int order = 0);

  private:
    AwardProp mAward;
    GoodsView* mIcon;
};

// Lets a tap on one of these prize cells open the details of its item.
void showDetailsOnTap(BaseContainer& cells);

}  // namespace game
