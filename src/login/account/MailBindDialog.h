#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Asks for an e-mail address by which a lost password can be recovered.
class MailBindDialog : public FramedPopup {
  public:
    MailBindDialog();

  private:
    void bind();

    EditBox* mAddress;
};

}  // namespace game
