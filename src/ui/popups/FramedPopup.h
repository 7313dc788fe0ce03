#pragma once

#include <string>

#include "engine/input/Menu.h"
#include "ui/popups/PopViewBase.h"

namespace game {

struct PopupFrame {
    Size size;
    // A picture ("txt_rename.png"), or the key of a text ("TXT_MENU_...") that is shown in the title font.
    std::string title = {};
    std::string picture = "alarmview_bg.png";  // empty: the popup draws its own ground
    bool closable = true;
};

// The usual window: a frame in the middle of the dimmed screen, with a title and a close button. What it shows is
// added to content(), whose points count from the frame's lower left corner.
class FramedPopup : public PopViewBase {
  public:
    explicit FramedPopup(const PopupFrame& frame, PopupKind kind = {});

  protected:
    // Holds the popup's own buttons, before everything else in it. Menus in lists take touchNumber() instead, so that
    // the list can be dragged by them.
    Menu& menu() { return *mMenu; }
    MenuItem& addButton(const Looks& looks, const Place& place, Callback<MenuItem&> onTap);
    // Null when the popup was built without one.
    MenuItem* closeButton() const { return mCloseButton; }
    // What the close button does.
    virtual void close() { dismiss(); }

  private:
    Menu* mMenu;
    MenuItem* mCloseButton = nullptr;
};

}  // namespace game
