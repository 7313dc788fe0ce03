#pragma once

#include <utility>

#include "engine/base/Callback.h"

namespace game {

// Asks the player before he spends diamonds. Calls back when he agrees and has enough; if he has too few, it offers to
// buy some.
//   make<ConsumeAlert>(20, slot<&BossView::revive>(this))->show();
class ConsumeAlert : public Object {
  public:
    ConsumeAlert(int cost, Callback<> onConfirmed) : mCost(cost), mOnConfirmed(std::move(onConfirmed)) {}

    void show();

  private:
    void confirm();

    int mCost;
    Callback<> mOnConfirmed;
};

}  // namespace game
