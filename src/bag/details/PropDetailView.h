#pragma once

#include "bag/details/TipPopup.h"

namespace game {

class Prop;

// How the player closes an item's details.
enum class DetailClosing { tapBeside, backButton };

struct PropDetailOptions {
    bool preview = false, showTime = true;  // as in PropInfoOptions
    DetailClosing closing = DetailClosing::tapBeside;
};

// The popup with all about an item, in the middle of the window. A text that is too long for it scrolls.
class PropDetailView : public TipPopup {
  public:
    static constexpr float kMaxHeight = 640;

    // Shows the item's details. For null it shows nothing and returns null.
    //   PropDetailView::open(slot.prop.get());
    //   PropDetailView::open(PropManage::shared().find(sid), {.preview = true});
    static Ref<PropDetailView> open(const Prop* item, PropDetailOptions options = {});

    explicit PropDetailView(const Prop& item, PropDetailOptions options = {});

    // Puts the lower left corner at this point, or as near to it as the popup fits into the window.
    void setShowPosition(Point corner);

    bool touchBegan(const Touch& touch) override;

  private:
    DetailClosing mClosing;
};

}  // namespace game
