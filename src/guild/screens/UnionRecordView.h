#pragma once

#include <array>
#include <vector>

#include "guild/Union.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class ListView;
class MutexButtonGroup;
class TableCell;

// The invitations that the player has got from guilds, and the applications that the player has sent.
class UnionRecordView : public FramedPopup {
  public:
    enum Tab { invitations, applications };

    explicit UnionRecordView(Tab tab);

  private:
    struct Page {
        // A copy, because UnionManage drops its records when it reads the own guild, and this view does not hear of
        // that.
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
