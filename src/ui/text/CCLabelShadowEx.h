#pragma once

#include <optional>

#include "engine/scene/Label.h"

namespace game {

enum class TextShadow {
    corner,   // to the lower right
    outline,  // on all sides
};

// A label that can have a shadow or an outline: its text is first drawn, a little shifted, in the shadow's colour.
class CCLabelShadowEx : public Label {
  public:
    using Label::Label;

    std::optional<Color> shadowColor() const { return mShadowColor; }
    // Without a colour the label has no shadow.
    void setShadowColor(std::optional<Color> color, TextShadow shadow = TextShadow::corner) {
        mShadowColor = color;
        mShadow = shadow;
    }

  protected:
    void paint(Canvas& canvas, const DrawState& at) override;

  private:
    std::optional<Color> mShadowColor;
    TextShadow mShadow = TextShadow::corner;
};

// Outlines all labels of this class in the tree, for texts that have no ground of their own behind them.
void outlineTexts(Node& tree, Color color);

}  // namespace game
