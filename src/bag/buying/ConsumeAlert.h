#pragma once

#include <utility>

#include "engine/base/Callback.h"

namespace game {

// Asks before diamonds are spent. The call is made when the player agrees and has them; else he is offered a recharge.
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
