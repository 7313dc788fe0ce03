#pragma once

#include "engine/scene/Node.h"

namespace game {

class Actor;
class SpriteText;

// What is called out in the middle of the window: a new round, the own turn, and the seconds that are left of it.
class Prompts : public Node {
  public:
    Prompts();

    // These two go by themselves at the end of their animations.
    void showRound(int round);
    void startAtkRemind();
    void endAtkRemind();

    // Whoever counts the turn's time sets it.
    void setTime(int seconds);
    void setTimeVisible(bool visible);

    void update();

  private:
    void updateAtkRemind();

    SpriteText *mTime, *mRoundNumber;
    Node* mRound;
    Actor *mRoundPrompt, *mTurnPrompt;
};

}  // namespace game
