#pragma once

#include <string_view>

#include "engine/scene/Look.h"

// Helpers for building a screen.
namespace game {

// Adds the picture to the parent, stretched over this part of it.
Node& addPanel(Node& parent, std::string_view picture, const Rect& place, int order = 0);

// Makes a node that is wider than this smaller until it fits. A node that fits gets its own size.
void shrinkToWidth(Node& node, float width);

// Darkens the given look itself, caption included, and returns it: for buttons without a picture for "disabled".
Look dimmedLook(const Look& look);

}  // namespace game
