#pragma once

#include <vector>

#include "core/network/PendingRequest.h"
#include "guild/war/RecordPlayer.h"
#include "guild/war/UnionWarRoom.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class CCActivityIndicatorEx;
class TableCell;
class TableView;

// The ranking of the own guild's fighters in a guild war. The view asks the server for the ranking once, when it is
// built.
class UnionWarGuildRecordView : public FramedPopup {
  public:
    UnionWarGuildRecordView();

  private:
    void readRanking(PackageUnit& in);
    void fillRow(TableCell& cell);
    void showWaiting();

    const Ref<PendingRequest> mRequest = make<PendingRequest>(UnionWarRoom::kRanking);
    std::vector<RecordPlayer> mRecords;
    TableView* mTable;
    CCActivityIndicatorEx* mWaiting;
};

}  // namespace game
