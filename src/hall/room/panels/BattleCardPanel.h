#pragma once

#include <array>

#include "engine/scene/Node.h"

namespace game {

class CardSkillMiniItem;
class CCButtonEx;

// In a room of skill cards: the cards of the group that the player has chosen, and buttons to choose another group.
class BattleCardPanel : public Node {
  public:
    BattleCardPanel();

  private:
    void onEnter() override;
    void battleSkillCardGroupBtn(CCButtonEx& button);
    void updateBattleCardSkillInfo();

    std::array<CCButtonEx*, 3> mGroupButtons{};
    std::array<CardSkillMiniItem*, 8> mCards{};
};

}  // namespace game
