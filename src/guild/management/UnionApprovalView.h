#pragma once

#include <vector>

#include "guild/Union.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;
class TableCell;
class UnionList;

// Here an officer accepts or refuses applicants, and invites players by their names.
class UnionApprovalView : public FramedPopup {
  public:
    UnionApprovalView();

  private:
    void addInvitationRow();
    void fillRow(TableCell& cell);
    void unionResponds();
    void showApplicants();
    void invite();

    std::vector<UnionApplyRecord> mApplicants;
    UnionList* mList;
    EditBox* mName = nullptr;
};

}  // namespace game
