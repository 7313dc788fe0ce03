#pragma once

#include "bag/popups/PackPopViewBase.h"

namespace game {

// Names the price of a whole stack before it is sold.
class SellPopView : public PackPopViewBase {
  public:
    explicit SellPopView(PackageProp& held);

  private:
    std::string question() const;
    void send(PackType pack, int position) const override;
};

}  // namespace game
