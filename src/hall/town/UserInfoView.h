#pragma once

#include "engine/scene/Node.h"

namespace game {

class Label;

// The own player's level, name and diamonds. A tap on the diamonds leads to the recharge.
class UserInfoView : public Node {
  public:
    enum class Kind { full, diamondsAlone };

    explicit UserInfoView(Kind kind = Kind::full);

    bool touchBegan(const Touch& touch) override { return isOnDiamonds(touch); }
    void touchEnded(const Touch& touch) override;

  private:
    bool isOnDiamonds(const Touch& touch) const;
    void onCommonResponds();
    void refreshUserInfo();
    static void onButtonClick();

    Label *mName = nullptr, *mDiamonds;
    Node* mLevel = nullptr;
};

}  // namespace game
