#pragma once

#include <array>

#include "ui/popups/FramedPopup.h"

namespace game {

// The window in which the player chooses the three items for the next fight. The SkillManage gets each choice at once.
class SelectPropertyView : public FramedPopup {
  public:
    // Posted when the window closes, in whatever way.
    static constexpr const char* kDismissed = "event_click_dissmis_select_property_layer";

    SelectPropertyView();

  private:
    void addSlots();
    void addOffers();
    void choose(MenuItem& offer);
    void empty(MenuItem& slot);
    void showSlots();
    void showPrompt();
    void describe(int offer);

    std::array<MenuItem*, 3> mSlots{};
    Node* mTexts;
};

}  // namespace game
