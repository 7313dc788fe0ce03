/*
 * Shows the lottery's ring of slots and runs a draw as a small state machine. show() builds one
 * cell for each slot, whose taps go to the owner's callback. spin() sets the wheel turning and
 * stopAt() names the winner; from then on the timed updateStatus() waits for the second pass,
 * brakes, hides the won goods and lets an icon of them fly off before the owner's end callback
 * runs. The cells and the wheel's picture are both placed by mAngle, so they turn together.
 */
#include "activities/lottery/Turntable.h"

#include <cmath>
#include <numbers>

#include "activities/daily/PrizeCell.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/Action.h"
#include "items/model/Equipment.h"
#include "items/views/GoodsView.h"
#include "items/views/ItemReward.h"

namespace game {

namespace {

constexpr const char* kTurntableFolder = "UI/DailyLottery";
constexpr float kFullTurn = 360, kSlotAngle = kFullTurn / Turntable::kSlots;
constexpr float kFullSpeed = 10, kCreepingSpeed = 1;

bool isOnWheel(int position) {
    return position >= 0 && position < Turntable::kSlots;
}

// The wheel's angle that brings this slot to the top.
float targetAngleOf(int position) {
    // Slot 2 gives 360 - 45 * 2 = 270. Slot 0 gives 360 and not 0, because isPassAngle() looks for
    // an angle that is crossed from below, and mAngle is never below 0.
    return kFullTurn - kSlotAngle * static_cast<float>(position);
}

}  // namespace

class LotteryGoodsView : public PrizeCell {
  public:
    LotteryGoodsView(const TurntableSlot& slot, Callback<int> onTap)
        : PrizeCell("daily_lottery_cell_nor.png", slot.awardId),
          mPosition(slot.position),
          mOnTap(std::move(onTap)),
          mLock(addMark("daily_lottery_lock.png", {0.5f, 1}, 2)) {
        mLock.setVisible(slot.isLocked);
        roundWeaponGround();
        takeTouches(kMenuTouches);
    }

    bool hasGoods() const { return item() && icon().isVisible(); }
    bool isLocked() const { return mLock.isVisible(); }
    void setLock() { mLock.setVisible(!isLocked()); }
    // Hides the pictures but leaves the cell itself in place, so that its pointer in mSlots stays
    // usable until the next show().
    void removeProp() {
        for (const auto& child : children()) child->setVisible(false);
    }

    bool touchBegan(const Touch& touch) override { return isTouchable && hasGoods() && isSeenAt(touch.now); }
    void touchEnded(const Touch&) override {
        // Asked again, since a draw may have switched the touches off while the finger was down.
        if (isTouchable) mOnTap(mPosition);
    }

    bool isTouchable = true;

  private:
    // The usual ground of a weapon is square and would stick out of the slot.
    void roundWeaponGround() {
        const auto* weapon = item() ? item()->as<Weapon>() : nullptr;
        if (!weapon || weapon->row().weaponType < 1) return;
        const ResPath images("UI/Pack");
        icon().setWeaponViewEnabled(false);
        addMark("pack_weapon_high_bg_arc.png", {0.5f, 0.5f});
    }

