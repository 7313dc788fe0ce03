#pragma once

#include <string>
#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class ListView;
class TableCell;

// The player's ready-made phrases, of which he sends one to his room or fight.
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

// Where he rewrites them.
class QuickToSpeakSetView : public FramedPopup {
  public:
    QuickToSpeakSetView();

  private:
    void fillRow(TableCell& cell);
    void save();

    std::vector<std::string> mPhrases;  // as they are typed
};

}  // namespace game
