#pragma once

#include <string_view>

#include "engine/scene/Label.h"

namespace game {

// A label whose text has colour marks: "Win <6100> gold". Lines of small letters are as high as those of usual ones. A
// width in the style wraps them.
//   content().add(make<Sentence>(text("TXT_VIP_JINENGTIPS1"), TextStyle{.box = {290, 0}}), {.at = {10, 200}});
class Sentence : public Node {
  public:
    // The style's colour is that of the text without a mark. The first line may begin further right, behind the name of
    // who says it.
    explicit Sentence(std::string_view text, TextStyle style = {.size = 24}, float indent = 0);
};

}  // namespace game
