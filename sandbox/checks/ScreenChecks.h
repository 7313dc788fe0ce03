#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "sandbox/checks/Findings.h"

namespace game {

// All that is shown in the node and is made to be tapped, enabled or not.
std::vector<Weak<Node>> buttonsIn(Node& node);

// The first text, in quotes, or picture that the node shows.
std::string shownBy(const Node& node);

// The newest popup, or else the scene: what the checks look at.
Node& topmostScreen();

// Finds texts whose letters overlap or leave the window, as they are drawn: what is covered or cut off does not count.
void checkTexts(Findings& findings);
// Finds enabled buttons that no touch reaches, unless a list has scrolled them away. It presses each of them and
// cancels the touch.
void checkButtons(Findings& findings);

}  // namespace game
