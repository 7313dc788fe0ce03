#pragma once

#include "engine/scene/Node.h"

namespace game {

class Actor;
class SpriteText;

// What is called out in the middle of the window: a new round, and the own turn.
class Prompts : public Node {
  public:
    Prompts();

    // Both prompts go by themselves at the end of their animations.
    void showRound(int round);
    void startAtkRemind();
    void endAtkRemind();

    void update();

  private:
    void updateAtkRemind();

    SpriteText* mRoundNumber;
    Node* mRound;
    Actor *mRoundPrompt, *mTurnPrompt;
};

}  // namespace game
