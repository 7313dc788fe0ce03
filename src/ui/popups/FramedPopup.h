#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "ui/popups/PopViewBase.h"

namespace game {

struct PopupFrame {
    // Without a size the popup is as large as its picture.
    Size size = {};
    // A picture ("txt_rename.png"), or the key of a text ("TXT_MENU_...") that is shown in the title font.
    std::string_view title = {};
    std::string_view picture = "alarmview_bg.png";
    // Empty: the popup has no close button.
    std::string_view closeButton = "btn_back_normal_nor.png";
    // The folders of the popup's pictures, besides the common one of all popups.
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
    // Null when the popup was built without a close button.
    MenuItem* closeButton() const { return mCloseButton; }
    // Null when the popup was built without a title.
    Node* title() const { return mTitle; }
    // What the close button does.
    virtual void close() { dismiss(); }
    // Lets the popup's own code find pictures in its folders, as long as the returned object lives. Lists keep the
    // folders in which they were made, and need no such line when they fill a row.
    //   const ResPath pictures = images();
    ResPath images() const { return ResPath(mFolders); }

  private:
    std::vector<std::string> mFolders;
    Menu* mMenu;
    Node* mTitle = nullptr;
    MenuItem* mCloseButton = nullptr;
};

}  // namespace game
