#pragma once

#include "engine/scene/Layer.h"

namespace game {

class GameHallUI;
class TownMap;

// The hall as the player sees it: the town, and above it his panel, the menu bar and the chat. While the guide runs,
// only those houses and menu items are open to which it leads.
class GameHallView : public Layer {
  public:
    GameHallView();

    // Opens the operators' announcement in the app's web view, if there is one.
    static void showAnnouncement();

    GameHallUI& panels() const { return mPanels; }

    bool touchBegan(const Touch& touch) override;

  private:
    void onEntered() override;
    void onLeave() override;

    void initGuide();
    void initGuideHouse(bool enable);
    void onGuideStateUpdate(Object* carried);
    void endGuide();

    void updateDate();
    void showTaskLead();

    TownMap& mTown;
    GameHallUI& mPanels;
    int mIdleSeconds = 0;
    Node* mTaskLead = nullptr;  // points at the tasks while the player is idle
};

}  // namespace game
