#pragma once

#include <string>
#include <string_view>

#include "engine/draw/TextPicture.h"
#include "engine/scene/Node.h"

namespace game {

// Shows a text as it stands: only line ends have a meaning. The size of the label is right as soon as text or style are
// set.
class Label : public Node {
  public:
    explicit Label(std::string_view text = {}, TextStyle style = {});

    const std::string& text() const { return mText; }
    void setText(std::string_view text);
    const TextStyle& style() const { return mStyle; }
    void setStyle(TextStyle style);
    void setFont(std::string_view font, float size);
    void setBox(Size box);
    // The style's colour and the node's colour are the same one.
    void setColor(Color color) override;

    // The size that a label with this text and style has.
    static Size measure(std::string_view text, const TextStyle& style) { return TextPicture::get(text, style)->size(); }

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override { mPicture->draw(canvas, at); }

  private:
    void layOut();

    std::string mText;
    TextStyle mStyle;
    Ref<TextPicture> mPicture;
};

}  // namespace game
