#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// The plain form of a mail, without the bag beside it. It sends nothing: mails are written in SendMailAndPackView.
class SendMailView : public FramedPopup {
  public:
    SendMailView();
};

}  // namespace game
