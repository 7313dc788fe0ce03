#pragma once

#include <string_view>

#include "engine/scene/Label.h"
#include "engine/scene/Look.h"

namespace game {

// The look of a list item: a row of this size with a line of text, and the image stretched behind the text.
Look textRow(Size size, std::string_view text, const TextStyle& style, std::string_view image = {});

// A button's picture with the text of a key on it, in a picture font:
//   addButton(textButton("com_btn_normal_nor.png", "TXT_LOGIN_UPDATE_CONFIRM"), {.at = {260, 40}}, ...);
Look textButton(std::string_view picture, std::string_view key, std::string_view font = "ui_bmfont_30_nor.fnt");

}  // namespace game
