#pragma once

#include <string>

#include "ui/popups/AlertView.h"

namespace game {

struct ApprenticeRequest {
    int requesterId = 0;
    std::string name;
    bool seeksMaster = false;  // false: seeks an apprentice
    int token = 0;             // is sent back with the answer
};

// Asks the player to accept another player as apprentice or master, and sends the answer.
class ApprenticeView : public AlertView {
  public:
    explicit ApprenticeView(const ApprenticeRequest& request);
};

}  // namespace game
