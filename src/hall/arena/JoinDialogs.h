#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Joins the room whose number the player types, with a password if he ticks its box.
class SearchRoomView : public FramedPopup {
  public:
    SearchRoomView();

  private:
    EditBox& addRow(const char* caption, float y, float boxWidth);
    void confirm();

    EditBox *mNumber, *mPassword;
    ToggleItem* mHasPassword;
};

// Asks for the password of a room that has not let the player in, and tries again with it.
class InputDialogView : public FramedPopup {
  public:
    static constexpr int kNoRoom = -1;

    explicit InputDialogView(int roomId);

  private:
    void confirm();

    int mRoomId;
    EditBox* mPassword;
};

}  // namespace game
