#pragma once

#include <vector>

#include "activities/news/AnnounceControl.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// The announcement board: a card for each of the game's events.
class AnnounceView : public QueueKeeper<FramedPopup> {
  public:
    AnnounceView();

    void show() override;

  private:
    void readFromNetwork(PackageUnit& in);
    void reloadActivity(const std::vector<Announce>& cards);
    void showFixedCards(Object* ended);

    const Ref<PendingRequest> mStates = make<PendingRequest>(10014);
    Node* mBoard = nullptr;
};

}  // namespace game
