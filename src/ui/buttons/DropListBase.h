#pragma once

#include <string>
#include <vector>

#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"

namespace game {

// Shows the chosen one of several texts. A tap opens the list of all texts below it. This list covers whatever stands
// there and gets touches before the lists of the screen.
class DropListBase : public Menu {
  public:
    // `onSelect` gets the index of a newly chosen text. The control shows this text by then.
    DropListBase(std::vector<std::string> contents, Callback<int> onSelect, int touchNumber = kDropDownTouches);

    const std::string& text() const { return mLabel->text(); }
    bool isOpen() const { return mPanel.isVisible(); }
    void toggle() { mPanel.setVisible(!isOpen()); }

  private:
    void showChosen(int index);
    void choose(MenuItem& item);

    std::vector<std::string> mContents;
    Callback<int> mOnSelect;
    Menu& mPanel;
    Label* mLabel;
};

}  // namespace game
