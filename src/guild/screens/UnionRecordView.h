#pragma once

#include <array>
#include <vector>

#include "guild/Union.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class ListView;
class MutexButtonGroup;
class TableCell;

// The invitations that a player has got from guilds, and the applications that he has sent.
class UnionRecordView : public FramedPopup {
  public:
    enum Tab { invitations, applications };

    explicit UnionRecordView(Tab tab);

  private:
    struct Page {
        // A copy: the keeper drops its records without telling when the own guild arrives.
        std::vector<UnionRecord> records;
        ListView* list = nullptr;
    };

    void addPage(Tab tab, const char* caption);
    void showTab(int shown);
    void fillRow(TableCell& cell, const UnionRecord& record);
    void unionResponds();
    void updateRecord();

    std::array<Page, 2> mPages;
    MutexButtonGroup* mTabs;
};

}  // namespace game
