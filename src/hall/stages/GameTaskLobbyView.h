#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"

namespace game {

class DraggedMap;

// The map of the monster stages, with a button for each of them and for the tower.
class GameTaskLobbyView : public Layer {
  public:
    GameTaskLobbyView();

    // Moves the arrow that leads a new player to his first stage.
    void updateUI();

    // Called when the hall of this stage is to open.
    Callback<int> onStage;
    Callback<> onBack;

  protected:
    void onEntered() override;

  private:
    void addStageButtons();
    void houseTouchUpInside(int stage);
    // Does nothing when the map has no such stage.
    void openStage(int stage);
    void addExpeditionButton();
    void taskManagerResponds();
    void setExpeditionTaskBtnState();
    void updateLimiteStamp();
    void updateNewGuildeUI();

    DraggedMap& mMap;
    Node* mExpedition = nullptr;
    Weak<Node> mStamp;
};

}  // namespace game
