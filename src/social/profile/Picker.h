#pragma once

#include <string>
#include <vector>

#include "engine/input/ScrollView.h"

namespace game {

class SetTitleViewItem;

// A panel that drops down beside a field of the own profile, with rows of which one is ticked. It hides the buttons
// beneath it, and goes at a touch beside it, which it lets pass.
class Picker : public Node {
  public:
    // It has to be served before the menus of the window that it stands in.
    void setViewTouchPriority(int priority);

    // Called when the own record has the new choice.
    Callback<> onChanged;

    bool touchBegan(const Touch& touch) override;

  protected:
    struct Choice {
        enum class State { open, disabled, leftOut };  // one that is left out keeps its place empty

        std::string text;
        int id = 0;
        State state = State::open;
    };

    // The first choice stands at the bottom. The notification is posted after each change.
    Picker(const std::vector<Choice>& choices, int chosen, const char* notification);

    // Tells the server and the own record.
    virtual void wear(int id) = 0;

  private:
    void onSelect(SetTitleViewItem& row);

    const char* mNotification;
    ScrollView* mList;
    std::vector<SetTitleViewItem*> mRows;
    int mChosen = -1;
};

}  // namespace game
