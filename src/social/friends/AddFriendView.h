#pragma once

#include "social/friends/Friend.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Here the player adds somebody to the friends or to the blacklist, by id or by name.
class AddFriendView : public FramedPopup {
  public:
    explicit AddFriendView(EPlayerRelationType relation = EPlayerRelationType::friends);

    // The look of the button that submits, and of the one that opens this view. The pictures lie in "UI/Friends".
    static Looks buttonLooks(EPlayerRelationType relation);

  private:
    void submit();

    EPlayerRelationType mRelation;
    EditBox* mInput;
    bool mSearchesById = false;
};

}  // namespace game
