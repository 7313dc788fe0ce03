#pragma once

#include <string>

#include "ui/popups/AlertView.h"

namespace game {

struct ApprenticeRequest {
    int requesterId = 0;
    std::string name;
    bool seeksMaster = false;  // or else an apprentice
    int token = 0;             // goes back with the answer
};

// Another player asks to become the player's apprentice or master.
class ApprenticeView : public AlertView {
  public:
    explicit ApprenticeView(const ApprenticeRequest& request);
};

}  // namespace game
