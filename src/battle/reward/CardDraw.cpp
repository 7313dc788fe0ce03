/*
 * Lays out the cards, turns them, and reports taps and the end of the draw to its owner through
 * callbacks. A tap doesn't turn a card: touchEnded() calls onPick, and the flip begins when the
 * owner passes the content to setCardInvert(). From there tick() advances the flips, lets
 * showFace() finish them, and schedules end() once setAllRevealed() was called and no card is
 * flipping. A card goes from down through flipping to up and never back.
 */
#include "battle/reward/CardDraw.h"

#include "actors/players/PlayerManage.h"
#include "battle/field/MapView.h"
#include "core/SearchPaths.h"
#include "engine/base/Clock.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "engine/system/Sound.h"
#include "items/awards/AwardTable.h"
#include "items/model/Prop.h"
#include "ui/Layout.h"
#include "ui/animation/ActorNumber.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

constexpr int kCardBackFrame = 7, kCardFaceFrame = 8;

// Fills rows from the left, and a smaller y is further down. Card 7 of a full table is in column 1
// of row 1, at 140 + 120 = 260 and 670 - 220 = 450. Card 4 of a smaller draw is at 140 + 580 = 720
// and 450.
Point rewardCardPlace(int index, bool isFullTable) {
    const int columns = isFullTable ? 6 : 3;
    return {static_cast<float>(index % columns * 140 + (isFullTable ? 120 : 580)),
            static_cast<float>(670 - index / columns * 220)};
}

}  // namespace

CardDraw::CardDraw(int count) : mSecondsToPick(count == kFullTable ? 10 : 5), mBegan(Clock::milliseconds()) {
    add(makeFrom<Sprite>("UI/FightReward", "GameBalance.png"), {.at = {970, 675}});
    const auto sheet = loadSheet("gfx/FightReward", "FightRewardCard");
    for (int i = 0; i < count; ++i) {
        const Point place = rewardCardPlace(i, count == kFullTable);
        mCards.push_back({place, &add(make<Actor>(sheet), {.at = viewToWindow(place)})});
        mCards.back().picture->showFrame(kCardBackFrame);
    }
    mCountdown = &add(make<SpriteText>("fontRoundNum"), {.at = viewToWindow({512, 720}) + Point{10, 0}, .order = 10});
    countDown();
    takeTouches(1);
    schedule<&CardDraw::tick>();
}

void CardDraw::touchEnded(const Touch& touch) {
    for (std::size_t i = 0; i < mCards.size(); ++i) {
        // A card's place is its upper left corner, but the rectangle starts at the lower one,
        // hence the 200 taken off.
        if (!Rect(viewToWindow(mCards[i].place - Point{0, 200}), Size{140, 200}).contains(touch.now)) continue;
        if (mCards[i].side == Side::down) onPick(static_cast<int>(i));
        // The search ends at the card that was hit, also when it is turned already and the tap has
        // no effect.
        return;
    }
}

void CardDraw::setCardInvert(const TurnedCard& turned) {
    if (turned.index < 0 || turned.index >= std::ssize(mCards)) return;
    Card& card = mCards[static_cast<std::size_t>(turned.index)];
    // The first content wins. The owner may pass the same card again, as one picked earlier and as
    // one of the remaining ones, without a second flip.
    if (card.side != Side::down) return;
    card.side = Side::flipping;
    card.turned = turned;
    card.picture->setAnimation(0);
    // A card that turns late puts off the end: tick() schedules it anew when this flip is over.
    unschedule<&CardDraw::end>();
    Sound::shared().playEffect("sfx_card.ogg");
}

void CardDraw::tick() {
    countDown();
    bool isAnyFlipping = false;
    for (Card& card : mCards) {
        if (card.side != Side::flipping) continue;
        // This is set before the flip is checked for its end, so the tick that shows the last face
        // still counts as flipping, and end() is scheduled one tick later.
        isAnyFlipping = true;
        card.picture->updateAnimation();
        if (card.picture->isAnimOver()) showFace(card);
    }
    if (mIsAllRevealed && !isAnyFlipping && !isScheduled<&CardDraw::end>()) scheduleOnce<&CardDraw::end>(2);
}

void CardDraw::countDown() {
    const auto second = static_cast<int>((Clock::milliseconds() - mBegan) / 1000);
    // Ticks come more often than seconds change, so text and sound wait for a new second. With 10
    // seconds to pick, second 0 shows 10 and second 10 shows 0; from second 11 on the display
    // stays as it is.
    if (second > mSecondsToPick || second == mShownSecond) return;
    mShownSecond = second;
    if (!mIsAllRevealed) Sound::shared().playEffect("sfx_time.ogg");
    mCountdown->setText(std::to_string(mIsAllRevealed ? 0 : mSecondsToPick - second));
}

void CardDraw::showFace(Card& card) {
    card.side = Side::up;
    card.picture->showFrame(kCardFaceFrame);
    addCardReward(card);
    // A picker of 0 means that nobody chose this card. It gets no name then, nor when the player
    // isn't known here.
    if (const Player* picker = card.turned.picker ? PlayerManage::shared().getPlayer(card.turned.picker) : nullptr) {
        constexpr float kCardWidth = 130;
        auto& name = add(make<Label>(picker->name, TextStyle{.font = "Helvetica", .size = 18, .color = {0, 0, 0}}),
                         {.at = viewToWindow(card.place + Point{55, -170}), .anchor = {0.5f, 1}});
        shrinkToWidth(name, kCardWidth);
    }
}

// The type decides what the amount means: a sum of gold, or the key of an entry in AwardTable. An
// award without an entry or an item leaves the face empty.
void CardDraw::addCardReward(const Card& card) {
    const auto at = [&](float right, float down) { return viewToWindow(card.place + Point{right, -down}); };
    if (card.turned.type == TurnedCard::kGold) {
        add(make<Actor>(loadSheet("gfx/FightReward", "goldFlag")), {.at = at(55, 40)});
        add(makeFrom<Sprite>("UI/Pack", "pack_gold.png"), {.at = at(55, 116)});
        add(make<ActorNumber>(loadSheet("gfx/FightReward", "rewardNum"), card.turned.amount), {.at = at(45, 70)});
    } else if (card.turned.type == TurnedCard::kAward) {
        const AwardProp* award = AwardTable::shared().find(card.turned.amount);
        const Prop* item = award ? award->getProp() : nullptr;
        if (!item) return;
        add(makeFrom<Sprite>("UI/Icon", item->getIcon()), {.at = at(55, 116)});
        add(make<Label>(item->name(),
                        TextStyle{.font = "Helvetica", .size = 20, .color = {255, 0, 0}, .box = {120, 0}}),
            {.at = at(55, 20), .anchor = {0.5f, 1}});
    }
}

}  // namespace game
