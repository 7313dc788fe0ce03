#pragma once

#include "ui/widgets/ChangeBuyNumber.h"

namespace game {

// How many of a stack: 1 to 999 at first, starting at the most. Beyond one end the other one follows.
//   content().add(make<AlterQuantityWidget>(slot<&SplitNoticeBox::setQuantity>(this))).setMax(stack.count);
class AlterQuantityWidget : public ChangeBuyNumber {
  public:
    // The call hears the first value, every step, and the value after each new bound.
    explicit AlterQuantityWidget(Callback<int> onQuantityChanged = {});

    void setMax(int max);
    void setMin(int min);

  private:
    void setBounds(int min, int max);
};

}  // namespace game