    int mPosition;
    Callback<int> mOnTap;
    Node& mLock;
};

Turntable::Turntable(Callback<int> onSlotTap) : mOnSlotTap(std::move(onSlotTap)) {
    const ResPath images(kTurntableFolder);
    add(make<Sprite>("daily_lottery_circle_bg.png"), {.at = {272, 312}});
    mWheel = &add(make<Sprite>("daily_lottery_circle.png"), {.at = {272, 312}});
    add(make<Sprite>("daily_lottery_pointer.png"), {.at = {272, 332}, .order = 1});
    // Fills mSlots with empty cells before the first timed step, as the other methods use its
    // pointers without a null check.
    show({});
    schedule<&Turntable::updateStatus>(0.01f);
}

void Turntable::show(std::span<const TurntableSlot> slots) {
    const ResPath images(kTurntableFolder);
    for (int position = 0; auto*& view : mSlots) {
        const auto told = std::ranges::find(slots, position, &TurntableSlot::position);
        if (view) view->remove();
        view = &add(make<LotteryGoodsView>(told == slots.end() ? TurntableSlot{0, position} : *told, mOnSlotTap),
                    {.at = getCirclePoint(position), .anchor = {0, 0}});
        // Cells that are rebuilt in the middle of a draw must not take taps.
        view->isTouchable = isStill();
        ++position;
    }
}

void Turntable::flipLock(int position) {
    if (isOnWheel(position)) mSlots[static_cast<std::size_t>(position)]->setLock();
}

void Turntable::setTouchable(bool touchable) {
    for (auto* view : mSlots) view->isTouchable = touchable;
}

bool Turntable::hasGoods() const {
    return std::ranges::any_of(mSlots, &LotteryGoodsView::hasGoods);
}

bool Turntable::isAllLocked() const {
    return std::ranges::all_of(mSlots, &LotteryGoodsView::isLocked);
}

void Turntable::spin() {
    mState = State::spinning;
    mSpeed = kFullSpeed;
}

// Needs spin() first: the speed is left as it is, and the braking is reckoned from full speed.
void Turntable::stopAt(int position, Callback<> onEnd) {
    mOnEnd = std::move(onEnd);
    if (!isOnWheel(position)) return endDraw();
    mState = State::passingTarget;
    mWinner = position;
    mPasses = 0;
}

// The place of a slot's lower left corner.
Point Turntable::getCirclePoint(int position) const {
    // Sine for x and cosine for y put angle 0 at the top and count clockwise. With mAngle at 0,
    // slot 0 lies at (220, 390) and slot 2 at (350, 260).
    const float radians = (mAngle + kSlotAngle * static_cast<float>(position)) * std::numbers::pi_v<float> / 180;
    return Point{220, 260} + Point{std::sin(radians), std::cos(radians)} * 130;
}

void Turntable::updateStatus() {
    if (mState == State::still || mState == State::prizeFlies) return;
    if (mState == State::passingTarget) {
        readyToBreakDown();
    } else if (mState == State::braking) {
        breakDown();
    }
    // Turns last, with the speed that isPassAngle() has just reckoned with. So the step that finds
    // the winner also brings it to the top, even though the state is already prizeFlies.
    updateRotate();
}

void Turntable::updateRotate() {
    mAngle += mSpeed;
    if (mAngle >= kFullTurn) mAngle -= kFullTurn;
    for (int position = 0; auto* view : mSlots) view->setPosition(getCirclePoint(position++));
    mWheel->setRotation(mAngle);
}

bool Turntable::isPassAngle() const {
    const float target = targetAngleOf(mWinner);
    // True for just the one step that reaches or crosses the target, so a pass is not counted
    // twice.
    return mAngle < target && mAngle + mSpeed >= target;
}

void Turntable::readyToBreakDown() {
    // The first pass is only counted, which gives the wheel a further full turn at full speed.
    if (!isPassAngle() || ++mPasses < 2) return;
    // The wheel brakes for a little less than a turn, so that at the end it creeps up to the slot.
    const float way = targetAngleOf(mWinner) - mAngle + 350;
    // Braking evenly from speed v to rest over a way s takes v * v / (2 * s) per step. For slot 2
    // at angle 260, the way is 270 - 260 + 350 = 360 and the braking 100 / 720, about 0.14 degrees
    // per step.
    mBraking = kFullSpeed * kFullSpeed / (2 * way);
    mState = State::braking;
}

void Turntable::breakDown() {
    // The lower limit keeps the wheel moving: the speed drops before each step, so the steps add
    // up to less than the reckoned way and would end short of the slot.
    mSpeed = std::max(kCreepingSpeed, mSpeed - mBraking);
    if (isPassAngle()) getAward();
}

void Turntable::getAward() {
    mState = State::prizeFlies;
    LotteryGoodsView& won = *mSlots[static_cast<std::size_t>(mWinner)];
    won.removeProp();
    const auto land = slot(this, [this](Node& prize) {
        prize.remove();
        endDraw();
    });
    add(iconOf(won.award()), {.at = won.boundingBox().centre(), .order = 2})
        .run(sequence({jumpTo({700, -50}, 200, 1, 1), call(land)}));
}

void Turntable::endDraw() {
    // Comes before the callback, so that the owner finds a still wheel and a show() from there
    // makes cells that can be tapped.
    stop();
    mOnEnd();
}

}  // namespace game
