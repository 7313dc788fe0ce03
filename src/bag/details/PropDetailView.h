#pragma once

#include "bag/details/TipPopup.h"

namespace game {

class Prop;

// By what an item's details are closed. There is always a way.
enum class DetailClosing { tapBeside, backButton };

struct PropDetailOptions {
    bool preview = false, showTime = true;  // as in PropInfoOptions
    DetailClosing closing = DetailClosing::tapBeside;
};

// All about an item, in the middle of the window; what is too long for it scrolls.
class PropDetailView : public TipPopup {
  public:
    static constexpr float kMaxHeight = 640;

    // Shows the item's details; without an item nothing, and the result is null.
    //   PropDetailView::open(slot.prop.get());
    //   PropDetailView::open(PropManage::shared().find(sid), {.preview = true});
    static Ref<PropDetailView> open(const Prop* item, PropDetailOptions options = {});

    explicit PropDetailView(const Prop& item, PropDetailOptions options = {});

    // Of the lower left corner; moved as far as it takes to stay in the window.
    void setShowPosition(Point corner);

    bool touchBegan(const Touch& touch) override;

  private:
    DetailClosing mClosing;
};

}  // namespace game
