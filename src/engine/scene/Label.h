#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Node.h"

namespace game {

enum class Align { left, centre, right };
enum class AlignVertical { top, centre, bottom };

struct TextStyle {
    std::string font = "Arial";
    float size = 20;
    Color color = kWhite;
    // Width 0 does not wrap; height 0 takes what the text needs. A fixed box cuts what does not fit.
    Size box = {};
    Align align = Align::centre;
    AlignVertical vertical = AlignVertical::top;
};

// A text as it stands: only a line end has a meaning. Its size is right as soon as text or style are set.
class Label : public Node {
  public:
    explicit Label(std::string_view text = {}, TextStyle style = {});

    const std::string& text() const { return mText; }
    void setText(std::string_view text);
    const TextStyle& style() const { return mStyle; }
    // The colour of the style is the node's own.
    void setStyle(TextStyle style);
    void setFont(std::string_view font, float size);
    void setBox(Size box);

    // The size of a text without showing it.
    static Size measure(std::string_view text, const TextStyle& style);

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    void layOut();

    std::string mText;
    TextStyle mStyle;
    Ref<Texture> mPicture;  // made when first drawn
};

}  // namespace game
