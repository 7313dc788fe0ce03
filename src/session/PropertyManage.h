#pragma once

#include "core/Keeper.h"

namespace game {

// Watches the own player's level for what opens with it.
class PropertyManage : public Keeper<PropertyManage> {
  public:
    PropertyManage() { schedule<&PropertyManage::checkProperty>(2); }

    // The arrow that ends the first lessons is due.
    bool isShowEndLead = false;

  private:
    void checkProperty();
};

}  // namespace game
