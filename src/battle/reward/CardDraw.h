#pragma once

#include <cstdint>
#include <vector>

#include "battle/reward/RewardRecords.h"
#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"

namespace game {

class Actor;
class SpriteText;

// Cards that lie face down until the server says what is on them. The countdown is only for show: the server ends the
// draw.
class CardDraw : public Layer {
  public:
    // So many cards take the whole screen.
    static constexpr int kFullTable = 18;

    explicit CardDraw(int count);

    // Turns a card over. Nothing happens when it is face up already, or when there is no such card.
    void setCardInvert(const TurnedCard& turned);
    // The server will turn no more cards.
    void setAllRevealed() { mIsAllRevealed = true; }

    // A card that lies face down was tapped.
    Callback<int> onPick;
    // The last card has been face up long enough to be read.
    Callback<> onOver;

    bool touchBegan(const Touch&) override { return true; }
    void touchEnded(const Touch& touch) override;

  private:
    enum class Side { down, flipping, up };
    struct Card {
        Point place;  // of its upper left corner, in the view of 1024 x 768
        Actor* picture = nullptr;
        Side side = Side::down;
        TurnedCard turned = {};
    };

    void tick();
    void countDown();
    void showFace(Card& card);
    void addCardReward(const Card& card);
    void end() { onOver(); }

    std::vector<Card> mCards;
    SpriteText* mCountdown;
    const int mSecondsToPick;
    const std::int64_t mBegan;
    int mShownSecond = -1;
    bool mIsAllRevealed = false;
};

}  // namespace game
