#pragma once

#include "core/network/PendingRequest.h"
#include "core/scenes/SceneController.h"

namespace game {

class PersonalQualifyingView;
enum class SoloCupButton;

// The solo cup. It has no room: the player waits in a queue, from which the server sends him into the fight.
class PersonalQualifyingControl : public SceneController {
  public:
    PersonalQualifyingControl();

  protected:
    void onEntered() override;

  private:
    // The answers to joining and to leaving the queue.
    static constexpr int kQueueJoined = 11001, kQueueLeft = 11003;

    // ---- the card
    void requestPlayerInfo(int playerId, int serverId);
    void requestChosenPlayer();
    void commonResponds();
    void readScore(PackageUnit& in);
    void dissmissLoading();
    void giveUpCard();
    bool showsOwnCard() const;
    void packResponds();
    void playerTitleChange();

    // ---- the queue
    void readQueueChange(PackageUnit& in);
    void tick();
    void readMatch(PackageUnit& in);

    // ---- buttons
    void menuCallback(SoloCupButton button);
    void openDetails();
    void openSkill(bool isFirst);
    void openPet();

    PersonalQualifyingView* mView;
    int mAskedId = -1;                            // the player whose card is to be shown
    bool mHasProfile = false, mHasScore = false;  // whether his two replies have come
    const Ref<PendingRequest> mQueueRequest = make<PendingRequest>(kQueueJoined, kQueueLeft);
    std::optional<int> mQueueSeconds;  // how long the player has waited in the queue; none when he is not in it
};

}  // namespace game
