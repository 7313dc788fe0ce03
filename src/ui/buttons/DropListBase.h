#pragma once

#include <string>
#include <vector>

#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"

namespace game {

// Shows the chosen one of several texts; a tap lets the others drop down below it, over whatever stands there: they are
// served before lists.
class DropListBase : public Menu {
  public:
    // Gets the index of a newly chosen text, which is already shown.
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
