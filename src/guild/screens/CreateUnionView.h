#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Asks for the name of a new guild, and tells what founding it takes. GameUnion then shows the server's answer.
class CreateUnionView : public FramedPopup {
  public:
    CreateUnionView();

  private:
    void addRequirements();
    void found();

    EditBox* mName;
};

}  // namespace game
