#pragma once

#include <string_view>

#include "engine/scene/Label.h"

namespace game {

// A label whose text has colour marks: "Win <6100> gold". Lines with letters below size 24 are as high as those of size
// 24. A width in the style's box wraps the text.
//   content().add(make<Sentence>(text("TXT_VIP_JINENGTIPS1"), TextStyle{.box = {290, 0}}), {.at = {10, 200}});
class Sentence : public Node {
  public:
    // The style's colour is for text without a mark. The first line begins `indent` points further right, for example
    // behind the name of the speaker.
    explicit Sentence(std::string_view text, TextStyle style = {.size = 24}, float indent = 0);
};

}  // namespace game
