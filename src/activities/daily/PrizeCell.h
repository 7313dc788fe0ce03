#pragma once

#include <string_view>

#include "engine/scene/Sprite.h"
#include "items/awards/AwardTable.h"

namespace game {

class BaseContainer;
class GoodsView;

// An award on a picture, placed by its centre: a day of the calendar, a prize of a lottery. It stays empty when the
// award or its item is unknown.
class PrizeCell : public Sprite {
  public:
    PrizeCell(std::string_view picture, int awardId);

    // Null when it is empty.
    const Prop* item() const { return mAward.getProp(); }
    const AwardProp& award() const { return mAward; }
    // Faded, with this mark by one of its corners or its middle.
    void markTaken(std::string_view mark, Point side);

  protected:
    GoodsView& icon() const { return *mIcon; }
    Sprite& addMark(std::string_view picture, Point side, int order = 0);

  private:
    AwardProp mAward;
    GoodsView* mIcon;
};

// A tap on one of its prize cells opens the item's details.
void showDetailsOnTap(BaseContainer& cells);

}  // namespace game
