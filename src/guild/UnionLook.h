#pragma once

#include <string_view>

#include "engine/scene/Label.h"
#include "engine/scene/Look.h"
#include "ui/lists/TextDropList.h"
#include "ui/popups/FramedPopup.h"

// The pictures, colours, frames, lines and buttons that the guild's screens have in common.
namespace game {

inline constexpr const char* kUnionImages = "UI/Union";
inline constexpr Color kUnionVipColor{255, 215, 74};
inline constexpr DropListLook kUnionDropList{.mark = "item_select_bg.png", .fontSize = 16};

// The frame of the guild's popups.
PopupFrame unionFrame(Size size, std::string_view title, std::string_view picture = "alarmview_bg.png");

// One line of text, which is made smaller when it is wider than the room.
Ref<Label> fittedLabel(std::string_view words, float room, const TextStyle& style = {});

// A button's picture with the text of a key. The picture is stretched to the width; without one it is 60 wider than the
// text.
Look stretchedButton(std::string_view picture, std::string_view key, float width = 0,
                     std::string_view font = "ui_bmfont_24_nor.fnt");
Look confirmButton();

}  // namespace game
