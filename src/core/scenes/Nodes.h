#pragma once

#include <string>

#include "engine/scene/Sprite.h"

namespace game::Utils {

// Places the node in a grid that is filled from the top row down; the index counts from 0. Returns the number of rows
// used so far.
int repositeNodeWith(Node& node, Point origin, Size spacing, int columns, int rows, int index);

// Whether the nodes overlap on the screen.
bool checkCross(const Node& one, const Node& other);

// The node as it looks now, without its colours.
Ref<Sprite> getGrayscaleSpriteFromNode(Node& node);

// Saves the running scene as a JPEG picture of that name in the writable folder.
bool saveScreenshotToFile(const std::string& name);

}  // namespace game::Utils
