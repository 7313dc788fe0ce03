#pragma once

#include "engine/scene/Node.h"

namespace game {

class Actor;

// The moving pictures of the help and revive buttons, whose touch areas the controls lay over them. Both are hidden
// at first.
class HelpSigns : public Node {
  public:
    static inline const Rect kHelpArea{1216, 500, 64, 64}, kReliveArea{1072, 400, 148, 65};

    HelpSigns();

    void showHelp();
    // The help's picture draws the eye until the help has been opened.
    void setHelpActive(bool active);
    // Shows a frame around the help button and a line beside it, for players from level 6 on.
    void showHelpPrompt();
    void removeHelpPrompt() { mHelpPrompt->removeChildren(); }
    void setReliveVisible(bool visible);

    void update();

  private:
    Actor *mHelp, *mRelive;
    Node* mHelpPrompt;
};

}  // namespace game
