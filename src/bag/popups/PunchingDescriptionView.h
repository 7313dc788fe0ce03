#pragma once

#include "bag/popups/PackPopViewBase.h"

namespace game {

// Tells where a drill opens a hole for a gem before it is used.
class PunchingDescriptionView : public PackPopViewBase {
  public:
    // The name of the place is the key of a text.
    PunchingDescriptionView(PackageProp& drill, std::string_view placeName);

  private:
    bool usesOnePiece() const override { return true; }
    void send(PackType pack, int position) const override;
};

}  // namespace game
