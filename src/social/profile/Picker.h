#pragma once

#include <string>
#include <vector>

#include "engine/input/ScrollView.h"

namespace game {

class SetTitleViewItem;

// A panel that drops down beside a field of the own profile: a list in which the player ticks one row. It keeps touches
// from the buttons below it. A touch beside the panel closes it, and still reaches what lies there.
class Picker : public Node {
  public:
    // The panel has to get touches before the menus of its window do, so its number is lower than theirs.
    void setViewTouchPriority(int priority);

    // Called after a choice, when the own player's record holds it.
    Callback<> onChanged;

    bool touchBegan(const Touch& touch) override;

  protected:
    struct Choice {
        enum class State { open, disabled, leftOut };  // leftOut: the row's place stays empty

        std::string text;
        int id = 0;
        State state = State::open;
    };

    // The first choice stands at the bottom of the list. The notification is posted after each change.
    Picker(const std::vector<Choice>& choices, int chosen, const char* notification);

    // Sends the choice to the server, and writes it into the own player's record.
    virtual void wear(int id) = 0;

  private:
    void onSelect(SetTitleViewItem& row);

    const char* mNotification;
    ScrollView* mList;
    std::vector<SetTitleViewItem*> mRows;
    int mChosen = -1;
};

}  // namespace game
