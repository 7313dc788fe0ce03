#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/PictureFont.h"
#include "engine/scene/Node.h"

namespace game {

// A title or caption in a picture font. Letters that the font lacks are left out.
class FontLabel : public Node {
  public:
    FontLabel(std::string_view text, std::string_view font);

    const std::string& text() const { return mText; }
    void setText(std::string_view text);
    void setFont(std::string_view font);

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;

  private:
    struct Placed {
        const PictureFont::Letter* letter;
        Point at;
    };

    void layOut();

    std::string mText;
    Ref<PictureFont> mFont;
    std::vector<Placed> mLetters;
};

}  // namespace game
