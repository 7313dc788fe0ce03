#pragma once

#include "bag/popups/PackPopViewBase.h"

namespace game {

class EditBox;

// Asks how many pieces of a stack the player wants to move into a cell of their own.
class SplitPopView : public PackPopViewBase {
  public:
    explicit SplitPopView(PackageProp& stack);

  private:
    std::string complaint() const override;
    void send(PackType pack, int position) const override;

    EditBox* mQuantity;
};

}  // namespace game
