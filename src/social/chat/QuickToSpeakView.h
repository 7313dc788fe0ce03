#pragma once

#include <string>
#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class ListView;
class TableCell;

// Shows the player's ready-made phrases. The chosen one is sent to the room or fight.
class QuickToSpeakView : public FramedPopup {
  public:
    QuickToSpeakView();

  private:
    void reloadTableView();
    void fillRow(TableCell& cell);
    void sendPhrase();

    std::vector<std::string> mPhrases;
    ListView* mList;
};

// Here the player rewrites the phrases.
class QuickToSpeakSetView : public FramedPopup {
  public:
    QuickToSpeakSetView();

  private:
    void fillRow(TableCell& cell);
    void save();

    std::vector<std::string> mPhrases;  // with all that has been typed so far
};

}  // namespace game
