#pragma once

#include <string>
#include <vector>

#include "activities/news/FlexibleManage.h"
#include "core/Table.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class ScrollTextView;
class TableCell;
class TableView;

// What the table says of an event.
struct FlexibleData {
    int id = 0;
    std::string name, award, description, icon;
};

// The events on the left; on the right what the chosen event is about, and its tasks.
class FlexibleView : public FramedPopup {
  public:
    FlexibleView();

  private:
    void fillCard(TableCell& cell);
    void handleSingleTap(TableCell& cell);
    void describeChosen();
    void reFreshQuestView(const std::vector<FlexibleQuest>& quests);
    void fillQuest(TableCell& cell);
    void gotoTaskBtn(int state);

    const Table<FlexibleData> mData;
    std::vector<FlexibleViewListInfo> mActivities;
    std::vector<FlexibleQuest> mQuests;
    int mChosen = 0;
    TableView *mCards, *mQuestRows;
    Label* mName;
    ScrollTextView* mDescription;
};

}  // namespace game
