#pragma once

#include "bag/popups/PackPopViewBase.h"

namespace game {

// Shows what a stack yields before it is taken apart.
class DecomposeView : public PackPopViewBase {
  public:
    explicit DecomposeView(PackageProp& held);

  private:
    void addYield(Node& panel) const;
    void send(PackType pack, int position) const override;
};

}  // namespace game
