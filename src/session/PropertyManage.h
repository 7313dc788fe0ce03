#pragma once

#include "core/Keeper.h"

namespace game {

// Watches the own player's level, and says so when a new level opens something.
class PropertyManage : public Keeper<PropertyManage> {
  public:
    PropertyManage() { schedule<&PropertyManage::checkProperty>(2); }

    // Set once the arrow that ends the first lessons is due.
    bool isShowEndLead = false;

  private:
    void checkProperty();
};

}  // namespace game
