#pragma once

#include "items/model/PackageProp.h"
#include "ui/popups/PopViewBase.h"

namespace game {

class Equipment;
struct Gem;

// Null for an empty hole.
const Gem* gemInHole(const Equipment& equipment, int hole);

// Asks which hole of an equipment a gem goes into, and sends that.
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
