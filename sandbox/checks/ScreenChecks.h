#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "sandbox/checks/Findings.h"

namespace game {

// The shown buttons and other controls inside the node, enabled or not.
std::vector<Weak<Node>> buttonsIn(Node& node);

// The first text, in quotes, or picture that the node shows.
std::string shownBy(const Node& node);

// What the checks look at: the newest popup, or the scene when none is open.
Node& topmostScreen();

// Finds texts whose visible letters overlap or leave the window.
void checkTexts(Findings& findings);
// Finds enabled buttons that no touch reaches, unless a list has scrolled them away. It presses each of them and
// cancels the touch.
void checkButtons(Findings& findings);

}  // namespace game
