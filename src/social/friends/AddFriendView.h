#pragma once

#include "social/friends/Friend.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Adds a player to the friends or to the blacklist, by his id or by his name.
class AddFriendView : public FramedPopup {
  public:
    explicit AddFriendView(EPlayerRelationType relation = EPlayerRelationType::friends);

    // The button that submits, and that opens this view. Its pictures lie in "UI/Friends".
    static Looks buttonLooks(EPlayerRelationType relation);

  private:
    void submit();

    EPlayerRelationType mRelation;
    EditBox* mInput;
    bool mSearchesById = false;
};

}  // namespace game
