#pragma once

#include <vector>

#include "engine/scene/Layer.h"

namespace game {

class ClipsSprite;

// The story before the first fight, in five pictures whose texts reveal themselves one after the other. A tap finishes
// a text or turns the page. The layer belongs into an AutoQuitScene.
class GamePrelude : public Layer {
  public:
    GamePrelude();

    bool touchBegan(const Touch&) override { return true; }
    void touchEnded(const Touch&) override;

  private:
    void onEnter() override;
    void onLeave() override;

    void setIntroPage();
    // The text that is revealing itself; null when all are whole.
    ClipsSprite* revealingText() const;
    void onTextRevealed();
    void startNextPage();
    void switchScene();

    int mPageNumber = 0;
    Node* mPage;
    std::vector<ClipsSprite*> mTexts;
};

}  // namespace game
