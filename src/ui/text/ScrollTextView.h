#pragma once

#include "core/Colors.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"

namespace game {

// A text in a box, which scrolls when the text is higher than the box.
class ScrollTextView : public Node {
  public:
    static constexpr Color kTextColor = kPopupTextColor;

    ScrollTextView(std::string_view text, Size size,
                   const TextStyle& style = {.color = kTextColor, .align = Align::left});

    void setContent(std::string_view text);
    // The box of the style is not used: the text is always as wide as the view.
    void setStyle(const TextStyle& style);
    // A black ground behind the text. It is clear until it gets an opacity.
    ColorLayer& background() const { return mBackground; }

    bool touchBegan(const Touch& touch) override { return isSeenAt(touch.now); }

  protected:
    void onResized() override { layOut(); }

  private:
    void layOut();

    ColorLayer& mBackground;
    ScrollView& mScroll;
    Label& mLabel;
};

}  // namespace game
