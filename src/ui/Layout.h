#pragma once

#include <string_view>

#include "engine/scene/Look.h"

// Small steps in building a screen.
namespace game {

// The picture stretched over a part of the parent.
Node& addPanel(Node& parent, std::string_view picture, const Rect& place, int order = 0);

// For a name of any length in a fixed place: what is wider is made smaller, the rest has its own size.
void shrinkToWidth(Node& node, float width);

// Darkens the look with its caption, for a button that has no picture for being disabled.
Look dimmedLook(const Look& look);

}  // namespace game
