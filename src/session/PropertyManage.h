#pragma once

#include "core/Keeper.h"

namespace game {

// Watches the own player's level for what opens with it.
class PropertyManage : public Keeper<PropertyManage> {
  public:
    PropertyManage() { schedule<&PropertyManage::checkProperty>(2); }

    // As last noted; -1 before the first time.
    int lastLevel() const { return mLastLevel; }

    // The arrow that ends the first lessons is due.
    bool isShowEndLead = false;

  private:
    void checkProperty();

    int mLastLevel = -1;
};

}  // namespace game
