#pragma once

#include "items/model/PackageProp.h"
#include "ui/popups/PopViewBase.h"

namespace game {

class Equipment;
struct Gem;

// The gem in this hole; null when the hole is empty.
const Gem* gemInHole(const Equipment& equipment, int hole);

// Asks into which hole of a piece of equipment the gem goes, and sends the request.
class GemInlayView : public PopViewBase {
  public:
    GemInlayView(PackageProp& equipment, PackageProp& gem);

  private:
    void addHoles(const Equipment& equipment);
    void confirm();

    Ref<PackageProp> mEquipment, mGem;
    int mHole = -1;
};

}  // namespace game
