#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "ui/popups/PopViewBase.h"

namespace game {

struct PopupFrame {
    // Without one the popup is as large as its picture.
    Size size = {};
    // A picture ("txt_rename.png"), or the key of a text ("TXT_MENU_...") that is shown in the title font.
    std::string_view title = {};
    std::string_view picture = "alarmview_bg.png";
    // Empty: there is none.
    std::string_view closeButton = "btn_back_normal_nor.png";
    // Where the popup's pictures lie, unless they are common to all popups.
    std::vector<std::string_view> folders = {};
};

// The usual window: a frame in the middle of the dimmed screen, with a title and a close button. What it shows is
// added to content(), whose points count from the frame's lower left corner.
class FramedPopup : public PopViewBase {
  public:
    explicit FramedPopup(const PopupFrame& frame, PopupKind kind = {});

  protected:
    // Holds the popup's own buttons, above everything else in it.
    Menu& menu() { return *mMenu; }
    MenuItem& addButton(const Looks& looks, const Place& place, Callback<MenuItem&> onTap);
    // Null when the popup was built without one.
    MenuItem* closeButton() const { return mCloseButton; }
    // Null when it was built without one.
    Node* title() const { return mTitle; }
    // What the close button does.
    virtual void close() { dismiss(); }
    // Its folders, for whatever makes pictures once it is built; what lists ask for later finds them by itself.
    //   const ResPath pictures = images();
    ResPath images() const { return ResPath(mFolders); }

  private:
    std::vector<std::string> mFolders;
    Menu* mMenu;
    Node* mTitle = nullptr;
    MenuItem* mCloseButton = nullptr;
};

}  // namespace game
