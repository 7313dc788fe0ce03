#pragma once

#include <optional>

#include "engine/scene/Label.h"

namespace game {

enum class TextShadow {
    corner,   // to the lower right
    outline,  // on all sides
};

// A label that is first drawn in the colour of its shadow.
class CCLabelShadowEx : public Label {
  public:
    using Label::Label;

    std::optional<Color> shadowColor() const { return mShadowColor; }
    // None: without a shadow.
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

// Gives an edge to all such labels in the tree, for texts that have no ground of their own to be read on.
void outlineTexts(Node& tree, Color color);

}  // namespace game
