#pragma once

#include <vector>

#include "bag/popups/PackPopViewBase.h"

namespace game {

// Shows what is in a gift before it is opened.
class GiftsUseView : public PackPopViewBase {
  public:
    GiftsUseView(PackageProp& gift, const std::vector<int>& awardIds);

  private:
    bool usesOnePiece() const override { return true; }
    void send(PackType pack, int position) const override;
};

}  // namespace game
