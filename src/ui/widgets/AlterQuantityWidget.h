#pragma once

#include "ui/widgets/ChangeBuyNumber.h"

namespace game {

// Lets the player choose how many of a stack, from 1 to 999 unless other bounds are set. It starts at 999. After the
// largest number comes the smallest again, and the other way round.
//   content().add(make<AlterQuantityWidget>(slot<&SplitNoticeBox::setQuantity>(this))).setMax(stack.count);
class AlterQuantityWidget : public ChangeBuyNumber {
  public:
    // The callback gets the first value, every step, and the value after each new bound.
    explicit AlterQuantityWidget(Callback<int> onQuantityChanged = {});

    void setMax(int max);
    void setMin(int min);

  private:
    void setBounds(int min, int max);
};

}  // namespace game
