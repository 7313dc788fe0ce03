#pragma once

#include <optional>
#include <vector>

#include "battle/reward/RewardRecords.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "engine/scene/Layer.h"
#include "ui/popups/AlertView.h"

namespace game {

class CardDraw;
class Player;
class PlayersPanel;
class ResultPanel;

// The screen after a fight: the results, then a draw of cards or the offer to fight again, then back to the room.
class FightReward : public QueueKeeper<Layer> {
  public:
    static constexpr const char* kQueue = kFightRewardQueue;
    // Seconds after which a server that owes the next step is no longer waited for. What was won is kept by the server.
    static constexpr float kPatience = 45;

    // Makes a reward screen the running scene.
    static void open(bool isWon);

    explicit FightReward(bool isWon);

  private:
    enum class Phase { waiting, summary, refight, cards };

    void onEntered() override;
    void onLeave() override;
    bool isReady() const override;

    void sendEnterToFightReward();
    void readResultKind(PackageUnit& in);
    void readResults(PackageUnit& in);
    void readPickedCard(PackageUnit& in);
    void readRemainingCards(PackageUnit& in);
    void readRefightOffer(PackageUnit& in);
    void readRefightOutcome(PackageUnit& in);
    void readCardPrice(PackageUnit& in);
    void onCommonReply();

    void enter(Phase phase);
    void updateExpShow();
    void offerRefight();
    void startCardDraw();
    void turnRemainingCards();
    void sendSelectCard(int card);
    void askToPay();
    void answerPrompt(AlertView::Answer answer, int price);
    void onRequestEnded(Object* request);
    void switchScene();

    const Ref<Player> mOwn;
    Phase mPhase = Phase::waiting;
    PlayersPanel* mPlayers;
    ResultPanel* mResultPanel = nullptr;  // null until the kind of result is known
    CardDraw* mDraw = nullptr;
    Weak<AlertView> mPrompt;

    bool mHasGeste = true;
    std::optional<PackageUnit> mEarlyResults;  // their fields depend on the kind
    FightResults mResults;
    int mSummaryStep = 0, mCardCount = 0, mLastTouchedCard = -1;
    std::optional<int> mRefightPrice, mCardPrice;
    const Ref<PendingRequest> mPick = make<PendingRequest>(99, 145), mPurchase = make<PendingRequest>(99);
    std::vector<TurnedCard> mEarlyPicks;
    std::optional<std::vector<TurnedCard>> mRemainingCards;
};

}  // namespace game
